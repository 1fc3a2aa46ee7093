/*
 * Offers a jump to the nearest entry outside the visible part of the axis, on the side it is
 * given. It follows the shared view only to learn whether such an entry exists, and looks the
 * entry up again when pressed.
 */
import { memo, useSyncExternalStore } from 'react';
import { ICON_PATHS } from '../../../content/drawings/icon-paths';
import type { TimelineEntry } from '../../../model/time/dated-entries';
import { useLocale } from '../../../shell/language/locale';
import { Drawing } from '../../../ui/icons/drawing';
import { entriesInSight } from './in-sight';
import { TIMELINE_LABELS } from './timeline-texts';
import type { SharedTimelineView } from './timeline-view';

interface EdgeButtonProps {
  side: 'previous' | 'next';
  shared: SharedTimelineView;
  entries: readonly TimelineEntry[];
  length: number;
  onCenter(time: number): void;
}

/** A button to the nearest entry beyond one end of the axis, if there is one. */
export const EdgeButton = memo(function EdgeButton({ side, shared, entries, length, onCenter }: EdgeButtonProps) {
  const { p } = useLocale();
  const findTarget = () => {
    // With first at 3 and end at 7 the neighbours are entries 2 and 7. With first at 0 the index
    // is -1, which gives undefined, and the button disappears.
    const { first, end } = entriesInSight(entries, shared.shown(), length);
    return entries[side === 'previous' ? first - 1 : end];
  };
  // The snapshot is a boolean, so a moving view causes a new render only when the answer flips.
  const isThere = useSyncExternalStore(shared.subscribeCalmly, () => findTarget() !== undefined);
  if (!isThere) return null;
  const label = p(TIMELINE_LABELS[side]);
  return (
    <button
      type="button"
      className="k-tool edge"
      data-side={side}
      aria-label={label}
      title={label}
      onClick={() => {
        const target = findTarget();
        if (target) onCenter(target.at);
      }}
    >
      {/* Time runs to the right in every language, so the arrow isn't mirrored. */}
      <Drawing className="k-motif" lines={ICON_PATHS.forward} />
    </button>
  );
});
