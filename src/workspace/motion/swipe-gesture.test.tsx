import { useEffect, useRef, useState } from 'react';
import { expect, test, vi } from 'vitest';
import type { Plane } from '../../content/vocabulary/planes';
import { show } from '../../testing/show';
import '../../ui/styles/index.css';
import type { Axis, Step } from '../navigation/plane-grid';
import { PageStage, type Stage, type StagePage } from './page-stage';
import { revealTransition, slideTransition } from './slide-engine';
import { useSwipeGesture } from './swipe-gesture';

const page = (key: string, plane: Plane, isHome = false): StagePage => ({ key, plane, isHome, tone: 'light' });

/** The atlas is above the home; the last page fades in over it. */
const PAGES = {
  atlas: page('atlas', 'atlas', true),
  files: page('files', 'elements'),
  home: page('home', 'elements', true),
  mine: page('mine', 'elements'),
};
type Key = keyof typeof PAGES;
const ROW: Key[] = ['files', 'home', 'mine'];

function next(key: Key, axis: Axis, step: Step): Key | undefined {
  if (axis === 'X') return ROW.includes(key) ? ROW[ROW.indexOf(key) + step] : undefined;
  return key === 'home' && step === 1 ? 'atlas' : key === 'atlas' && step === -1 ? 'home' : undefined;
}

function Place({ drawn, motion }: { drawn: string[]; motion?: boolean }) {
  const [key, setKey] = useState<Key>('home');
  const surface = useRef<HTMLElement>(null);
  const handle = useRef<HTMLButtonElement>(null);
  const stage = useRef<Stage<StagePage>>(null);
  const isRevealed = (other: Key) => key === 'home' && other === 'mine';
  const go = (axis: Axis) => (step: Step) => {
    const other = next(key, axis, step);
    if (!other) return;
    const turn = () => stage.current!.turn(() => setKey(other));
    if (isRevealed(other)) revealTransition(surface.current!, turn, motion);
    else slideTransition(surface.current!, turn, axis, step, motion);
  };
  useSwipeGesture(handle, {
    enabled: true,
    motion,
    context: key,
    previewSurface: surface,
    neighbor(axis, step) {
      const other = next(key, axis, step);
      return other && { reveal: isRevealed(other), show: () => stage.current!.show(PAGES[other]) };
    },
    onHorizontal: go('X'),
    onVertical: go('Y'),
  });
  return (
    <div className="k k-place" data-workspace-level={PAGES[key].plane}>
      <PageStage ref={stage} surface={surface} current={PAGES[key]}>
        {(other) => <Drawn name={other.key} drawn={drawn} />}
      </PageStage>
      <button ref={handle} type="button" style={{ position: 'absolute', bottom: 0 }}>
        {key}
      </button>
      {(['atlas', 'home', 'files'] as const).map((other) => (
        <button key={other} type="button" className={`stone ${other}`} onClick={() => setKey(other)}>
          {other}
        </button>
      ))}
    </div>
  );
}

function Drawn({ name, drawn }: { name: string; drawn: string[] }) {
  useEffect(() => void drawn.push(name), [name, drawn]);
  return <p>{name}</p>;
}

const frame = () => new Promise(requestAnimationFrame);
const after = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

function open(motion?: boolean) {
  const drawn: string[] = [];
  const { place } = show(<Place drawn={drawn} motion={motion} />);
  const handle = place.querySelector('button')!;
  const root = place.querySelector<HTMLElement>('.k-place')!;
  const send = (type: string, points: [x: number, y: number][], target = handle) => {
    const touches = points.map(([clientX, clientY], identifier) => new Touch({ identifier, target, clientX, clientY }));
    const init = { bubbles: true, cancelable: true, changedTouches: touches };
    target.dispatchEvent(new TouchEvent(type, type === 'touchend' ? init : { ...init, touches }));
  };
  let at: [number, number] = [0, 0];
  return {
    drawn,
    root,
    press() {
      at = [200, 800];
      send('touchstart', [at]);
    },
    async move(dx: number, dy = 0) {
      at = [at[0] + dx, at[1] + dy];
      send('touchmove', [at]);
      await frame();
    },
    letGo: () => send('touchend', [at]),
    joinFinger: () => send('touchstart', [at, [10, 10]]),
    pages: () => [...root.querySelectorAll<HTMLElement>('.kfw-page')].map(({ dataset }) => dataset.page),
    element: (key: Key) => root.querySelector<HTMLElement>(`[data-page="${key}"]`)!,
    /** The offset of a page from its place. */
    away: (key: Key) => Math.round(root.querySelector(`[data-page="${key}"]`)!.getBoundingClientRect().x),
    /** Until one page is left, and nothing moves. */
    settled: () =>
      vi.waitFor(() =>
        expect([root.dataset.dockDragging, root.querySelectorAll('.kfw-page').length]).toEqual([undefined, 1]),
      ),
  };
}

test('the neighbour follows beside the page, and becomes the current page', async () => {
  const { root, press, move, letGo, pages, element, away, drawn, settled } = open();
  press();
  await move(100);
  const files = element('files');
  expect([away('home'), away('files'), files.inert]).toEqual([100, 100 - root.clientWidth, true]);
  letGo();
  await settled();
  expect(element('files')).toBe(files);
  expect([pages(), away('files'), files.inert]).toEqual([['files'], 0, false]);
  expect(drawn).toEqual(['home', 'files']);
});

test.each<[string, (gesture: ReturnType<typeof open>) => Promise<void>]>([
  ['a short way', ({ move }) => move(20)],
  ['a diagonal', ({ move }) => move(30, 30)],
  [
    'a second finger',
    async ({ move, joinFinger }) => {
      await move(200);
      joinFinger();
    },
  ],
])('%s leads nowhere', async (_, act) => {
  const gesture = open();
  gesture.press();
  await after(100);
  await act(gesture);
  gesture.letGo();
  await gesture.settled();
  expect([gesture.pages(), gesture.away('home')]).toEqual([['home'], 0]);
});

test('without a neighbour the page only moves a little', async () => {
  const { press, move, away } = open();
  press();
  await move(0, 400);
  expect(away('home')).toBe(0);
  expect(document.querySelector('[data-page="home"]')!.getBoundingClientRect().y).toBe(24);
});

test('a trembling finger renders no neighbour twice', async () => {
  const { press, move, drawn } = open();
  press();
  for (const way of [16, -32, 32, -32, 32]) await move(way);
  expect(drawn).toEqual(['home', 'files', 'mine']);
});

test('a new touch stops the page and continues from there', async () => {
  const { root, press, move, letGo, pages, away, settled } = open();
  press();
  await move(60);
  letGo();
  // A busy machine may not draw a frame before the page has arrived.
  for (const animation of root.getAnimations({ subtree: true })) {
    animation.pause();
    animation.currentTime = 40;
  }
  press();
  const held = away('files');
  expect(held).toBeLessThan(0);
  await after(100);
  expect(away('files')).toBe(held);
  await move(-40);
  expect(away('files')).toBeCloseTo(held - 40, -1);
  letGo();
  await settled();
  expect(pages()).toEqual(['home']);
});

test('a touch during the fade keeps the new page', async () => {
  const { press, move, letGo, pages, element, settled } = open();
  press();
  await move(-60);
  expect(Number(element('mine').style.opacity)).toBeGreaterThan(0.1);
  letGo();
  await frame();
  press();
  letGo();
  await settled();
  expect(pages()).toEqual(['mine']);
});

test('between planes the backgrounds fade continuously', async () => {
  const { root, press, move, letGo, pages, settled } = open();
  const position = () => Number(getComputedStyle(root).getPropertyValue('--home-position'));
  press();
  await move(0, -300);
  const atFinger = position();
  expect(atFinger).toBeCloseTo(1 - 300 / root.clientHeight);
  letGo();
  expect(position()).toBeCloseTo(atFinger);
  await settled();
  expect([pages(), position()]).toEqual([['atlas'], 0]);
});

test.each<[Key, way: number]>([
  ['atlas', 100],
  // The leaving page, and the neighbour that was only visible for a moment.
  ['home', 100],
  ['files', 20],
])('%s is visible at once when it is opened meanwhile', async (other, way) => {
  const { root, press, move, letGo, pages, element } = open();
  press();
  await after(100);
  await move(way);
  letGo();
  await frame();
  root.querySelector<HTMLElement>(`.stone.${other}`)!.click();
  await vi.waitFor(() => expect([pages(), root.dataset.dockDragging]).toEqual([[other], undefined]));
  const { inert, dataset, style } = element(other);
  expect([inert, style.cssText, dataset.slideCopy, dataset.slidePreview]).toEqual([false, '', undefined, undefined]);
});

test('the previous page is usable after a quick step back', async () => {
  const { root, press, move, letGo, pages, element, away } = open();
  press();
  await move(100);
  letGo();
  await new Promise<void>((resolve) => {
    const hasEnded = () => root.dataset.dockDragging || resolve();
    new MutationObserver(hasEnded).observe(root, { attributeFilter: ['data-dock-dragging'] });
  });
  root.querySelector<HTMLElement>('.stone.home')!.click();
  await vi.waitFor(() => expect([pages(), away('home'), element('home').style.opacity]).toEqual([['home'], 0, '']));
});

test('without animations the page changes at once', async () => {
  const { press, move, letGo, pages } = open(false);
  press();
  await move(100);
  expect(pages()).toEqual(['home']);
  letGo();
  expect(pages()).toContain('files');
  await vi.waitFor(() => expect(pages()).toEqual(['files']));
});
