import { type RefObject, useEffect, useMemo } from 'react';
import type { TimelineEntry } from '../../../model/time/dated-entries';
import { useOverlay } from '../../../ui/overlay/use-overlay';
import { useOverlayStack } from '../../../ui/overlay/use-overlay-stack';
import type { TimelineLabelGroup } from './label-lanes';

/** Under which the history keeps the open group of a time line. */
export const timelineOverlayKey = (rootId: string, vertical = false): string =>
  `${vertical ? 'clock-timeline' : 'timeline'}:${rootId}`;

interface OpenGroup {
  /** In their order; none when no group is open. */
  entries: readonly TimelineEntry[];
  /** The entry that its label shows. */
  key: string | undefined;
  toggle(group: TimelineLabelGroup): void;
  /** Answers whether one was open. */
  close(): boolean;
}

/** Keeps which group of entries is unfolded. The surface shows them. */
export function useOpenGroup(
  overlayKey: string,
  all: readonly TimelineEntry[],
  surface: RefObject<HTMLElement | null>,
  preview: boolean,
): OpenGroup {
  const { active, open, close } = useOverlayStack<readonly string[]>(overlayKey, !preview);
  const entries = useMemo(() => {
    // What comes back from the history may be older than the project, or not ours.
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
