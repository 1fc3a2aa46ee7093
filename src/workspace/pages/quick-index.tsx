import { type RefObject, useState } from 'react';
import { clamp } from '../../base/clamp';
import { PLANE_HOMES } from '../../content/vocabulary/planes';
import { FINGER_SLIP } from '../../ui/gestures/press-limits';
import { PlaceSign } from './place-sign';

const ROW = 44;

interface Box {
  left: number;
  right: number;
  top: number;
  bottom: number;
}

/**
 * The position of the index: beside the finger, towards the centre of the screen, with the current plane under the
 * finger.
 */
export function placeQuickIndex(x: number, y: number, box: Box, index: number, rows: number) {
  const top = Math.min(y - index * ROW - ROW / 2, box.bottom - ROW * rows - 12);
  const left = x < (box.left + box.right) / 2 ? x + 16 : x - 60;
  return { top: Math.max(box.top + 6, top), left: clamp(left, box.left + 4, box.right - 48) };
}

interface OpenIndex {
  left: number;
  top: number;
  startY: number;
  startIndex: number;
  index: number;
}

/** The index of the plane under the finger. One that only trembles keeps the initial selection. */
export function quickIndexAt(y: number, { top, startY, startIndex }: Omit<OpenIndex, 'index'>, rows: number): number {
  return Math.abs(y - startY) <= FINGER_SLIP ? startIndex : clamp(Math.floor((y - top) / ROW), 0, rows - 1);
}

interface QuickIndexOptions {
  /** The selectable planes, the nearest first. */
  rows: readonly number[];
  currentRow: number;
  host: RefObject<HTMLElement | null>;
  onChoose(row: number): void;
}

/** Shows the list of planes while the title is pressed: slide to one and release. */
export function useQuickIndex({ rows, currentRow, host, onChoose }: QuickIndexOptions) {
  const [open, setOpen] = useState<OpenIndex | null>(null);
  const handlers = {
    start(x: number, y: number) {
      const index = rows.indexOf(currentRow);
      const place = placeQuickIndex(x, y, host.current!.getBoundingClientRect(), index, rows.length);
      setOpen({ ...place, startY: y, startIndex: index, index });
    },
    move(y: number) {
      setOpen((shown) => {
        const index = shown && quickIndexAt(y, shown, rows.length);
        return index === null || index === shown?.index ? shown : { ...shown!, index };
      });
    },
    end(y: number) {
      setOpen(null);
      const row = open ? rows[quickIndexAt(y, open, rows.length)] : currentRow;
      if (row !== undefined && row !== currentRow) onChoose(row);
    },
    cancel: () => setOpen(null),
  };
  const index = open && (
    <div className="kfw-quick" aria-hidden="true" style={{ left: open.left, top: open.top }}>
      {rows.map((row, place) => (
        <span key={row} data-selected={place === open.index || undefined}>
          <PlaceSign view={PLANE_HOMES[row]!} />
        </span>
      ))}
    </div>
  );
  return { handlers, index };
}
