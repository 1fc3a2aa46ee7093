import { type RefObject, useLayoutEffect } from 'react';
import type { ElementKey } from '../../../model/records/element-ref';
import { readStoredText, writeStoredText } from '../../../shell/stored';

const keyOf = (work: ElementKey) => `korvo_editor_line:${work}`;

/** Readers go on where they stopped. While a work is edited, each begins at its top. */
export function useLineOffset(scroller: RefObject<HTMLElement | null>, work: ElementKey, isReading: boolean): void {
  useLayoutEffect(() => {
    const line = scroller.current;
    if (!line) return;
    line.scrollTop = isReading ? Number(readStoredText(keyOf(work))) || 0 : 0;
    if (!isReading) return;
    const remember = () => writeStoredText(keyOf(work), String(Math.round(line.scrollTop)));
    line.addEventListener('scroll', remember, { passive: true });
    return () => line.removeEventListener('scroll', remember);
  }, [scroller, work, isReading]);
}
