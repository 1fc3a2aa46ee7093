interface Turn {
  place: Element;
  /** Comes before those that aren't, however far away it is. */
  isPreferred?(): boolean;
  begin(): void;
}

/** Lets tasks begin only when fewer than `limit` are under way: first the one whose place is nearest to what is seen. */
export function createTurns(limit: number) {
  const waiting = new Set<Turn>();
  let running = 0;

  const beginNext = () => {
    while (running < limit && waiting.size > 0) {
      const next = nearest([...waiting]);
      waiting.delete(next);
      running += 1;
      next.begin();
    }
  };

  /** Fails with the signal's reason when it is given up before its turn. */
  return async function inTurn<T>(
    task: () => Promise<T>,
    place: Element,
    signal: AbortSignal,
    isPreferred?: () => boolean,
  ): Promise<T> {
    await new Promise<void>((begin, giveUp) => {
      const turn: Turn = { place, isPreferred, begin };
      waiting.add(turn);
      signal.addEventListener('abort', () => waiting.delete(turn) && giveUp(signal.reason));
      // Those that are asked for together are all known by then.
      queueMicrotask(beginNext);
    });
    try {
      return await task();
    } finally {
      running -= 1;
      beginNext();
    }
  };
}

function nearest(turns: readonly Turn[]): Turn {
  const preferred = turns.filter((turn) => turn.isPreferred?.());
  const distances = new Map(turns.map((turn) => [turn, distanceFromMiddle(turn.place)]));
  return (preferred.length > 0 ? preferred : turns).reduce((best, turn) =>
    distances.get(turn)! < distances.get(best)! ? turn : best,
  );
}

function distanceFromMiddle(place: Element): number {
  const { left, right, top, bottom } = place.getBoundingClientRect();
  return Math.hypot((left + right - innerWidth) / 2, (top + bottom - innerHeight) / 2);
}
