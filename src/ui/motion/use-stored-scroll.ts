import { type RefObject, useLayoutEffect } from 'react';
import { readStoredText, writeStoredText } from '../../shell/stored';
import { finishBeforeLeaving } from '../pending-changes';
import { keepWhenTurned } from './keep-when-turned';

/** Milliseconds without scrolling until the place is stored. */
const PAUSE = 160;

/** Scrolls to where one stopped reading, and remembers it. Without a storage key the page begins at its top. */
export function useStoredScroll(scroller: RefObject<HTMLElement | null>, key: string | undefined): void {
  useLayoutEffect(() => {
    const element = scroller.current;
    if (!element) return;
    element.scrollTop = key === undefined ? 0 : Number(readStoredText(key)) || 0;
    if (key === undefined) return;
    return followScroll(element, (top) => writeStoredText(key, String(top)));
  }, [scroller, key]);
}

/** Milliseconds between two tries to scroll, and until the last one: a full project takes long to load. */
const [STEP, LONGEST_WAIT] = [100, 30_000];

/**
 * Scrolls there, if need be later: after a reload, content may still be loading, or its dialog isn't shown yet. The
 * returned controller ends it, and is aborted when it has arrived or somebody scrolls.
 */
export function scrollWhenLong(element: Element, top: number): AbortController {
  const life = new AbortController();
  const end = performance.now() + LONGEST_WAIT;
  const scroll = () => {
    element.scrollTop = top;
    if (Math.abs(element.scrollTop - top) < 1 || performance.now() > end) life.abort();
  };
  const timer = setInterval(scroll, STEP);
  life.signal.addEventListener('abort', () => clearInterval(timer));
  for (const type of ['pointerdown', 'wheel', 'keydown']) {
    window.addEventListener(type, () => life.abort(), { signal: life.signal, passive: true, capture: true });
  }
  scroll();
  return life;
}

/**
 * Stores the offset when scrolling pauses, when the page is hidden, and when the returned function ends it. Meanwhile what
 * one reads stays in sight when the device is turned.
 */
export function followScroll(element: Element, store: (top: number) => void): () => void {
  const turning = keepWhenTurned(element);
  const source = element === document.scrollingElement ? window : element;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let top = 0;
  const save = () => {
    clearTimeout(timer);
    if (timer !== undefined) {
      store(top);
      turning.note();
    }
    timer = undefined;
  };
  const follow = () => {
    // What leaves the screen has no height any more.
    if (element.clientHeight === 0) return;
    top = Math.round(element.scrollTop);
    clearTimeout(timer);
    timer = setTimeout(save, PAUSE);
  };
  source.addEventListener('scroll', follow, { passive: true });
  const forget = finishBeforeLeaving(save);
  return () => {
    save();
    forget();
    turning.end();
    source.removeEventListener('scroll', follow);
  };
}
