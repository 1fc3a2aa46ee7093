import type { KeyboardEvent } from 'react';
import { clockText } from '../../base/time-formats';
import { MAP_LABELS } from '../../content/texts/map-labels';
import { useLocale } from '../../shell/language/locale';
import { useMinute } from '../../ui/use-minute';
import { openItem } from '../items/find-item';
import { openTimePanel } from '../operations/places/time-panel';
import { useMap, useMapState } from '../state/map-context';

/** The time at the top of the map. Pulled down, it shows what is coming; a tile dropped on it gets a date. */
export function TimeHandle() {
  const map = useMap();
  const { p, locale } = useLocale();
  const now = useMinute();
  const isCovered = useMapState((state, host) => state.timeOpen || openItem(state, host) !== undefined);
  const isLifting = useMapState(({ liftedId }) => liftedId !== null);
  const answerKey = (event: KeyboardEvent) => {
    if (!['ArrowDown', 'Enter', ' '].includes(event.key)) return;
    event.preventDefault();
    event.stopPropagation();
    openTimePanel(map);
  };
  return (
    // biome-ignore lint/a11y/useSemanticElements: a separator that can be pulled has no element of its own
    <div
      className="vx-mm-time"
      role="separator"
      // Not inert: a card that is dragged out of the line can be dropped here.
      tabIndex={isCovered ? -1 : 0}
      aria-orientation="horizontal"
      aria-label={p(MAP_LABELS.time)}
      aria-valuenow={0}
      data-vx-time-handle
      data-drop-target={isLifting ? 'timeline' : undefined}
      onKeyDown={answerKey}
    >
      <time>{clockText(locale, now)}</time>
    </div>
  );
}
