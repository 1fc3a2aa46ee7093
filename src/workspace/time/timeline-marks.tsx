/*
 * Draws the ticks, stems and labels that TimelineField lays on its moving ground. Each mark turns
 * its place into a style with placeAlong, so panning shifts the ground and leaves the marks alone
 * until their place changes. A label stands for one entry or for a group, and reports a press by
 * the key of the entry it shows.
 */
import { memo, useMemo } from 'react';
import type { TimelineEntry } from '../../model/time/dated-entries';
import { useLocale } from '../../shell/locale';
import { elementMarks } from '../../ui/schedule-source';
import { TileArt } from '../../ui/tiles/tile-art';
import { placeAlong } from './ground';
import type { TimelineLabelGroup } from './label-lanes';
import type { TickUnit } from './ticks';
import { timeFormats } from './time-formats';
import { TIMELINE_LABELS } from './timeline-texts';

// All of them are drawn again only when they move on their ground, and write their texts only once.

interface MarkProps {
  /** On the ground, in pixels. */
  place: number;
  vertical: boolean;
}

interface TickProps extends MarkProps {
  at: number;
  unit: TickUnit;
}

export const Tick = memo(function Tick({ at, unit, place, vertical }: TickProps) {
  const { locale } = useLocale();
  // The place isn't among the dependencies: when zooming moves a tick to another pixel, its text
  // is reused.
  const text = useMemo(() => timeFormats(locale).ticks[unit].format(at), [locale, unit, at]);
  return (
    <span className="tick" style={placeAlong(place, vertical)}>
      <span>{text}</span>
    </span>
  );
});

/** Joins a label to its dot, wherever the label has room. */
export const Stem = memo(({ place, vertical, lane }: MarkProps & Pick<TimelineLabelGroup, 'lane'>) => (
  <i className="stem" data-lane={lane} style={placeAlong(place, vertical)} />
));

interface LabelProps extends MarkProps {
  entry: TimelineEntry;
  /** How many others it stands for. */
  others: number;
  lane: TimelineLabelGroup['lane'];
  width: number;
  isOpen: boolean;
  /**
   * Gets the key instead of the group, because groups are built anew for every view and a callback
   * bound to one would defeat the memo. TimelineField finds the group by this key.
   */
  onPress(key: string): void;
}

export const Label = memo(function Label({ entry, others, lane, place, width, vertical, isOpen, onPress }: LabelProps) {
  const { locale, p } = useLocale();
  const { key, ref, title, at, allDay } = entry;
  const when = useMemo(() => timeFormats(locale)[allDay ? 'day' : 'moment'].format(at), [locale, allDay, at]);
  // A group carries no element marks, as it doesn't stand for a single element.
  const marks = others > 0 ? { 'data-timeline-group': key, 'aria-expanded': isOpen } : elementMarks(ref);
  // The name counts the shown entry too: with others at 2 it begins with 3, while the face shows
  // +2.
  const name = others > 0 ? `${others + 1} · ${p(TIMELINE_LABELS.grouped)}` : `${title} · ${when}`;
  return (
    <button
      type="button"
      className="label"
      style={{ ...placeAlong(place, vertical), width: vertical ? undefined : width }}
      data-lane={lane}
      aria-label={name}
      onClick={() => onPress(key)}
      {...marks}
    >
      <LabelFace entry={entry} />
      {others > 0 && <span className="others">+{others}</span>}
    </button>
  );
});

/**
 * Depends on the entry alone, so a label that moves, or whose count changes, keeps its picture and
 * texts.
 */
const LabelFace = memo(function LabelFace({ entry }: Pick<LabelProps, 'entry'>) {
  const { locale, p } = useLocale();
  const { title, at, allDay, motif, cover } = entry;
  return (
    <>
      <TileArt plane="order" name={motif} source={cover} />
      <time>{allDay ? p(TIMELINE_LABELS.allDay) : timeFormats(locale).clock.format(at)}</time>
      <b>
        <bdi>{title}</bdi>
      </b>
    </>
  );
});
