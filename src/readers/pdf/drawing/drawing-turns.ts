interface Turn {
  place: Element;
  /** Preferred tasks start first, regardless of their distance. */
  isPreferred?(): boolean;
  begin(): void;
}

/** A queue that runs up to `limit` tasks at once, those nearest to the centre of the window first. */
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

  /** Rejects with the signal's reason if aborted while waiting. */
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
      // Deferred, so that tasks added together are compared.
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
