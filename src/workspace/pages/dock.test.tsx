import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import '../../ui/styles/index.css';
import { boardOf } from '../../testing/boards';
import { show } from '../../testing/show';
import { WorkspaceDock } from './dock';
import type { Work } from './list-works';

test('a dock that appears on the page of a work shows this work, also far down the row, as one stop of the Tab key', async () => {
  const works = Array.from({ length: 200 }, (_, index): Work => {
    const ref = { boardId: 'garden', nodeId: `work-${index}` };
    const key = JSON.stringify([ref.boardId, ref.nodeId]) as Work['key'];
    return {
      key,
      ref,
      title: `Work ${index}`,
      kind: 'document',
      picture: undefined,
      initials: undefined,
      packet: undefined,
      paper: undefined,
    };
  });
  const { place } = show(
    <div className="k k-place korvo-functional">
      <WorkspaceDock
        root={boardOf('garden', [])}
        view="element-map"
        works={works}
        workCount={200}
        work={works[150]}
        onGo={() => {}}
      />
    </div>,
  );
  const picture = place.querySelector('[aria-current="page"]')!;
  expect(picture).toHaveAccessibleName('Work 150');
  const { left, right } = picture.getBoundingClientRect();
  expect(left).toBeGreaterThan(0);
  expect(right).toBeLessThan(window.innerWidth);

  expect(place.querySelectorAll('.kfw-work[tabindex="0"]')).toHaveLength(1);
  place.querySelector<HTMLElement>('.kfw-work[tabindex="0"]')!.focus();
  await userEvent.keyboard('{ArrowRight}');
  expect(document.activeElement).toHaveAccessibleName('Work 151');
});
