import { DAY_LENGTH, localDateOf } from '../../base/dates';
import { queryWords, readQuery, searchForm, withoutArticle, withTypedUmlauts } from '../../base/text';
import type { BoardDocument } from '../board/types';
import type { ElementEntry } from '../edit/element-index';
import { elementDueAt, entryOn } from './due';
import { isDone, isPutAway } from './marks';
import { timesMade } from './standard-record';
import { isNotedAppointment } from './task';

/** How many steps something that is over lies further away, and something of long ago or of a distant day at most. */
const OVER = 3;
const FAR = 2;
/** In milliseconds: what is so far away lies half of these steps further. */
const NEAR = 30 * DAY_LENGTH;

export interface SearchRank {
  rank: number;
  /** The part of the rank that only depends on the time. */
  far: number;
}

/**
 * How far found elements are from what one most likely means: one with that very title comes first, then those with these
 * words in their title, with longer words in it, and with other texts. All searches sort by it.
 */
export function searchRank(
  root: BoardDocument,
  query: string,
  now = Date.now(),
): (entry: ElementEntry, title: string) => SearchRank {
  const today = localDateOf(now);
  const madeAt = timesMade(root);
  const isIn = readQuery(query);
  const typed = queryWords(query);
  const name = typed.join(' ');
  const stepsOf = (title: string): number => {
    const text = searchForm(title);
    if (text.trim() === name) return 0;
    const words = new Set(text.split(/[^\p{L}\p{N}]+/u).map(withoutArticle));
    if (typed.every((word) => words.has(withoutArticle(word)) || words.has(withTypedUmlauts(word)))) return 2;
    return isIn(text) ? 3 : 4;
  };
  return (found, title) => {
    const entry = entryOn(today, found);
    const due = elementDueAt(entry.node);
    const isOver = isDone(entry.node) || isPutAway(entry) || (due < now && isNotedAppointment(entry));
    const times = [due, Date.parse(madeAt(entry))].filter((time) => !Number.isNaN(time));
    const distance = Math.min(...times.map((time) => Math.abs(time - now)));
    const far = distance === Number.POSITIVE_INFINITY ? FAR : (FAR * distance) / (distance + NEAR);
    return { rank: stepsOf(title) + (isOver ? OVER : 0) + far, far };
  };
}
