import { type DragEvent, type PointerEvent, useEffect, useRef, useState } from 'react';
import { clamp } from '../../../base/clamp';
import { releaseTarget } from './arranged-categories';

/** The distance from an edge at which a dragged category scrolls the strip, and the step per frame. In pixels. */
const EDGE = 24;
const SPEED = 8;

interface Drag {
  id: string;
  x: number;
  y: number;
  /** The category below the pointer. */
  targetId: string;
  pointerId?: number;
  /** From the pointer to the middle of the held column: that decides which column lies below it. */
  offset?: number;
}

interface CategoryDragOptions {
  /** The visible categories in their order. */
  ids: readonly string[];
  onMove(id: string, targetId: string): void;
}

/** Categories change their places by their grips, and with a mouse as whole columns. */
export function useCategoryDrag({ ids, onMove }: CategoryDragOptions) {
  const strip = useRef<HTMLOListElement>(null);
  const [drag, setDrag] = useState<Drag | null>(null);
  const scrolling = useRef({ frame: 0, step: 0 });

  const scrollOn = (step: number) => {
    const { current } = scrolling;
    current.step = step;
    if (step === 0 || current.frame !== 0) return;
    const tick = () => {
      strip.current?.scrollBy({ left: current.step });
      current.frame = current.step === 0 ? 0 : requestAnimationFrame(tick);
    };
    current.frame = requestAnimationFrame(tick);
  };
  useEffect(() => {
    const { current } = scrolling;
    return () => cancelAnimationFrame(current.frame);
  }, []);

  const end = () => {
    scrollOn(0);
    setDrag(null);
  };
  const aimAt = (targetId: string | undefined) => {
    if (drag && targetId !== undefined && targetId !== drag.targetId) setDrag({ ...drag, targetId });
  };

  const categoryBelow = (x: number, y: number): string | undefined => {
    const { left, right } = strip.current!.getBoundingClientRect();
    const middle = clamp(x + (drag?.offset ?? 0), left + 1, right - 1);
    const column = document.elementFromPoint(middle, y)?.closest<HTMLElement>('[data-paired-category-id]');
    const id = column?.dataset.pairedCategoryId;
    return id !== undefined && ids.includes(id) ? id : undefined;
  };

  return {
    strip,
    draggedId: drag?.id,
    targetId: drag && drag.targetId !== drag.id ? drag.targetId : undefined,

    gripHandlers: (id: string) => ({
      onPointerDown({ isPrimary, button, pointerId, clientX, clientY, currentTarget }: PointerEvent<HTMLElement>) {
        if (!isPrimary || button !== 0 || ids.length < 2) return;
        currentTarget.setPointerCapture(pointerId);
        const { left, width } = currentTarget.closest('li')!.getBoundingClientRect();
        setDrag({ id, x: clientX, y: clientY, targetId: id, pointerId, offset: left + width / 2 - clientX });
      },
      onPointerMove({ pointerId, clientX, clientY }: PointerEvent) {
        if (drag?.pointerId !== pointerId) return;
        aimAt(categoryBelow(clientX, clientY));
        const { left, right } = strip.current!.getBoundingClientRect();
        scrollOn(clientX < left + EDGE ? -SPEED : clientX > right - EDGE ? SPEED : 0);
      },
      onPointerUp({ pointerId, clientX, clientY }: PointerEvent) {
        if (drag?.pointerId !== pointerId) return;
        // The strip may have scrolled below a finger that rests.
        const targetId = categoryBelow(clientX, clientY) ?? drag.targetId;
        end();
        const released = { id, targetId, dx: clientX - drag.x, dy: clientY - drag.y };
        const target = releaseTarget(ids, released);
        if (target !== undefined) onMove(id, target);
      },
      onPointerCancel: end,
      onLostPointerCapture: end,
    }),

    columnHandlers: (id: string) => ({
      draggable: ids.length > 1,
      onDragStart(event: DragEvent) {
        // A grip follows the pointer by itself.
        if (drag) {
          event.preventDefault();
          return;
        }
        event.dataTransfer.setData('text/plain', id);
        event.dataTransfer.effectAllowed = 'move';
        setDrag({ id, x: event.clientX, y: event.clientY, targetId: id });
      },
      onDragOver(event: DragEvent) {
        if (!drag) return;
        event.preventDefault();
        aimAt(id);
      },
      onDrop(event: DragEvent) {
        if (!drag) return;
        event.preventDefault();
        end();
        if (drag.id !== id) onMove(drag.id, id);
      },
      onDragEnd: end,
    }),
  };
}
