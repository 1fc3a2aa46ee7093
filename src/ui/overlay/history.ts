import {
  closed,
  type EntryState,
  exchanged,
  onlyOpeningsAbove,
  opened,
  openValues,
  type Place,
  readdressed,
  readPlace,
  type Slot,
  sameSlot,
  seenFrom,
  storedState,
  turned,
  without,
} from './trail';

/** A step beyond the history sends no event; after this many milliseconds nobody waits for it any more. */
const PATIENCE = 500;

/**
 * The one owner of the browser's history. `place` is what the page shows, at once and always; the browser follows.
 * Entries can be pushed and the topmost can be rewritten at any time. Everything else needs a step back first, which
 * takes a while: until it has arrived, changes only gather in `place`.
 */
function createPageHistory() {
  let place: Place;
  /** The entry on which the browser stands. */
  let here = 0;
  /** The highest entry that holds what `place` says of it. */
  let base = 0;
  /** closing: on the way to `base`. leaving: a step to whatever lies below, which the page will then show. */
  let phase: 'resting' | 'closing' | 'leaving' = 'resting';
  let written: Place;
  let patience: ReturnType<typeof setTimeout> | undefined;
  /** The entry that a step given up for lost was to reach, and how much higher all entries have counted since. */
  let overdue: { target: number; raised: number } | undefined;
  let waitsForTurnEnd = false;
  let firstLanguage: string | undefined;
  let waiting: (() => void)[] = [];
  let onScreen: Slot[] = [];
  const observers = new Set<() => void>();
  const arrivals = new Set<(state: EntryState) => void>();

  function start(): void {
    if (place) return;
    const found = readPlace(history.state, location.href);
    place = written = { ...found, number: found.number ?? 0 };
    here = base = place.number;
    window.addEventListener('popstate', arrive);
  }

  const steppingBack = () => phase !== 'resting' || base < here;
  const isOnScreen = (slot: Slot) => onScreen.some((other) => sameSlot(other, slot));

  /** The current place, with the language that may have changed in the address meanwhile. */
  function now(): Place {
    start();
    if (place === written && !steppingBack() && place.url !== location.href) {
      place = written = { ...place, url: location.href };
    }
    return place;
  }

  function change(next: Place, below = base): void {
    place = next;
    base = Math.min(base, below);
    for (const observer of observers) observer();
    // Whatever else closes in this turn belongs to the same step.
    if (base < here) settleSoon();
    else settle();
  }

  function settleSoon(): void {
    if (waitsForTurnEnd) return;
    waitsForTurnEnd = true;
    setTimeout(() => {
      waitsForTurnEnd = false;
      settle();
    });
  }

  function settle(): void {
    if (phase !== 'resting') return;
    if (base < here) {
      const firstAbove = place.trail.length - (place.number - base);
      place = without(place, (slot, index) => index >= firstAbove && !isOnScreen(slot)).place;
      if (base < here - 1 || place.number < here) {
        step(base - here, 'closing');
        return;
      }
    }
    if (place !== written) write();
    const due = waiting;
    waiting = [];
    for (const action of due) action();
  }

  function write(): void {
    if (base < here || place.number === here) put('replaceState', here);
    else if (readPlace(history.state, '').number === undefined) mark();
    while (here < place.number && put('pushState', here + 1)) here++;
    if (here < place.number) {
      // The browser refused: what is open stays open, without an entry.
      place = { ...place, trail: seenFrom(place, here).trail, number: here };
    }
    base = here;
    written = place;
  }

  function put(how: 'pushState' | 'replaceState', number: number): boolean {
    try {
      history[how](storedState(seenFrom(place, number)), '', inLanguage(place.url));
      return readPlace(history.state, '').number === number;
    } catch {
      return false;
    }
  }

  function mark(): void {
    const found = readPlace(history.state, location.href);
    try {
      history.replaceState(storedState({ ...found, number: here }), '');
    } catch {}
  }

  /** Entries keep the address of their time; the language is today's. */
  function inLanguage(url: string): string {
    const language = document.documentElement.lang;
    firstLanguage ??= language;
    const address = new URL(url);
    if ((address.searchParams.get('lang') ?? firstLanguage) === language) return url;
    address.searchParams.set('lang', language);
    return address.href;
  }

  function step(distance: number, purpose: 'closing' | 'leaving'): void {
    phase = purpose;
    patience = setTimeout(stepFailed, PATIENCE);
    try {
      history.go(distance);
    } catch {
      stepFailed();
    }
  }

  function endStep(): typeof phase {
    clearTimeout(patience);
    const purpose = phase;
    phase = 'resting';
    return purpose;
  }

  /** There is nothing below: the entry on which the browser stands becomes what the one below should have been. */
  function stepFailed(): void {
    if (endStep() === 'closing') {
      overdue = { target: base, raised: here - base };
      place = { ...place, number: place.number + here - base };
      base = here - 1;
    }
    settle();
  }

  /** A busy device took its time, and the entry below exists after all: what is open belongs above it again. */
  function arriveLate(raised: number): void {
    place = { ...place, number: place.number - raised };
    base = Math.min(base - raised, here);
    settle();
  }

  function arrive(): void {
    const found = readPlace(history.state, location.href);
    const purpose = endStep();
    if (found.number === undefined) {
      // A link to a spot on this page made an entry of its own.
      here = base = place.number;
      change(turned(place, place.state, location.href));
      return;
    }
    here = found.number;
    const late = overdue?.target === here ? overdue : undefined;
    overdue = undefined;
    if (late) arriveLate(late.raised);
    else if (purpose === 'closing' && here >= base) settle();
    else follow({ ...found, number: here });
  }

  /** The person went back or forward, or a page asked for it: now the page shows what the entry says. */
  function follow(found: Place): void {
    const left = place;
    const passed = left.number === here + 1 ? left.trail.at(-1) : null;
    const nothingClosed = passed && !isOnScreen(passed);

    base = here;
    // What pages wrote into their state while something was open above them still holds.
    place = onlyOpeningsAbove(left, here) ? seenFrom(left, here) : found;
    write();
    for (const observer of observers) observer();
    for (const listener of arrivals) listener(place.state);
    // An entry left over from before a reload would take a step of its own without anything to see.
    if (nothingClosed) step(-1, 'leaving');
    else settle();
  }

  function whenKnown(action: () => void): void {
    start();
    if (phase === 'leaving') waiting.push(action);
    else action();
  }

  const add = <T>(set: Set<T>, item: T) => {
    start();
    set.add(item);
    return () => {
      set.delete(item);
    };
  };

  return {
    /** State and address of the page as they are meant, even while the browser is still stepping. */
    current(): { state: EntryState; url: string } {
      return now();
    },

    /** At once, but during a step to another page only when it's known where the step led. */
    whenKnown,

    /** A new page: an entry of its own. */
    push(state: EntryState, url?: string | URL): void {
      whenKnown(() => change(turned(now(), state, new URL(url ?? place.url, place.url).href)));
    },

    /** The same page with another state or address. */
    replace(state: EntryState, url?: string | URL): void {
      whenKnown(() => change(readdressed(now(), state, new URL(url ?? place.url, place.url).href)));
    },

    /** One step back to the page before. A second call during the step does nothing. */
    back(): void {
      start();
      if (!steppingBack()) step(-1, 'leaving');
    },

    steppingBack(): boolean {
      start();
      return steppingBack();
    },

    /** For what opens after something has closed: runs when this turn is over and no step is under way. */
    afterStep(action: () => void): void {
      start();
      waiting.push(action);
      settleSoon();
    },

    /** Hears of every step that the person or a page took, with the state that now holds. */
    onArrival: (listener: (state: EntryState) => void) => add(arrivals, listener),

    /** Hears of every change of what is open. */
    subscribe: (observer: () => void) => add(observers, observer),

    values(slot: Slot): readonly unknown[] {
      start();
      return openValues(place, slot);
    },

    open(slot: Slot, value: unknown): void {
      whenKnown(() => change(opened(now(), slot, value)));
    },

    exchange(slot: Slot, value: unknown): void {
      whenKnown(() => change(exchanged(now(), slot, value)));
    },

    /** Answers whether the browser has to step back for it. */
    close(slot: Slot, all = false): boolean {
      start();
      if (phase === 'leaving') return waiting.push(() => this.close(slot, all)) > 0;
      const next = closed(now(), slot, all);
      if (next.place === place) return false;
      change(next.place, next.base);
      return steppingBack();
    },

    /** Says that somebody on the screen shows what the slot holds, until the answer is called. */
    show(slot: Slot): () => void {
      onScreen = [...onScreen, slot];
      return () => {
        onScreen = onScreen.filter((other) => other !== slot);
      };
    },
  };
}

export const pageHistory = createPageHistory();
