import { type RefObject, useEffect, useMemo } from 'react';
import type { BoardDocument } from '../../../model/board/types';
import type { TimelineEntry } from '../../../model/time/dated-entries';
import { useOverlay } from '../../../ui/overlay/use-overlay';
import { useOverlayStack } from '../../../ui/overlay/use-overlay-stack';
import type { TimelineLabelGroup } from './label-lanes';

interface OpenGroup {
  /** In order; empty when no group is open. */
  entries: readonly TimelineEntry[];
  /** The entry on the group's label. */
  key: string | undefined;
  toggle(group: TimelineLabelGroup): void;
  /** Returns whether one was open. */
  close(): boolean;
}

/** The open group of entries, stored in the history. `surface` is the panel that shows it. */
export function useOpenGroup(
  root: BoardDocument,
  vertical: boolean,
  all: readonly TimelineEntry[],
  surface: RefObject<HTMLElement | null>,
  preview: boolean,
): OpenGroup {
  const overlayKey = `${vertical ? 'clock-timeline' : 'timeline'}:${root.id}`;
  const { active, open, close } = useOverlayStack<readonly string[]>(root, overlayKey, !preview);
  const entries = useMemo(() => {
    // Values from the history may be outdated or invalid.
    const keys = new Set(Array.isArray(active) ? active : []);
    return keys.size > 0 ? all.filter(({ key }) => keys.has(key)) : [];
  }, [active, all]);
  const isOpen = entries.length > 0;
  useEffect(() => {
    if (active && !isOpen) close();
  }, [active, isOpen, close]);
  useOverlay({
    open: isOpen && !preview,
    onClose: close,
    source: `korvo:timeline-group:${overlayKey}`,
    history: false,
    surface,
  });

  const key = isOpen ? active?.[0] : undefined;
  return {
    entries,
    key,
    close,
    toggle({ events }) {
      if (events[0].key === key) close();
      else
        open(
          events.map((entry) => entry.key),
          isOpen,
        );
    },
  };
}
