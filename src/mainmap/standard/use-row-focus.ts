import { type FocusEvent, type RefObject, useLayoutEffect, useRef } from 'react';

/** When the focused row leaves the list, the focus goes to its neighbour. */
export function useRowFocus(list: RefObject<HTMLElement | null>, keys: readonly string[]) {
  const focused = useRef<{ key: string; index: number; control: string }>(undefined);
  useLayoutEffect(() => {
    const { current } = focused;
    if (!current || keys.includes(current.key)) return;
    focused.current = undefined;
    // Doesn't take the focus from another control.
    if (document.activeElement && document.activeElement !== document.body) return;
    const rows = list.current?.querySelectorAll<HTMLElement>('[data-standard-ref]');
    const row = rows?.[Math.min(current.index, rows.length - 1)];
    const same = row?.querySelector<HTMLElement>(current.control);
    (same ?? row?.querySelector<HTMLElement>('.what') ?? list.current)?.focus({ preventScroll: true });
  }, [list, keys]);
  return {
    onFocus({ target }: FocusEvent) {
      const key = target.closest<HTMLElement>('[data-standard-ref]')?.dataset.standardRef;
      const index = key === undefined ? -1 : keys.indexOf(key);
      if (key === undefined || index < 0) focused.current = undefined;
      else focused.current = { key, index, control: target.classList.contains('k-check') ? '.k-check' : '.what' };
    },
  };
}

const NEW = 'new';

/**
 * The whole form for an element comes into view, not only its first field. When it closes, the focus goes to the element,
 * else to the button that opens the form.
 */
export function useFormFocus(
  list: RefObject<HTMLElement | null>,
  editedKey: string | null,
  isCapturing: boolean,
): void {
  const before = useRef<string | null>(null);
  const form = editedKey ?? (isCapturing ? NEW : null);
  useLayoutEffect(() => {
    const closed = before.current;
    before.current = form;
    if (editedKey) list.current?.querySelector('.entry-form')?.scrollIntoView({ block: 'nearest' });
    if (closed === null || form !== null || document.activeElement !== document.body) return;
    const row =
      closed !== NEW && list.current?.querySelector<HTMLElement>(`[data-standard-ref="${CSS.escape(closed)}"]`);
    const screen = list.current?.closest('.vx-standard-order');
    const target = row ? row.querySelector<HTMLElement>('.what') : screen?.querySelector<HTMLElement>('.tools .main');
    // The form may have hidden the list, which then forgets how far it was scrolled.
    if (row) row.scrollIntoView({ block: 'nearest' });
    target?.focus({ preventScroll: true });
  }, [list, form, editedKey]);
}
