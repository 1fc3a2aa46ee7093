import { describe, expect, test, vi } from 'vitest';
import { blendFoldTransform, fitFoldTransform, IDENTITY_FOLD, pinchFoldTransform } from './fold-transform';
import { createFrameCoalescer } from './frame-coalescer';
import { currentFlight, endFlight, type FlightRequest, startFlight, subscribeFlight } from './zoom-flight';

describe('frame coalescer', () => {
  const build = () => {
    const frames: (() => void)[] = [];
    const applied: unknown[] = [];
    const coalescer = createFrameCoalescer<unknown, number>({
      apply: (value) => applied.push(value),
      schedule: (callback) => frames.push(callback),
      cancel: (handle) => {
        frames[handle - 1] = () => applied.push('cancelled frame ran');
      },
    });
    return { applied, coalescer, frames };
  };

  test('applies the last value once per frame, also falsy ones', () => {
    const { applied, coalescer, frames } = build();
    for (const value of [1, 2, 0]) coalescer.push(value);
    expect(frames).toHaveLength(1);
    frames[0]?.();
    coalescer.push(false);
    frames[1]?.();
    expect(applied).toEqual([0, false]);
  });

  test('flush applies at once, cancel never, and both allow further values', () => {
    const { applied, coalescer, frames } = build();
    coalescer.push('end');
    coalescer.flush();
    coalescer.flush();
    coalescer.push('dropped');
    coalescer.cancel();
    coalescer.push('next');
    frames.at(-1)?.();
    expect(frames).toHaveLength(3);
    expect(applied).toEqual(['end', 'next']);
  });
});

describe('fold', () => {
  const surface = { width: 400, height: 800 };

  test('follows the fingers and clips the longer side towards a square', () => {
    const anchor = { x: 200, y: 300 };
    const current = { x: 210, y: 320 };
    expect(pinchFoldTransform(surface, anchor, current, 1.4)).toEqual({ ...IDENTITY_FOLD, x: 10, y: 20 });
    const half = pinchFoldTransform(surface, anchor, current, 0.5);
    expect(half).toEqual({ x: 110, y: 170, scale: 0.5, insetX: 0, insetY: 50, radius: 30, reveal: 0 });
    expect(pinchFoldTransform(surface, anchor, current, 0.01).scale).toBe(0.07);
  });

  test('fits its target exactly, and returns nothing for one without area', () => {
    const target = { left: 20, top: 30, width: 100, height: 100 };
    const fitted = { x: 20, y: -20, scale: 0.25, insetX: 0, insetY: 200, radius: 48, reveal: 1 };
    expect(fitFoldTransform(surface, target, 12)).toEqual(fitted);
    expect(fitFoldTransform(surface, { ...target, width: 0, height: 0 }, 12)).toEqual(IDENTITY_FOLD);
    expect(blendFoldTransform(IDENTITY_FOLD, fitted, 0.5)).toMatchObject({ x: 10, scale: 0.625, reveal: 0.5 });
    expect(blendFoldTransform(IDENTITY_FOLD, fitted, 7)).toEqual(fitted);
  });
});

test('a replaced flight can’t end its successor', () => {
  const rectangle = { x: 0, y: 0, w: 1, h: 1 };
  const request: FlightRequest = {
    direction: 'in',
    from: rectangle,
    to: rectangle,
    tiles: [],
    background: 'white',
    duration: 240,
  };
  const listener = vi.fn();
  const unsubscribe = subscribeFlight(listener);
  const first = startFlight(request);
  const second = startFlight(request);
  expect([first, second]).toEqual([1, 2]);
  endFlight(first);
  expect(currentFlight()).toEqual({ ...request, id: second });
  expect(listener).toHaveBeenCalledTimes(2);
  endFlight();
  expect(currentFlight()).toBeNull();
  unsubscribe();
  startFlight(request);
  expect(listener).toHaveBeenCalledTimes(3);
});
