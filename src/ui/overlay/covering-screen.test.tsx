import type { CSSProperties } from 'react';
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { show } from '../../testing/show';
import '../styles/index.css';
import { CoveringScreen } from './covering-screen';

const PAPERS = {
  '--kfw-elements-paper': '#e6eedf',
  '--kfw-atlas-paper': '#e0ebef',
  '--paper': '#18343c',
} as CSSProperties;

// Its text has the tone of that colour: light letters on light paper would be left.
test.each([
  ['elements', 'rgb(24, 52, 60)'],
  ['atlas', 'rgb(224, 235, 239)'],
] as const)('above the dark page of a work, a screen of the plane %s has the paper %s', (plane, paper) => {
  show(
    <div
      className="k k-place"
      data-workspace-level="elements"
      data-atlas-tone="light"
      data-elements-tone="dark"
      data-paper="own"
      style={PAPERS}
    />,
  );
  const host = document.querySelector('.k-place')!;
  show(
    <CoveringScreen plane={plane} className="" onClose={() => {}}>
      Stein und Weg
    </CoveringScreen>,
  );
  expect(getComputedStyle(host.querySelector('[role="dialog"]')!).backgroundColor).toBe(paper);
});

test('Tab goes round in it, and reaches what stays usable above it', async () => {
  const host = document.createElement('div');
  host.className = 'k-place';
  document.body.prepend(host);
  show(
    <>
      <button type="button">Behind</button>
      <div data-always-usable>
        <button type="button">Clock</button>
      </div>
      <CoveringScreen plane="atlas" className="" onClose={() => {}}>
        <button type="button">First</button>
        <button type="button">Last</button>
      </CoveringScreen>
    </>,
  );
  const focused = () => document.activeElement?.textContent;
  await expect.poll(focused).toBe('First');
  const reached = [];
  for (const key of ['{Tab}', '{Tab}', '{Tab}', '{Shift>}{Tab}{/Shift}', '{Shift>}{Tab}{/Shift}']) {
    await userEvent.keyboard(key);
    reached.push(focused());
  }
  expect(reached).toEqual(['Last', 'Clock', 'First', 'Clock', 'Last']);
  host.remove();
});
