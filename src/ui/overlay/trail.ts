/** The state of a history entry: fields of pages and overlays side by side. */
export type EntryState = Readonly<Record<string, unknown>>;

/**
 * Where an entry stores an open overlay: in a field of its own, in a list of the field `korvoOrderOverlay`, or among the
 * layers that a field holds for one published line.
 */
export interface Slot {
  field: string;
  list?: string;
  line?: string;
  /** Nothing opens the overlay again after a reload. */
  untilReload?: true;
}

/** The intended state of a history entry. */
export interface Place {
  /** Counts up with each entry, so that the distance between two entries is a subtraction. */
  number: number;
  /** What each of the last entries has opened, newest last; null for a change of page. */
  trail: readonly (Slot | null)[];
  state: EntryState;
  url: string;
}

interface StoredList {
  /** The address for which the list was stored: it isn't valid for others. */
  url: string;
  values: readonly unknown[];
}

interface LineLayers {
  lineId: string;
  layers: readonly unknown[];
}

const LISTS = 'korvoOrderOverlay';
const MARK = 'korvoEntry';
const NOTHING: readonly unknown[] = [];

export const listSlot = (list: string): Slot => ({ field: LISTS, list });

export const sameSlot = (one: Slot | null, other: Slot | null): boolean =>
  one?.field === other?.field && one?.list === other?.list && one?.line === other?.line;

/** Compares addresses without language and fragment, which belong to the same page. */
function sameAddress(one: string, other: string): boolean {
  if (one === other) return true;
  const [first, second] = [one, other].map((address) => {
    const url = new URL(address);
    url.searchParams.delete('lang');
    url.hash = '';
    return url.href;
  });
  return first === second;
}

const storedLists = (state: EntryState) => (state[LISTS] ?? {}) as Readonly<Record<string, StoredList>>;

/** The open values of a slot, newest last. The same list is returned until something in it changes. */
export function openValues(
  { state, url }: Pick<Place, 'state' | 'url'>,
  { field, list, line }: Slot,
): readonly unknown[] {
  if (line !== undefined) {
    const { lineId, layers } = (state[field] ?? {}) as Partial<LineLayers>;
    return lineId === line && Array.isArray(layers) ? layers : NOTHING;
  }
  if (list === undefined) return state[field] === undefined ? NOTHING : [state[field]];
  const lists = storedLists(state);
  const stored = Object.hasOwn(lists, list) ? lists[list] : undefined;
  return stored && Array.isArray(stored.values) && sameAddress(stored.url, url) ? stored.values : NOTHING;
}

function withValues(place: Place, { field, list, line }: Slot, values: readonly unknown[]): Place {
  const { [field]: before, ...rest } = place.state;
  if (line !== undefined) {
    const stored: LineLayers = { lineId: line, layers: values };
    return { ...place, state: values.length > 0 ? { ...rest, [field]: stored } : rest };
  }
  if (list === undefined) return { ...place, state: values.length > 0 ? { ...rest, [field]: values.at(-1) } : rest };
  const { [list]: _, ...others } = (before ?? {}) as Record<string, StoredList>;
  const lists = values.length > 0 ? { ...others, [list]: { url: place.url, values } } : others;
  return { ...place, state: Object.keys(lists).length > 0 ? { ...rest, [field]: lists } : rest };
}

const withoutLastValue = (place: Place, slot: Slot | null): Place =>
  slot ? withValues(place, slot, openValues(place, slot).slice(0, -1)) : place;

/** The next entry, with one more open value. */
export function opened(place: Place, slot: Slot, value: unknown): Place {
  const next = withValues(place, slot, [...openValues(place, slot), value]);
  return { ...next, number: place.number + 1, trail: [...place.trail, slot] };
}

/** The same entry with another topmost value in the slot. */
export function exchanged(place: Place, slot: Slot, value: unknown): Place {
  return withValues(place, slot, [...openValues(place, slot).slice(0, -1), value]);
}

/** The next entry, for another page. Values missing in its state are closed, although their entries are below. */
export function turned(place: Place, state: EntryState, url: string): Place {
  const there = { state, url };
  const trail = place.trail.map((slot) => (slot && openValues(there, slot).length > 0 ? slot : null));
  const firstOpen = trail.findIndex((slot) => slot !== null);
  return { ...there, number: place.number + 1, trail: firstOpen < 0 ? [] : [...trail.slice(firstOpen), null] };
}

/** The same entry with a new address of the page: overlays stay open. */
export function readdressed(place: Place, state: EntryState, url: string): Place {
  if (sameAddress(place.url, url) || !state[LISTS]) return { ...place, state, url };
  const lists = Object.entries(storedLists(state)).map(([list, stored]) =>
    sameAddress(stored.url, place.url) ? [list, { ...stored, url }] : [list, stored],
  );
  return { ...place, url, state: { ...state, [LISTS]: Object.fromEntries(lists) } };
}

/** The place without some parts of its trail, and the number of the entry below the lowest of them. */
export function without(place: Place, goes: (slot: Slot, index: number) => boolean): { place: Place; base: number } {
  const { trail, number } = place;
  const gone = trail.map((slot, index) => slot !== null && goes(slot, index));
  const lowest = gone.indexOf(true);
  if (lowest < 0) return { place, base: number };

  const lastPage = trail.lastIndexOf(null);
  const stays = trail.filter(
    (slot, index) => index < lowest || (!gone[index] && (slot !== null || index === lastPage)),
  );
  const closed = trail.filter((_, index) => gone[index]);
  return {
    place: {
      ...closed.reduceRight(withoutLastValue, place),
      trail: stays,
      number: number - trail.length + stays.length,
    },
    base: number - trail.length + lowest,
  };
}

/** Removes the newest value of a slot, or all of them. */
export function closed(place: Place, slot: Slot, all: boolean): { place: Place; base: number } {
  const newest = place.trail.findLastIndex((other) => sameSlot(other, slot));
  const change = without(place, (other, index) => sameSlot(other, slot) && (all || index === newest));
  // A value without its own entry (the browser refused it) is only removed from the state.
  if (newest < 0 || all) {
    const left = openValues(change.place, slot);
    if (left.length > 0) return { ...change, place: withValues(change.place, slot, all ? [] : left.slice(0, -1)) };
  }
  return change;
}

/** The place of an earlier entry, if only overlays were opened since. */
export function seenFrom(place: Place, number: number): Place {
  const length = Math.max(0, place.trail.length - (place.number - number));
  return {
    ...place.trail.slice(length).reduceRight(withoutLastValue, place),
    trail: place.trail.slice(0, length),
    number,
  };
}

export function onlyOpeningsAbove(place: Place, number: number): boolean {
  const steps = place.number - number;
  return steps > 0 && steps <= place.trail.length && !place.trail.slice(-steps).includes(null);
}

export const storedState = ({ state, number, trail }: Place): EntryState => ({ ...state, [MARK]: { number, trail } });

/** Reads a browser's history entry. Entries that weren't created by this module have no number. */
export function readPlace(state: unknown, url: string): Omit<Place, 'number'> & { number: number | undefined } {
  const { [MARK]: mark, ...rest } = (state ?? {}) as Record<string, unknown>;
  const { number, trail } = (mark ?? {}) as Partial<Place>;
  return { state: rest, url, number, trail: trail ?? [] };
}
