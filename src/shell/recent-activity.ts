import { integerIn, matching, oneOf, optional, type RulesFor, readIfValid, required, text } from '../base/checks';
import { isReadableTime, utcText } from '../base/dates';
import { cutText } from '../base/text';
import { readStoredJson, writeStoredJson } from './stored';

const RECENT_ACTIVITY_KEY = 'korvo-recent-activity-v1';
const RECENT_ACTIVITY_KINDS = ['board', 'plan', 'inbox', 'publication', 'manuscript', 'guide'] as const;
const MOST_ENTRIES = 12;

type RecentActivityKind = (typeof RECENT_ACTIVITY_KINDS)[number];

export interface RecentActivityEntry {
  kind: RecentActivityKind;
  id: string;
  title: string;
  at: string;
  position?: number;
}

const ENTRY_RULES: RulesFor<RecentActivityEntry> = {
  kind: required(oneOf(RECENT_ACTIVITY_KINDS), 'invalid'),
  id: required(matching(/^[\w-]{1,100}$/), 'invalid'),
  title: required(text(140), 'invalid'),
  at: required(isReadableTime, 'invalid'),
  position: optional(integerIn(1, 2000), 'invalid'),
};

/** Recently opened items, newest first. */
export function readRecentActivity(): RecentActivityEntry[] {
  const stored = readStoredJson<unknown>(RECENT_ACTIVITY_KEY, []);
  return (Array.isArray(stored) ? stored : [])
    .flatMap((entry) => readEntry(entry) ?? [])
    .sort((a, b) => (a.at < b.at ? 1 : a.at > b.at ? -1 : 0))
    .slice(0, MOST_ENTRIES);
}

/** Items with an invalid id aren't stored. */
export function recordRecentActivity(kind: RecentActivityKind, id: string, title = '', position?: number): void {
  const entry = readEntry({ kind, id, title: cutText(title, 140), at: utcText(Date.now()), position });
  if (!entry) return;
  const others = readRecentActivity().filter((other) => other.kind !== kind || other.id !== id);
  writeStoredJson(RECENT_ACTIVITY_KEY, [entry, ...others].slice(0, MOST_ENTRIES));
  window.dispatchEvent(new CustomEvent('korvo-activity'));
}

const readEntry = (value: unknown): RecentActivityEntry | undefined => readIfValid(value, ENTRY_RULES);
