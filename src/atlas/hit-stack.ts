import type { AtlasView } from '../model/pages/view-keys';
import type { EntryState } from '../ui/overlay/trail';

interface HistoryEntry {
  state: EntryState;
  url: string;
}

const NO_HITS: readonly string[] = [];
const MOST_HITS = 32;

/** The ids of a page's opened hits, newest last. Returns nothing when the history entry is for another page. */
export function hitStackOf({ state, url }: HistoryEntry, page: AtlasView): readonly string[] | undefined {
  const { searchParams } = new URL(url);
  const view = searchParams.get('map') ?? searchParams.get('atlas');
  if (view !== null && view !== page) return undefined;
  const stored = state.korvoAtlasStack;
  if (Array.isArray(stored) && stored.length > 0) {
    return stored.filter((id) => typeof id === 'string').slice(0, MOST_HITS);
  }
  const shared = searchParams.get('atlasItem');
  return shared ? [shared] : NO_HITS;
}

/** The history entry with these opened hits. */
export function withHitStack({ state, url }: HistoryEntry, stack: readonly string[]): HistoryEntry {
  const address = new URL(url);
  const top = stack.at(-1);
  if (top === undefined) address.searchParams.delete('atlasItem');
  else address.searchParams.set('atlasItem', top);
  return { state: { ...state, korvoAtlasStack: stack }, url: address.href };
}

/** Whether the entry below this one shows the same page without its newest hit. */
export const wasOpenedHere = ({ state }: HistoryEntry, hit: string): boolean =>
  Array.isArray(state.korvoAtlasStack) && state.korvoAtlasStack.at(-1) === hit;
