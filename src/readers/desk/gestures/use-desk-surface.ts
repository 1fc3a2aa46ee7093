import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { firstDeskCamera } from '../../../model/desk/desk-view';
import type { DeskCamera, DeskState } from '../../../model/records/desk-state';
import { finishBeforeLeaving } from '../../../ui/pending-changes';
import { useStableCallbacks } from '../../../ui/use-stable-callbacks';
import type { DeskDrawing } from '../use-near';
import { createDeskSurface, type DeskSurface } from './desk-surface';
import { type DeskHandlers, listenToDesk } from './listen-to-desk';

interface SurfaceOptions extends DeskHandlers {
  viewport: RefObject<HTMLElement | null>;
  board: RefObject<HTMLElement | null>;
  stored: DeskState['camera'];
  /** The cards from the lowest to the topmost. A new list when one was added, moved or removed. */
  pile: readonly string[];
  /** The desk rests at another place. */
  onCamera(camera: DeskCamera): void;
}

/** From this scale on, pages are drawn larger than at first. */
const ENLARGED = 1.5;

/** Moves the desk with its gestures, and follows the stored camera. */
export function useDeskSurface({ viewport, board, stored, pile, onCamera, ...handlers }: SurfaceOptions) {
  const surface = useRef<DeskSurface>(null);
  const [enlarged, setEnlarged] = useState(1);
  const steady = useStableCallbacks({ ...handlers });
  const first = useRef<DeskCamera>(undefined);
  const rest = useEffectEvent((camera: DeskCamera) => {
    setEnlarged(camera.scale > ENLARGED ? 3 : 1);
    const { x, y, scale } = stored ?? first.current!;
    if (x !== camera.x || y !== camera.y || scale !== camera.scale) onCamera(camera);
  });

  const create = useEffectEvent(() => {
    // The dialog around it may not be shown yet, and is as wide as the window.
    first.current = firstDeskCamera(viewport.current!.clientWidth || innerWidth);
    return createDeskSurface(viewport.current!, board.current!, stored ?? first.current, (camera) => rest(camera));
  });
  useLayoutEffect(() => {
    const created = create();
    surface.current = created;
    const stopListening = listenToDesk(created, steady);
    const stopWaiting = finishBeforeLeaving(created.finish);
    return () => {
      stopListening();
      stopWaiting();
      created.end();
      surface.current = null;
    };
  }, [steady]);

  useLayoutEffect(() => surface.current?.arrange(pile), [pile]);

  // Undo may change the stored camera. While the person moves the desk, theirs is newer.
  useEffect(() => {
    if (stored && surface.current?.isResting()) surface.current.look(stored);
  }, [stored]);

  const drawing = useMemo<DeskDrawing>(
    () => ({
      enlarged,
      whenResting: (update) => (surface.current ? surface.current.whenResting(update) : update()),
    }),
    [enlarged],
  );
  return { surface, drawing };
}
