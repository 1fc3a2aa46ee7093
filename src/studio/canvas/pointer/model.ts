import { distanceBetween, type Point } from '../../../base/geometry';
import { zoomViewAt } from '../../../model/board/camera-view';
import type { BoardView } from '../../../model/board/types';
import { hitTestBoard, nodeAt } from '../../../model/canvas/hit-test';
import { MOUSE_SLIP, slipOf } from '../../../ui/gestures/press-limits';
import { beginDrag, continueDrag, type Drag, dragPreview, dragStartEffects, finishDrag, interruptDrag } from './drags';
import {
  boardPoint,
  type CanvasEffect,
  type CanvasPointerEvent,
  type CanvasPreview,
  type CanvasScene,
  type Press,
} from './state';
import { tapEffects } from './taps';

interface PinchState {
  distance: number;
  centre: Point;
  view: BoardView;
}

interface CanvasGesture {
  press: Press;
  drag: Drag;
  /** The press has become a drag. */
  travelled: boolean;
}

export interface CanvasPointerState {
  /** The last place of every finger or button that is down, in the order in which they came. */
  fingers: ReadonlyMap<number, Point>;
  pinch?: PinchState;
  gesture?: CanvasGesture;
}

type Step = [state: CanvasPointerState, ...effects: CanvasEffect[]];

export const NO_POINTERS: CanvasPointerState = { fingers: new Map() };

/**
 * Turns what fingers and mouse do on the canvas into effects. Taps act when the finger leaves, so that a second finger
 * can still make a pinch of it.
 */
export function stepPointer(state: CanvasPointerState, event: CanvasPointerEvent, scene: CanvasScene): Step {
  if (event.type === 'down') return pressDown(state, event, scene);
  if (!state.fingers.has(event.pointer)) return [state];
  if (event.type === 'move') return travel(state, event, scene);
  return lift(state, event, scene);
}

/** What to show besides the board. */
export function canvasPreview({ gesture }: CanvasPointerState): CanvasPreview | undefined {
  // Ink shows from the first touch on.
  return gesture && (gesture.travelled || gesture.drag.type === 'draw') ? dragPreview(gesture.drag) : undefined;
}

function pressDown(
  { fingers: former, gesture }: CanvasPointerState,
  event: CanvasPointerEvent,
  scene: CanvasScene,
): Step {
  const { pointer, at, shift = false, byFinger, middle = false, handle } = event;
  const fingers = new Map(former).set(pointer, at);
  if (fingers.size > 1) {
    return [
      { fingers, pinch: beginPinch(fingers, scene.view) },
      ...(gesture?.travelled ? interruptDrag(gesture.drag) : []),
    ];
  }
  const { board, view, tool } = scene;
  const point = boardPoint(at, view);
  const hit = hitTestBoard(board, point, view.zoom);
  const press: Press = {
    pointer,
    at,
    point,
    // Letters are drawn and erased with short strokes.
    slip: slipOf(MOUSE_SLIP.canvas, byFinger && tool !== 'draw' && tool !== 'eraser'),
    view,
    shift,
    middle,
    node: handle ?? nodeAt(board, point, view.zoom)?.id,
    edge: !handle && hit && 'edge' in hit ? hit.edge : undefined,
  };
  return [{ fingers, gesture: { press, drag: beginDrag(scene, press, handle), travelled: false } }];
}

function travel(state: CanvasPointerState, event: CanvasPointerEvent, scene: CanvasScene): Step {
  const fingers = new Map(state.fingers).set(event.pointer, event.at);
  const { pinch, gesture } = state;
  if (pinch)
    return [
      { fingers, pinch },
      { type: 'view', view: pinchedView(pinch, fingers) },
    ];
  if (gesture?.press.pointer !== event.pointer) return [{ ...state, fingers }];
  const { press } = gesture;
  const travelled = gesture.travelled || distanceBetween(press.at, event.at) > press.slip;
  if (!travelled && gesture.drag.type !== 'draw') return [{ ...state, fingers }];
  const drag = continueDrag(scene, press, gesture.drag, event);
  const effects = travelled && !gesture.travelled ? dragStartEffects(scene, press, drag) : [];
  if (drag.type === 'pan') effects.push({ type: 'view', view: shifted(press.view, press.at, event.at) });
  return [{ fingers, gesture: { press, drag, travelled } }, ...effects];
}

function lift(state: CanvasPointerState, event: CanvasPointerEvent, scene: CanvasScene): Step {
  const fingers = new Map(state.fingers);
  fingers.delete(event.pointer);
  const { pinch, gesture } = state;
  // The fingers of a hand that now writes with a pen had moved the board while it was put down.
  if (pinch && event.type === 'cancel') return [{ fingers }, { type: 'view', view: pinch.view }];
  // The last finger of a pinch does nothing until it is lifted and pressed again.
  if (pinch) return [fingers.size > 1 ? { fingers, pinch: beginPinch(fingers, scene.view) } : { fingers }];
  if (gesture?.press.pointer !== event.pointer) return [{ ...state, fingers }];
  if (event.type === 'cancel') return [{ fingers }];
  const { press, drag, travelled } = gesture;
  const isTap = drag.type === 'none' || (!travelled && (drag.type !== 'draw' || press.edge !== undefined));
  const effects = isTap
    ? tapEffects(scene, travelled ? { ...press, edge: undefined } : press)
    : finishDrag(scene, press, drag, event.at);
  return [{ fingers }, ...effects];
}

const shifted = (view: BoardView, from: Point, to: Point): BoardView => ({
  ...view,
  x: view.x + to.x - from.x,
  y: view.y + to.y - from.y,
});

/** The first two fingers count; more are ignored. */
function measure(fingers: ReadonlyMap<number, Point>): Omit<PinchState, 'view'> {
  const [one, other] = [...fingers.values()] as [Point, Point];
  return { distance: distanceBetween(one, other), centre: { x: (one.x + other.x) / 2, y: (one.y + other.y) / 2 } };
}

const beginPinch = (fingers: ReadonlyMap<number, Point>, view: BoardView): PinchState => ({
  ...measure(fingers),
  view,
});

function pinchedView(
  { distance: start, centre: from, view }: PinchState,
  fingers: ReadonlyMap<number, Point>,
): BoardView {
  const { distance, centre } = measure(fingers);
  return shifted(zoomViewAt(view, from, (view.zoom * distance) / Math.max(1, start)), from, centre);
}
