import { type CSSProperties, memo } from 'react';
import { type TickUnit, timeFormats } from '../../../base/time-formats';
import { STUDIO_LABELS } from '../../../content/texts/studio-labels';
import { shownTitle } from '../../../model/board/shown-title';
import type { TimelineEntry } from '../../../model/time/dated-entries';
import { useLocale } from '../../../shell/language/locale';
import { elementMarks } from '../../../ui/element-marks';
import { breakableName, longestWord } from '../../../ui/tiles/breakable-name';
import { TileArt } from '../../../ui/tiles/tile-art';
import type { TimelineLabelGroup } from './label-lanes';
import { dotPlace } from './place-scene';
import type { Ground } from './scene';
import { TIMELINE_LABELS } from './timeline-texts';

// Positions are written to the DOM directly; React only renders the contents.

export const Ticks = memo(({ ground: { ticks, unit } }: { ground: Ground }) => (
  <div>
    {ticks.map((at) => (
      <Tick key={`${unit} ${at}`} at={at} unit={unit} />
    ))}
  </div>
));

const Tick = memo(function Tick({ at, unit }: { at: number; unit: TickUnit }) {
  const { locale } = useLocale();
  return (
    <span className="tick">
      <span>{timeFormats(locale).ticks[unit].format(at)}</span>
    </span>
  );
});

export const Dots = memo(({ ground, vertical }: { ground: Ground; vertical: boolean }) => (
  <div>
    {ground.dots.map(({ key, at, entry }) => (
      <Dot key={key} entry={entry} translate={dotPlace(ground, at, vertical)} />
    ))}
  </div>
));

interface DotProps {
  entry: TimelineEntry | undefined;
  translate: string;
}

const Dot = memo(({ entry, translate }: DotProps) => (
  <i
    className="dot"
    style={{ translate }}
    {...(entry && { 'data-original-date': entry.date, ...elementMarks(entry.ref) })}
  />
));

interface LabelProps {
  entry: TimelineEntry;
  /** The number of other entries in the group. */
  others: number;
  lane: TimelineLabelGroup['lane'];
  /** Undefined for vertical timelines, where CSS sets it. */
  width: number | undefined;
  isOpen: boolean;
  onPress(key: string): void;
}

export const Label = memo(function Label({ entry, others, lane, width, isOpen, onPress }: LabelProps) {
  const { locale, p } = useLocale();
  const { key, ref, title, at, allDay, done } = entry;
  const when = timeFormats(locale)[allDay ? 'day' : 'moment'].format(at);
  const marks = others > 0 ? { 'data-timeline-group': key, 'aria-expanded': isOpen } : elementMarks(ref);
  const name = [
    ...(others > 0 ? [others + 1, p(TIMELINE_LABELS.grouped)] : []),
    shownTitle(title, locale),
    ...(done ? [p(STUDIO_LABELS.done)] : []),
    ...(allDay ? [p(TIMELINE_LABELS.allDay)] : []),
    when,
  ].join(' · ');
  return (
    <button
      type="button"
      className="label"
      style={{ width }}
      data-lane={lane}
      aria-label={name}
      onClick={() => onPress(key)}
      {...marks}
    >
      <LabelFace entry={entry} />
      {others > 0 && (
        <span className="others" dir="ltr">
          +{others}
        </span>
      )}
    </button>
  );
});

const LabelFace = memo(function LabelFace({ entry }: Pick<LabelProps, 'entry'>) {
  const { locale, p } = useLocale();
  const { title, at, allDay, motif, cover, done } = entry;
  const shown = shownTitle(title, locale);
  const name = breakableName(shown);
  return (
    <>
      <TileArt plane="order" name={motif} source={cover} />
      <time>{allDay ? p(TIMELINE_LABELS.allDay) : timeFormats(locale).clock.format(at)}</time>
      <b dir="auto" style={{ '--longest': longestWord(shown) } as CSSProperties}>
        {done ? <s>{name}</s> : name}
      </b>
    </>
  );
});
