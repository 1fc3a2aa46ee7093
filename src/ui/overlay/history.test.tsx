import { StrictMode } from 'react';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { show } from '../../testing/show';
import { pageHistory } from './history';
import { requestBack } from './layers';
import { listSlot } from './trail';
import { type OverlayStack, useOverlayStack } from './use-overlay-stack';

const rest = async () => {
  await new Promise((resolve) => pageHistory.afterStep(() => resolve(undefined)));
};

const untilArrived = async (step: () => void) => {
  const arrived = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));
  step();
  await arrived;
  await rest();
};

/** A step with the browser's own buttons. */
const travel = (distance: number) => untilArrived(() => history.go(distance));

/**
 * Steps that are requested faster than the browser navigates are done one by one, which takes a while on a busy
 * machine.
 */
const noStepsLeft = async () => {
  let last = performance.now();
  const arrive = () => {
    last = performance.now();
  };
  addEventListener('popstate', arrive);
  await vi.waitUntil(() => performance.now() - last > 1000, 60_000);
  removeEventListener('popstate', arrive);
  await rest();
};

interface Stacks {
  table: OverlayStack<string>;
  clock: OverlayStack<string>;
}

/** Two independent stacks of nested views, exposed to the test. */
function Page({ stacks }: { stacks: Partial<Stacks> }) {
  const table = useOverlayStack<string>(undefined, 'table');
  const clock = useOverlayStack<string>(undefined, 'clock');
  Object.assign(stacks, { table, clock });
  return null;
}

function showStacks(): Stacks {
  const stacks: Partial<Stacks> = {};
  show(
    <StrictMode>
      <Page stacks={stacks} />
    </StrictMode>,
  );
  return stacks as Stacks;
}

let startNumber = 0;
const entries = () => (history.state.korvoEntry.number as number) - startNumber;

beforeEach(async () => {
  pageHistory.push({ page: 'start' });
  await rest();
  startNumber = history.state.korvoEntry.number;
});

describe('overlay stacks in the history', () => {
  test('open adds an entry, replacing the top doesn’t, each step back closes one', async () => {
    const { table } = showStacks();
    table.open('menu', true);
    table.open('folder');
    table.open('options', true);
    expect(entries()).toBe(2);
    expect(pageHistory.values(listSlot('table'))).toEqual(['menu', 'options']);
    await travel(-1);
    expect(pageHistory.values(listSlot('table'))).toEqual(['menu']);
    await travel(1);
    expect(pageHistory.values(listSlot('table'))).toEqual(['menu', 'options']);
    await travel(-2);
    expect(pageHistory.values(listSlot('table'))).toEqual([]);
  });

  test('closing everything is one step, and a second close during it is ignored', async () => {
    const stacks = showStacks();
    for (const value of ['one', 'two', 'three']) stacks.table.open(value);
    const steps = vi.spyOn(history, 'go');

    expect(stacks.table.close()).toBe(true);
    expect(stacks.table.close()).toBe(true);
    stacks.table.open('ignored');
    await rest();
    expect(stacks.table.values).toEqual(['one', 'two']);
    expect(entries()).toBe(2);

    stacks.table.close(true);
    await rest();
    expect(entries()).toBe(0);
    expect(steps.mock.calls).toEqual([[-1], [-2]]);
    expect(stacks.table.close()).toBe(false);
    steps.mockRestore();
  });

  test('overlays above a closed value that are still open get new entries', async () => {
    const { table, clock } = showStacks();
    table.open('menu');
    clock.open('strip');
    clock.open('group');
    table.close();
    await rest();
    expect(entries()).toBe(2);
    expect(pageHistory.values(listSlot('table'))).toEqual([]);
    expect(pageHistory.values(listSlot('clock'))).toEqual(['strip', 'group']);
    await travel(-1);
    expect(pageHistory.values(listSlot('clock'))).toEqual(['strip']);
    expect(pageHistory.values(listSlot('table'))).toEqual([]);
  });

  test('opening something right after closing waits for the step, also when the page changes', async () => {
    const { table, clock } = showStacks();
    table.open('menu');
    table.open('folder');
    table.close(true);
    clock.open('strip');
    expect(pageHistory.values(listSlot('clock'))).toEqual(['strip']);
    await rest();
    expect(entries()).toBe(1);

    clock.close();
    pageHistory.push({ page: 'next' }, '?map=next');
    await rest();
    expect(location.search).toContain('map=next');
    expect(history.state.page).toBe('next');
    await travel(-1);
    expect(history.state.page).toBe('start');
    expect(pageHistory.values(listSlot('clock'))).toEqual([]);
  });

  test('a step beyond the history repairs the entry and blocks nothing', async () => {
    const { table } = showStacks();
    table.open('menu');
    const go = vi.spyOn(history, 'go').mockImplementation(() => {});
    table.close();
    await rest();
    go.mockRestore();
    expect(history.state.korvoOrderOverlay).toBeUndefined();
    table.open('again');
    expect(table.close()).toBe(true);
    await rest();
    expect(history.state.korvoOrderOverlay).toBeUndefined();
  });

  test('a late step after its timeout closes nothing else', async () => {
    const { table, clock } = showStacks();
    table.open('menu');
    clock.open('strip');
    table.open('folder');
    await rest();
    const step = history.go.bind(history);
    const go = vi.spyOn(history, 'go').mockImplementation(() => {});
    table.close();
    await rest();
    clock.open('group');
    go.mockRestore();

    // The device was only slow: the browser still navigates to its target.
    const arrived = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));
    step(startNumber + 2 - history.state.korvoEntry.number);
    await arrived;
    await rest();
    expect(pageHistory.values(listSlot('table'))).toEqual(['menu']);
    expect(pageHistory.values(listSlot('clock'))).toEqual(['strip', 'group']);
    expect(entries()).toBe(3);
  });

  test('entries survive a change of the language, which applies to all of them', async () => {
    const { table } = showStacks();
    table.open('menu');
    table.open('languages');
    const before = document.documentElement.lang;
    document.documentElement.lang = 'tr';
    const address = new URL(location.href);
    address.searchParams.set('lang', 'tr');
    history.replaceState(history.state, '', address);
    table.close();
    await rest();
    expect(pageHistory.values(listSlot('table'))).toEqual(['menu']);
    await travel(-1);
    expect(pageHistory.values(listSlot('table'))).toEqual([]);
    expect(new URL(location.href).searchParams.get('lang')).toBe('tr');
    document.documentElement.lang = before;
  });

  test('a list stored for another address is ignored', async () => {
    const { table } = showStacks();
    table.open('menu');
    pageHistory.push(pageHistory.current().state, '?board=other');
    expect(pageHistory.values(listSlot('table'))).toEqual([]);
    expect(table.close()).toBe(false);
  });

  test.each([
    ['all of the page has arrived', () => () => {}],
    ['a screen is missing', () => pageHistory.waitForScreen()],
  ])('an entry without a visible overlay doesn’t need a step of its own when %s', async (_, wait) => {
    const { table } = showStacks();
    const endWaiting = wait();
    pageHistory.push({ page: 'next' });
    pageHistory.open({ field: 'korvoClockPanel', untilReload: true }, 'from before a reload');
    table.open('menu');
    await travel(-1);
    expect(entries()).toBe(2);
    await travel(-1);
    expect(entries()).toBe(0);
    expect(history.state.page).toBe('start');
    endWaiting();
  });

  test.each([
    ['a step back', () => history.back()],
    ['the device’s back button', requestBack],
  ])('while a screen loads, %s closes only what that screen would show', async (_, goBack) => {
    showStacks();
    const endWaiting = pageHistory.waitForScreen();
    pageHistory.push({ page: 'next' });
    pageHistory.open({ field: 'korvoFoundationReader' }, 'from before a reload');
    await untilArrived(goBack);
    endWaiting();
    expect(history.state.page).toBe('next');
    expect(entries()).toBe(1);
  });

  test.each([
    [1, 'Google'],
    [2, 'Google'],
    [3, 'Google'],
    [4, 'Apple'],
    [5, 'Apple'],
  ])('any mix of changes and steps leaves one entry per open view (%i, %s)', async (seed, vendor) => {
    const press = () => userEvent.keyboard('{Shift}');
    await press();
    const brand = vi.spyOn(navigator, 'vendor', 'get').mockReturnValue(vendor);
    const stacks = Object.values(showStacks()) as OverlayStack<number>[];
    // Adds history entries below, so that the test never leaves the page.
    for (let page = 0; page < 12; page++) pageHistory.push({ page });
    await rest();
    const first = entries() - 11;
    const openViews = () =>
      ['table', 'clock'].reduce((sum, list) => sum + pageHistory.values(listSlot(list)).length, 0);

    let random = seed;
    const pick = (count: number) => {
      random = (random * 48_271) % 2_147_483_647;
      return random % count;
    };
    for (let turn = 0; turn < 40; turn++) {
      const stack = stacks[pick(2)]!;
      const change = pick(9);
      if (change < 4) stack.open(turn);
      else if (change < 6) stack.close();
      else if (change === 6) stack.close(true);
      else if (change === 7) stack.open(turn, true);
      else if (entries() > first + 4) history.back();
      if (pick(3) === 0) await new Promise((resolve) => setTimeout(resolve, pick(12)));
      // In WebKit, what opens long after a press has to wait for the next one.
      if (vendor === 'Apple' && pick(10) === 0) await new Promise((resolve) => setTimeout(resolve, 900));
    }

    await press();
    await noStepsLeft();
    expect(entries() - first).toBe(history.state.page + openViews());
    for (let left = openViews(); left > 0; left--) {
      await travel(-1);
      expect(openViews()).toBe(left - 1);
    }
    brand.mockRestore();
  });
});

describe('in WebKit, where a step back skips entries that were added without a press', () => {
  const pressed = async () => {
    await userEvent.keyboard('{Shift}');
    await rest();
  };
  const muchLater = () => {
    const now = performance.now();
    vi.spyOn(performance, 'now').mockReturnValue(now + 1000);
  };

  beforeEach(async () => {
    vi.spyOn(navigator, 'vendor', 'get').mockReturnValue('Apple Computer, Inc.');
    await pressed();
  });
  afterEach(() => void vi.restoreAllMocks());

  test('what opens late takes the entry of what a press has closed', async () => {
    const { table, clock } = showStacks();
    table.open('menu');
    table.close();
    await rest();
    muchLater();
    const push = vi.spyOn(history, 'pushState');
    clock.open('strip');
    await vi.waitUntil(() => entries() === 1);
    await rest();
    expect(push).not.toHaveBeenCalled();
    await travel(-1);
    expect(pageHistory.values(listSlot('clock'))).toEqual([]);
    expect(entries()).toBe(0);
  });

  test('without one, it gets its entry with the next press, and until then a step back closes nothing else', async () => {
    const { table, clock } = showStacks();
    table.open('menu');
    muchLater();
    clock.open('strip');
    await rest();
    expect(entries()).toBe(1);
    await travel(-1);
    await vi.waitUntil(() => entries() === 1);
    await rest();
    expect(pageHistory.values(listSlot('clock'))).toEqual([]);
    expect(pageHistory.values(listSlot('table'))).toEqual(['menu']);

    clock.open('strip');
    vi.mocked(performance.now).mockRestore();
    await pressed();
    expect(entries()).toBe(2);
    await travel(-1);
    expect(pageHistory.values(listSlot('table'))).toEqual(['menu']);
    expect(pageHistory.values(listSlot('clock'))).toEqual([]);
  });
});
