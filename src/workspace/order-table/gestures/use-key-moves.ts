import { type RefObject, useEffect, useRef } from 'react';
import type { SlotPoint } from '../../../model/order-table/slots';
import type { ElementKey } from '../../../model/records/element-ref';
import { finishBeforeLeaving } from '../../../ui/pending-changes';
import { useStableCallbacks } from '../../../ui/use-stable-callbacks';
import { placeOf, pointAfterKey } from './table-ground';
import type { TableScreen } from './table-screen';

interface KeyMoves {
  /** Returns whether the key moves tiles. */
  press(key: ElementKey, pressed: string): boolean;
  /** Stores the tile's current position. */
  settle(): void;
}

interface KeyMovesOptions {
  screen: RefObject<TableScreen | null>;
  pointOf(key: ElementKey): SlotPoint | undefined;
  /** The table must have re-rendered when this returns. */
  onMoved(key: ElementKey, point: SlotPoint): void;
}

/** The pause in milliseconds after which a tile's position is stored. */
const REST = 500;

/** Moves a tile with the arrow keys: immediately on the screen, and as a single change after a pause. */
export function useKeyMoves({ screen, pointOf, onMoved }: KeyMovesOptions): KeyMoves {
  const run = useRef<{ key: ElementKey; point: SlotPoint; timer: ReturnType<typeof setTimeout> }>(undefined);

  const moves = useStableCallbacks<{ [Name in keyof KeyMoves]: KeyMoves[Name] }>({
    press(key, pressed) {
      if (run.current && run.current.key !== key) moves.settle();
      const start = pointOf(key);
      const tile = screen.current!.tile(key);
      const point = start && pointAfterKey(run.current?.point ?? start, pressed);
      if (!point || !tile) return false;
      clearTimeout(run.current?.timer);
      run.current = { key, point, timer: setTimeout(moves.settle, REST) };
      const ground = screen.current!.ground();
      const [from, to] = [placeOf(ground, start), placeOf(ground, point)];
      tile.style.translate = `${to.x - from.x}px ${to.y - from.y}px`;
      screen.current!.markLines(key, 'data-faded');
      screen.current!.reveal(key);
      return true;
    },
    settle() {
      if (!run.current) return;
      const { key, point, timer } = run.current;
      clearTimeout(timer);
      run.current = undefined;
      onMoved(key, point);
      const tile = screen.current?.tile(key);
      if (tile) tile.style.translate = '';
      screen.current?.markLines(undefined, 'data-faded');
    },
  });
  // A pending move is stored when the page is left.
  useEffect(() => {
    const forget = finishBeforeLeaving(moves.settle);
    return () => {
      forget();
      moves.settle();
    };
  }, [moves]);
  return moves;
}
