import { useEffect, useState } from 'react';
import type { BoardDocument } from '../../model/board/types';
import { datedTimelineEntries, type TimelineEntry } from '../../model/time/dated-entries';
import { useMinute } from '../../ui/use-minute';
import { dueEntries } from './due-entries';

/** What falls due right now. It's looked up when the picture is drawn: nobody who types has to wait for it. */
export function useDue(root: BoardDocument): readonly TimelineEntry[] {
  const minute = useMinute();
  const [due, setDue] = useState<readonly TimelineEntry[]>([]);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const frame = requestAnimationFrame(() => {
      timer = setTimeout(() => {
        const entries = dueEntries(datedTimelineEntries(root), minute);
        setDue((before) => (areSame(before, entries) ? before : entries));
      });
    });
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, [root, minute]);
  return due;
}

const areSame = (one: readonly TimelineEntry[], other: readonly TimelineEntry[]): boolean =>
  one.length === other.length && one.every((entry, at) => entry === other[at]);
