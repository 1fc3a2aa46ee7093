import { type RefObject, useEffect } from 'react';

/**
 * Keeps the focus in a part of the page when the control that had it disappears, as an answered question does.
 * Otherwise keys would begin at the top of the page, and screen readers would say nothing. The part needs a name and
 * `tabIndex={-1}`.
 */
export function useKeptFocus(part: RefObject<HTMLElement | null>): void {
  useEffect(() => {
    const element = part.current!;
    let last: HTMLElement | undefined;
    const remember = ({ target }: FocusEvent) => {
      last = target instanceof HTMLElement && element.contains(target) ? target : undefined;
    };
    // Whoever presses something else leaves on purpose.
    const forget = () => {
      last = undefined;
    };
    const observer = new MutationObserver(() => {
      const isBusy = last?.isConnected && last.matches(':disabled');
      if (!last || isBusy || document.activeElement !== document.body) return;
      (last.isConnected ? last : element).focus({ preventScroll: true });
    });
    document.addEventListener('focusin', remember);
    document.addEventListener('pointerdown', forget, true);
    observer.observe(element, { childList: true, subtree: true, attributeFilter: ['disabled'] });
    return () => {
      document.removeEventListener('focusin', remember);
      document.removeEventListener('pointerdown', forget, true);
      observer.disconnect();
    };
  }, [part]);
}
