import { localDateOf } from '../../base/dates';
import type { Locale } from '../../base/languages';
import { refuse } from '../../base/refuse';
import type { BoardDocument } from '../board/types';
import { catalogueHits } from '../catalogue/catalogue-index';
import { collectAtlasHit } from '../catalogue-import/collect-atlas-hit';
import { elementEntry } from '../edit/element-index';
import { losesEarlierDates } from '../element/series';
import { type ScheduleSource, scheduleAtTime } from './schedule';

/** Schedules a dropped element or catalogue hit; a hit becomes an element first. Reads the whole catalogue. */
export function scheduleSource(
  root: BoardDocument,
  source: ScheduleSource,
  time: number,
  locale: Locale,
): BoardDocument {
  if ('ref' in source) return scheduleAtTime(root, source.ref, time);
  const hit = 'hit' in source ? source.hit : catalogueHits(locale).get(source.atlasId);
  const collected = collectAtlasHit(root, hit ?? refuse('missing-atlas-item'), [], locale);
  return scheduleAtTime(collected.root, collected.ref, time);
}

/** Whether what is dropped has taken place on days that the calendar no longer shows then. */
export function losesEarlierDays(root: BoardDocument, source: ScheduleSource, time: number): boolean {
  const entry = 'ref' in source && elementEntry(root, source.ref);
  return !!entry && losesEarlierDates(entry, { day: localDateOf(time) });
}
