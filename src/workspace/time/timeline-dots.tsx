import { memo, useEffect, useState } from 'react';
import type { TimelineEntry } from '../../model/time/dated-entries';
import { elementMarks } from '../../ui/schedule-source';
import { timelineDots } from './dots';
import { layGround, placeAlong } from './ground';
import type { TimelineView } from './time-scale';

interface TimelineDotsProps {
  /** Those in sight. */
  entries: readonly TimelineEntry[];
  view: TimelineView;
  length: number;
  vertical: boolean;
}

/** So much wider the dots may become while one zooms, before they are placed anew. */
const MOST_STRETCH = 1.25;
/** Milliseconds of rest after which they are round again. */
const REST = 160;

/** There may be hundreds, so they are pushed and stretched together. */
export function TimelineDots({ entries, view, length, vertical }: TimelineDotsProps) {
  const { msPerPixel } = view;
  const [scale, setScale] = useState(msPerPixel);
  const stretch = scale / msPerPixel;
  if (stretch > MOST_STRETCH || stretch < 1 / MOST_STRETCH) setScale(msPerPixel);
  useEffect(() => {
    if (scale === msPerPixel) return;
    const timer = setTimeout(() => setScale(msPerPixel), REST);
    return () => clearTimeout(timer);
  }, [scale, msPerPixel]);

  const { start, placeOf } = layGround({ center: view.center, msPerPixel: scale }, length);
  const middle = length / 2;
  return (
    <div
      className="dots"
      style={{
        ...placeAlong(middle + (start - middle) * stretch, vertical),
        scale: vertical ? `1 ${stretch}` : `${stretch} 1`,
      }}
    >
      {timelineDots(entries, scale, length * MOST_STRETCH).map(({ key, at, entry }) => (
        <Dot key={key} entry={entry} place={placeOf(at)} vertical={vertical} />
      ))}
    </div>
  );
}

interface DotProps {
  entry: TimelineEntry;
  place: number;
  vertical: boolean;
}

const Dot = memo(({ entry, place, vertical }: DotProps) => (
  <i className="dot" style={placeAlong(place, vertical)} data-original-date={entry.date} {...elementMarks(entry.ref)} />
));
