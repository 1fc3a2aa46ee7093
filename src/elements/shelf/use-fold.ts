import { type KeyboardEvent, type MouseEvent, type PointerEvent, useRef, useState } from 'react';
import type { ElementKey } from '../../model/records/element-ref';
import { createPageCoalescer } from '../../ui/motion/frame-coalescer';
import { type FoldEvent, NO_FOLD, stepFold } from './fold-drag';

/** Rows that were folded stay so while the app is open, also when their list is drawn anew. */
const folded = new Set<ElementKey>();

/** Lets the contents of a row be pushed into its folder and pulled out again, by finger or by key. */
export function useFold(key: ElementKey, isEnabled: boolean) {
  const [isFolded, setFolded] = useState(folded.has(key));
  const drag = useRef(NO_FOLD);
  const swallowsClick = useRef(false);
  const [follow] = useState(() =>
    createPageCoalescer(({ row, progress }: { row: HTMLElement; progress: number }) =>
      row.style.setProperty('--folder-progress', String(progress)),
    ),
  );

  const settle = (row: HTMLElement, next: boolean) => {
    follow.cancel();
    delete row.dataset.collectionDragging;
    row.style.setProperty('--folder-progress', next ? '1' : '0');
    // The contents can't be focused while they are in the folder.
    if (next && row.querySelector('.peek')?.contains(document.activeElement)) row.querySelector('button')?.focus();
    if (next) folded.add(key);
    else folded.delete(key);
    setFolded(next);
  };

  const send = (event: FoldEvent, { currentTarget: row, pointerId }: PointerEvent<HTMLElement>) => {
    const [next, effects] = stepFold(drag.current, event);
    drag.current = next;
    for (const effect of effects) {
      if (effect.type === 'begin') {
        swallowsClick.current = true;
        measureFlight(row);
        row.dataset.collectionDragging = 'true';
        row.setPointerCapture(pointerId);
      }
      if (effect.type === 'follow') follow.push({ row, progress: effect.progress });
      if (effect.type === 'settle') settle(row, effect.folded === 1);
    }
  };
  const at = ({ clientX, clientY, currentTarget }: PointerEvent<HTMLElement>) => ({
    x: folderIsAtRight(currentTarget) ? -clientX : clientX,
    y: clientY,
  });

  const handlers = {
    onPointerDown(event: PointerEvent<HTMLElement>) {
      swallowsClick.current = false;
      if (!event.isPrimary || event.button !== 0) return send({ type: 'cancel' }, event);
      if ((event.target as Element).closest('[data-personal-sort-action]')) return;
      const width = event.currentTarget.offsetWidth;
      send(
        { type: 'press', ...at(event), from: isFolded ? 1 : 0, width, byFinger: event.pointerType === 'touch' },
        event,
      );
    },
    onPointerMove: (event: PointerEvent<HTMLElement>) => send({ type: 'move', ...at(event) }, event),
    onPointerUp: (event: PointerEvent<HTMLElement>) => send({ type: 'release', ...at(event) }, event),
    onPointerCancel: (event: PointerEvent<HTMLElement>) => send({ type: 'cancel' }, event),
    onClickCapture(event: MouseEvent) {
      if (!swallowsClick.current || event.detail === 0) return;
      swallowsClick.current = false;
      event.preventDefault();
      event.stopPropagation();
    },
    onKeyDown(event: KeyboardEvent<HTMLElement>) {
      const { key: pressed, altKey, ctrlKey, metaKey, currentTarget } = event;
      if ((pressed !== 'ArrowLeft' && pressed !== 'ArrowRight') || altKey || ctrlKey || metaKey) return;
      event.preventDefault();
      measureFlight(currentTarget);
      settle(currentTarget, pressed === (folderIsAtRight(currentTarget) ? 'ArrowRight' : 'ArrowLeft'));
    },
  };
  return { isFolded: isFolded && isEnabled, handlers: isEnabled ? handlers : undefined };
}

/** Rows are mirrored in languages that are written from right to left. */
const folderIsAtRight = (row: HTMLElement) => getComputedStyle(row).direction === 'rtl';

/** Measures the distance between each of the contents and the folder, for the animation. */
export function measureFlight(row: HTMLElement): void {
  const folder = row.querySelector('.face')?.getBoundingClientRect();
  if (!folder) return;
  const slots = [...row.querySelectorAll<HTMLElement>('[data-collection-preview-slot]')];
  // All are read before any is written, so that the browser lays the row out once.
  const places = slots.map(({ offsetLeft, offsetTop, offsetWidth, offsetHeight }) => ({
    x: offsetLeft + offsetWidth / 2,
    y: offsetTop + offsetHeight / 2,
  }));
  const { left, top } = row.getBoundingClientRect();
  slots.forEach((slot, index) => {
    const { x, y } = places[index]!;
    const toX = folder.left + folder.width / 2 - left - x + (index - 1.5) * 5;
    const toY = folder.top + folder.height / 2 - top - y + (index % 2 === 1 ? 3 : -2);
    slot.style.setProperty('--fold-x', `${toX}px`);
    slot.style.setProperty('--fold-y', `${toY}px`);
  });
}
