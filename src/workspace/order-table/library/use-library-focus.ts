import { type RefObject, useLayoutEffect } from 'react';
import type { LibraryMaterial } from '../../../content/vocabulary/element-vocabulary';
import { focusThrough } from '../../../ui/overlay/focus-through';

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
      if (document.activeElement === document.body) focusThrough(table.current, button);
    };
    keepFocus();
    return keepFocus;
  }, [table, back, inlet]);
}
