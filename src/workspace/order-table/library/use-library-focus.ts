import { type RefObject, useLayoutEffect } from 'react';
import type { LibraryMaterial } from '../../../content/vocabulary/element-vocabulary';
import { endFocusStop, focusThrough } from '../../../ui/overlay/focus-through';

/**
 * Gives the focus to the button that leads back from the library: what had it disappears when the library opens from the
 * empty table, and with the library.
 */
export function useLibraryFocus(
  table: RefObject<HTMLElement | null>,
  back: RefObject<HTMLButtonElement | null>,
  inlet: LibraryMaterial | undefined,
): void {
  useLayoutEffect(() => {
    const button = back.current;
    if (!inlet || !button) return;
    const keepFocus = () => {
      if (document.activeElement === document.body) button.focus({ preventScroll: true });
    };
    keepFocus();
    // The menu from which the library opens returns the focus to the button, too. Screen readers hear where from.
    queueMicrotask(() => {
      endFocusStop();
      const library = table.current?.querySelector<HTMLElement>('[data-order-library]');
      if (library && document.activeElement === button) focusThrough(library, button);
    });
    return keepFocus;
  }, [table, back, inlet]);
}
