import { type RefObject, useLayoutEffect } from 'react';
import type { LibraryMaterial } from '../../../content/vocabulary/element-vocabulary';
import { focusThrough } from '../../../ui/overlay/focus-through';

/**
 * The buttons of the empty table, which open the library, are gone with it. So when the library closes, the table's options
 * get the focus.
 */
export function useLibraryFocus(
  table: RefObject<HTMLElement | null>,
  options: RefObject<HTMLButtonElement | null>,
  inlet: LibraryMaterial | undefined,
): void {
  useLayoutEffect(() => {
    const button = options.current;
    if (!inlet || !button) return;
    return () => {
      if (document.activeElement === document.body) focusThrough(table.current, button);
    };
  }, [table, options, inlet]);
}
