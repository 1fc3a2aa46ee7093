import { DAY_LENGTH, localDateOf } from '../../base/dates';
import { readQuery, searchForm, withoutArticle, withTypedUmlauts } from '../../base/search-text';
import type { BoardDocument } from '../board/types';
import { timesMade } from '../edit/creation-times';
import type { ElementEntry } from '../edit/element-index';
import { elementDueAt, entryOn, isNotedAppointment } from './due';
import { listsThatKnow } from './list-facts';
import { isDone, isPutAway } from './marks';

/** So many of the likeliest come first, then so many of the newest others: short lists show 30. */
const LIKELIEST = 20;
const NEWEST = 10;

/** How many steps further away something is that is over, and something of long ago or of a distant day at most. */
const OVER = 3;
const FAR = 2;
/** In milliseconds: what is so far away is half of those steps further. */
const NEAR = 30 * DAY_LENGTH;

/**
 * Sorts what a search has found by how likely one means it, so that a year of finished things buries nothing. It may contain
 * more than elements, such as parts of the app: those come last, unless they are called exactly so.
 */
export function likeliestFirst<T extends { title: string }>(
  root: BoardDocument,
  query: string,
  found: readonly T[],
  entryOf: (one: T) => ElementEntry | undefined,
  now = Date.now(),
): T[] {
  const stepsTo = titleSteps(query);
  const today = localDateOf(now);
  const distanceOf = distances(root, today, now);
  const ranked = found.map((one) => {
    const entry = entryOf(one);
    const { organization = '' } = entry?.standard.contact ?? {};
    // Somebody who looks for the dentist's number may not know the name.
    const steps = Math.min(stepsTo(one.title), organization ? stepsTo(`${one.title} ${organization}`) : Infinity);
    if (!entry) return { one, rank: steps === 0 ? FAR : Number.MAX_VALUE, distance: Number.MAX_VALUE };
    const distance = distanceOf(entry);
    return { one, rank: steps + (isOver(entry, today, now) ? OVER : 0) + FAR * distance, distance };
  });
  ranked.sort((first, second) => first.rank - second.rank);
  // What is new comes early, even if only its text has the words.
  const newest = ranked.slice(LIKELIEST).sort((first, second) => first.distance - second.distance);
  const sorted = new Set([...ranked.slice(0, LIKELIEST), ...newest.slice(0, NEWEST), ...ranked]);
  return Array.from(sorted, ({ one }) => one);
}

/** From a title of just these words to one with others, then one with longer words, then none of them. */
function titleSteps(query: string): (title: string) => number {
  const isIn = readQuery(query);
  const typed = wordsOf(query);
  return (title) => {
    const words = wordsOf(title);
    const hasAll = typed.every((word) => words.includes(word) || words.includes(withTypedUmlauts(word)));
    if (hasAll) return words.length === typed.length ? 0 : 2;
    return isIn(searchForm(title)) ? 3 : 4;
  };
}

const wordsOf = (text: string): string[] => (searchForm(text).match(/[\p{L}\p{N}]+/gu) ?? []).map(withoutArticle);

function isOver(found: ElementEntry, today: string, now: number): boolean {
  const entry = entryOn(today, found);
  return isDone(entry.node) || isPutAway(entry) || (elementDueAt(entry.node) < now && isNotedAppointment(entry));
}

/** People, places and things are looked up, however long ago they were noted. */
const isLookedUp = ({ standard }: ElementEntry): boolean => listsThatKnow(standard).some(({ isNamed }) => isNamed);

/** How far from now an element is, from 0 to 1: by its day if that is ahead, else also by the day on which it was made. */
function distances(root: BoardDocument, today: string, now: number): (entry: ElementEntry) => number {
  const madeAt = timesMade(root);
  return (entry) => {
    if (isLookedUp(entry)) return 0;
    const due = elementDueAt(entryOn(today, entry).node) || 0;
    const made = Date.parse(madeAt(entry)) || 0;
    const away = due > now ? due - now : Math.min(now - due, Math.abs(now - made));
    return away / (away + NEAR);
  };
}
