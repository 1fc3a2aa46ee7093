import { clamp } from '../../base/clamp';
import { MOUSE_SLIP, slipOf } from '../../ui/gestures/press-limits';

/**
 * The state of dragging a row's contents into its folder, or out of it. The folder is where `x` is smallest. `from` is 1
 * if they are in the folder.
 */
type FoldDrag = { phase: 'none' } | ({ phase: 'pressed' | 'dragging' } & Press);

interface Press {
  x: number;
  y: number;
  /** Smaller movements are ignored. */
  slip: number;
  from: 0 | 1;
  /** The length of the whole drag in pixels. */
  range: number;
}

export type FoldEvent =
  | { type: 'press'; x: number; y: number; from: 0 | 1; width: number; byFinger?: boolean }
  | { type: 'move' | 'release'; x: number; y: number }
  | { type: 'cancel' };

type FoldEffect =
  /** The drag has begun: captures the pointer. */
  { type: 'begin' } | { type: 'follow'; progress: number } | { type: 'settle'; folded: 0 | 1 };

export const NO_FOLD: FoldDrag = { phase: 'none' };

/** The horizontal movement must be this many times the vertical one, since lists are scrolled more often. */
const HORIZONTAL_RATIO = 1.2;

export function stepFold(state: FoldDrag, event: FoldEvent): [FoldDrag, FoldEffect[]] {
  if (event.type === 'press') {
    const { x, y, from, width, byFinger } = event;
    const slip = slipOf(MOUSE_SLIP.folderRow, byFinger);
    return [{ phase: 'pressed', x, y, slip, from, range: clamp(width * 0.37, 75, 145) }, []];
  }
  if (state.phase === 'none') return [state, []];
  const isDragging = state.phase === 'dragging';
  if (event.type === 'cancel') return [NO_FOLD, isDragging ? [{ type: 'settle', folded: state.from }] : []];

  const dx = event.x - state.x;
  const dy = event.y - state.y;
  if (event.type === 'release') {
    if (!isDragging) return [NO_FOLD, []];
    const isFar = Math.abs(dx) >= Math.min(40, state.range * 0.35);
    return [NO_FOLD, [{ type: 'settle', folded: isFar ? (dx < 0 ? 1 : 0) : state.from }]];
  }
  const follow: FoldEffect = { type: 'follow', progress: clamp(state.from - dx / state.range) };
  if (isDragging) return [state, [follow]];
  if (Math.abs(dx) < state.slip && Math.abs(dy) < state.slip) return [state, []];
  if (Math.abs(dx) <= HORIZONTAL_RATIO * Math.abs(dy)) return [NO_FOLD, []];
  return [{ ...state, phase: 'dragging' }, [{ type: 'begin' }, follow]];
}
