import { isPlainObject } from '../../../base/json';
import type { NodeShape } from '../../../model/board/types';
import { NODE_SHAPES } from '../../../model/board/vocabulary';
import { LONGEST_BODY } from '../../../model/records/limits';
import type { Canvas } from '../canvas';
import { addCard, addFiles } from '../commands/add-cards';
import { tell } from '../commands/tell';
import { boardPoint } from '../pointer/state';
import { pastedCard } from './pasted-card';

/** The data type of a shape that is dragged out of the gallery. */
export const SHAPE_DRAG = 'application/plexa';

/** Turns what is dropped or pasted into cards. Returns a function to stop. */
export function bindDrops(canvas: Canvas, viewport: HTMLElement): () => void {
  const accept = (event: DragEvent) => event.preventDefault();

  const onDrop = (event: DragEvent): void => {
    event.preventDefault();
    const { left, top } = viewport.getBoundingClientRect();
    const point = boardPoint({ x: event.clientX - left, y: event.clientY - top }, canvas.camera.view());
    const files = [...(event.dataTransfer?.files ?? [])];
    const shape = files.length > 0 ? undefined : shapeIn(event.dataTransfer?.getData(SHAPE_DRAG) ?? '');
    if (files.length > 0) void addFiles(canvas, files, point);
    else if (shape) addCard(canvas, 'shape', { shape, text: '' }, point);
  };

  // On the document, since after a tap on the background nothing is focused.
  const onPaste = (event: ClipboardEvent): void => {
    const { target, clipboardData } = event;
    if (target instanceof Element && target.closest('input, textarea, [contenteditable], dialog')) return;
    const text = clipboardData?.getData('text/plain') ?? '';
    // Office programs add a picture of the words. Of a copied picture, there is no plain text, and of a file no page.
    const hasWords = text.trim() !== '' && clipboardData?.getData('text/html') !== '';
    const files = hasWords ? [] : [...(clipboardData?.files ?? [])];
    if (files.length === 0 && text === '') return;
    event.preventDefault();
    if (files.length > 0) void addFiles(canvas, files);
    else if (text.length > LONGEST_BODY) tell('limit');
    else {
      const { kind, fields } = pastedCard(text);
      addCard(canvas, kind, fields);
    }
  };

  viewport.addEventListener('dragover', accept);
  viewport.addEventListener('drop', onDrop);
  document.addEventListener('paste', onPaste);
  return () => {
    viewport.removeEventListener('dragover', accept);
    viewport.removeEventListener('drop', onDrop);
    document.removeEventListener('paste', onPaste);
  };
}

/** The dragged data may come from any other page. */
function shapeIn(data: string): NodeShape | undefined {
  try {
    const dragged: unknown = JSON.parse(data);
    if (!isPlainObject(dragged) || dragged.kind !== 'shape') return undefined;
    return NODE_SHAPES.find((shape) => shape === dragged.shape);
  } catch {
    return undefined;
  }
}
