import type { Locale } from '../../base/languages';
import { refuse } from '../../base/refuse';
import type { BoardDocument } from '../board/types';
import { catalogueHits } from '../catalogue/catalogue-index';
import { collectAtlasHit } from '../catalogue-import/collect-atlas-hit';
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
