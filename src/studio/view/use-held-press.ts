import { type RefObject, useEffect, useState } from 'react';

const ACTIONS = ['pointerdown', 'mousedown', 'touchstart', 'keydown', 'click'] as const;

/**
 * While the project is loading, the page can only be written on: its search field works. The last press on anything else
 * is repeated when the project is there, also that on the button which starts the search (the Enter key presses it too).
 * Returns whether a press waits.
 */
export function useHeldPress(host: RefObject<HTMLElement | null>, isLoading: boolean): boolean {
  const [pressed, setPressed] = useState<HTMLElement | null>(null);

  useEffect(() => {
    if (!isLoading) return;
    const life = new AbortController();
    const hold = (event: Event) => {
      const target = event.target as Element;
      if (target instanceof HTMLInputElement || !host.current?.contains(target)) return;
      event.stopImmediatePropagation();
      if (event.type !== 'click') return;
      event.preventDefault();
      setPressed(target.closest('button'));
    };
    for (const action of ACTIONS) window.addEventListener(action, hold, { capture: true, signal: life.signal });
    return () => life.abort();
  }, [host, isLoading]);

  useEffect(() => {
    if (isLoading || !pressed) return;
    setPressed(null);
    pressed.click();
  }, [isLoading, pressed]);

  return pressed !== null;
}
