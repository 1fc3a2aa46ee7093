import { type RefObject, type SyntheticEvent, useEffect, useState } from 'react';
import { showSelection } from './code-editor';
import { asksForText, type Writing } from './help/compose';

/**
 * Remembers the selection of the program text while the field is hidden or out of focus. `select` is for inserted lines:
 * they are scrolled into view as soon as the field `isVisible`, and have the focus if the person is to type something.
 */
export function useTextSelection(field: RefObject<HTMLTextAreaElement | null>, length: number, isVisible: boolean) {
  const [selection, setSelection] = useState({ from: length, to: length });
  const [inserted, setInserted] = useState<Writing>();
  const isInserted = inserted?.from === selection.from && inserted.to === selection.to;

  useEffect(() => {
    if (!isInserted || !isVisible) return;
    if (asksForText(inserted)) field.current!.focus({ preventScroll: true });
    showSelection(field.current!, inserted);
  }, [field, isInserted, inserted, isVisible]);

  return {
    selection,
    note: ({ currentTarget }: SyntheticEvent<HTMLTextAreaElement>) =>
      setSelection({ from: currentTarget.selectionStart, to: currentTarget.selectionEnd }),
    select(writing: Writing) {
      setSelection({ from: writing.from, to: writing.to });
      setInserted(writing);
    },
  };
}
