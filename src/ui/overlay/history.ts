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

/** A step beyond the ends of the history sends no event, so waiting for it ends after this time in milliseconds. */
const PATIENCE = 500;

/**
 * A step back skips the entries that a page has added without a press in WebKit, and also the one below them: it would
 * close two things, or leave the page. A press counts for a second there, or until the next step.
 */
const isLateForEntry = () => navigator.vendor.startsWith('Apple') && performance.now() - lastPress > 800;
let lastPress = Number.NEGATIVE_INFINITY;

/** Gets the new state, and whether the step went back from one page to the previous one, not out of an overlay. */
type Arrival = (state: EntryState, isPageBack: boolean) => void;

/**
 * While the app runs, only this module adds entries to the browser's history and leaves them. `place` is what the page
 * shows, and is always updated at once; the browser follows. Entries can be pushed, and the topmost one can be replaced,
 * at any time. All other changes need a step back first, which is asynchronous: until it has finished, changes are only
 * collected in `place`.
 */
function createPageHistory() {
  let place: Place;
  /** The number of the browser's current entry. */
  let here = 0;
  /** The highest entry that matches `place`. */
  let base = 0;
  /** The highest entry that is known to exist. */
  let highest = 0;
  /**
   * closing: stepping back to `base`. leaving: stepping back to the previous page, which will then be shown. entering:
   * stepping forward to an entry that is no longer needed, to use it again.
   */
  let phase: 'resting' | 'closing' | 'leaving' | 'entering' = 'resting';
  let written: Place;
  let patience: ReturnType<typeof setTimeout> | undefined;
  /** The target of a step that timed out, and how much the numbers of all entries have been raised since. */
  let overdue: { target: number; raised: number } | undefined;
  let waitsForTurnEnd = false;
  let firstLanguage: string | undefined;
  let waiting: (() => void)[] = [];
  let onScreen: Slot[] = [];
  /** The page from which a step back is passing over entries. */
  let passingFrom: Place | undefined;
  let passesOver = (_from: EntryState, _to: EntryState) => false;
  /** How many screens haven't arrived yet. What they will show can't be on the screen. */
  let awaited = 0;
  const observers = new Set<() => void>();
  const arrivals = new Set<Arrival>();

  function start(): void {
    if (place) return;
    const found = readPlace(history.state, location.href);
    place = written = { ...found, number: found.number ?? 0 };
    here = base = highest = place.number;
    window.addEventListener('popstate', arrive);
    for (const type of ['pointerup', 'click', 'keydown', 'beforeinput']) window.addEventListener(type, notePress, true);
  }

  /** What has opened without a press gets its entry now. */
  function notePress({ isTrusted }: Event): void {
    if (!isTrusted) return;
    lastPress = performance.now();
    if (here < place.number) settleSoon();
  }

  const steppingBack = () => phase !== 'resting' || base < here;
  const isOnScreen = (slot: Slot) => onScreen.some((other) => sameSlot(other, slot));
  /** Whether a screen that hasn't arrived may show it. */
  const isAwaited = (slot: Slot) => awaited > 0 && !slot.untilReload && !isOnScreen(slot);

  /** The current place, with a language that may have changed in the address. */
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
    // Everything that closes in the same task is done in one step.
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
    // A page gets its entry at once, since its address has to be right.
    if (onlyOpeningsAbove(place, here) && isLateForEntry()) {
      base = here;
      if (here < highest) step(1, 'entering');
      return;
    }
    while (here < place.number && put('pushState', here + 1)) highest = ++here;
    if (here < place.number) {
      // The browser refused: overlays stay open without an entry.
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

  /** Entries keep their original address; only the language is updated. */
  function inLanguage(url: string): string {
    const language = document.documentElement.lang;
    firstLanguage ??= language;
    const address = new URL(url);
    if ((address.searchParams.get('lang') ?? firstLanguage) === language) return url;
    address.searchParams.set('lang', language);
    return address.href;
  }

  function step(distance: number, purpose: Exclude<typeof phase, 'resting'>): void {
    phase = purpose;
    patience = setTimeout(stepFailed, purpose === 'entering' ? 10 * PATIENCE : PATIENCE);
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

  /** There is no entry below, so the current one gets the state of the entry that was expected there. */
  function stepFailed(): void {
    const purpose = endStep();
    if (purpose === 'entering') highest = here;
    if (passingFrom) {
      // What is left of the history belongs to a place that was left: the page on show takes its entry.
      place = { ...passingFrom, number: here };
      passingFrom = undefined;
    } else if (purpose === 'closing') {
      overdue = { target: base, raised: here - base };
      place = { ...place, number: place.number + here - base };
      base = here - 1;
    }
    settle();
  }

  /** The step was only slow, and the entry below exists: open overlays need entries above it again. */
  function arriveLate(raised: number): void {
    place = { ...place, number: place.number - raised };
    base = Math.min(base - raised, here);
    settle();
  }

  function arrive(): void {
    const found = readPlace(history.state, location.href);
    const purpose = endStep();
    const before = here;
    if (found.number === undefined) {
      // A link to a fragment of this page has added an entry.
      here = base = highest = place.number;
      change(turned(place, place.state, location.href));
      return;
    }
    here = found.number;
    highest = Math.max(highest, here);
    const late = overdue?.target === here ? overdue : undefined;
    overdue = undefined;
    if (late) arriveLate(late.raised);
    else if (purpose === 'entering' && here === before + 1) enter();
    else if (purpose === 'closing' && here >= base) settle();
    else {
      // What has opened without an entry is all that closes.
      const above = place.number > before && onlyOpeningsAbove(place, place.number - 1) ? place.number - 1 : here;
      follow({ ...found, number: Math.max(here, above) });
    }
  }

  function enter(): void {
    // Otherwise what needed the entry has closed meanwhile.
    if (here <= place.number && put('replaceState', here)) base = here;
    settle();
  }

  /** The browser went back or forward: shows the state of its entry. */
  function follow(found: Place): void {
    lastPress = Number.NEGATIVE_INFINITY;
    const left = place;
    const isStepBack = left.number === found.number + 1;
    const passed = isStepBack ? left.trail.at(-1) : null;
    const nothingClosed = passed && !isOnScreen(passed) && !isAwaited(passed);
    const from = passingFrom ?? left;

    base = here;
    if (isStepBack && (passingFrom || !passed) && passesOver(from.state, found.state)) {
      passingFrom = from;
      place = written = found;
      step(-1, 'leaving');
      return;
    }
    passingFrom = undefined;
    // Changes that pages made to their state while an overlay was open above them are kept.
    place = onlyOpeningsAbove(left, found.number) ? seenFrom(left, found.number) : found;
    write();
    for (const observer of observers) observer();
    for (const listener of arrivals) listener(place.state, isStepBack && !passed);
    // An entry from before a reload would need another step without any visible effect.
    if (nothingClosed && phase === 'resting') step(-1, 'leaving');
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
    /** The intended state and address of the page, even while the browser is still navigating. */
    current(): { state: EntryState; url: string } {
      return now();
    },

    /** Grows with each page and overlay that opens, and shrinks with each step back. */
    depth: (): number => now().number,

    /** Runs at once, or after a pending step to another page, when its target is known. */
    whenKnown,

    /** Adds an entry for a new page. */
    push(state: EntryState, url?: string | URL): void {
      whenKnown(() => change(turned(now(), state, new URL(url ?? place.url, place.url).href)));
    },

    /** Replaces the state or address of the current page. */
    replace(state: EntryState, url?: string | URL): void {
      whenKnown(() => change(readdressed(now(), state, new URL(url ?? place.url, place.url).href)));
    },

    /** Goes back to the previous page. Ignored while a step is running. */
    back(): void {
      start();
      if (!steppingBack()) step(-1, 'leaving');
    },

    /** The same, if there is an entry below. Returns whether there is one. */
    backIfPossible(): boolean {
      if (now().number === 0) return false;
      this.back();
      return true;
    },

    steppingBack(): boolean {
      start();
      return steppingBack();
    },

    /** Runs when the current task and any step have finished, for opening something after closing something else. */
    afterStep(action: () => void): void {
      start();
      waiting.push(action);
      settleSoon();
    },

    /** Decides which entries a step back from a page passes over, such as those of a place that was left. */
    passOver(rule: typeof passesOver): void {
      passesOver = rule;
    },

    /** Called after each step by the person or a page. */
    onArrival: (listener: Arrival) => add(arrivals, listener),

    /** Called after each change of what is open. */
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

    /** Returns whether the browser has to go back for it. */
    close(slot: Slot, all = false): boolean {
      start();
      if (phase === 'leaving') return waiting.push(() => this.close(slot, all)) > 0;
      const next = closed(now(), slot, all);
      if (next.place === place) return false;
      change(next.place, next.base);
      return steppingBack();
    },

    /** A screen hasn't arrived, which may contain what the history has open. Returns a function for its end. */
    waitForScreen(): () => void {
      awaited += 1;
      return () => {
        awaited -= 1;
      };
    },

    /** Closes what a screen would show that hasn't arrived. Returns whether there is anything. */
    closeAwaited(): boolean {
      const top = now().trail.at(-1);
      if (!top || !isAwaited(top)) return false;
      this.back();
      return true;
    },

    /** Marks the slot as visible on the screen. Returns a function to undo that. */
    show(slot: Slot): () => void {
      onScreen = [...onScreen, slot];
      return () => {
        onScreen = onScreen.filter((other) => other !== slot);
      };
    },
  };
}

export const pageHistory = createPageHistory();
