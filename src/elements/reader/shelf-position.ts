import { useEffect, useState } from 'react';
import { isPlainObject } from '../../base/json';
import type { BoardDocument } from '../../model/board/types';
import type { ElementKey, ElementRef } from '../../model/records/element-ref';
import { prepareStorageKey } from '../../shell/element-storage';
import { readStoredJson, writeStoredJson } from '../../shell/stored';

/** The position in the shelf of a work: the last group, and the last material of each group. */
interface ShelfPosition {
  group: string;
  materials: Readonly<Record<string, ElementKey>>;
}

/** The detail of the window event "korvo:work-shelf-position", which synchronises all shelves of a work. */
interface WorkShelfPositionNotice {
  storage: string;
  next: ShelfPosition;
}

const WORK_SHELF_POSITION_EVENT = 'korvo:work-shelf-position';
const START: ShelfPosition = { group: '', materials: {} };

function readPosition(storage: string): ShelfPosition {
  const stored: unknown = readStoredJson<unknown>(storage, START);
  if (!isPlainObject(stored) || typeof stored.group !== 'string' || !isPlainObject(stored.materials)) return START;
  const materials = Object.entries(stored.materials).filter(
    (entry): entry is [string, ElementKey] => typeof entry[1] === 'string',
  );
  return { group: stored.group, materials: Object.fromEntries(materials) };
}

/** Stores the position in a work's shelf and updates its other shelves. Previews store nothing. */
export function useShelfPosition(root: BoardDocument, work: ElementRef, preview: boolean) {
  const storage = preview ? '' : prepareStorageKey('shelf', root, work);
  const [position, setPosition] = useState(() => (preview ? START : readPosition(storage)));
  useEffect(() => {
    if (preview) return;
    const hear = (event: Event) => {
      const { storage: changed, next } = (event as CustomEvent<WorkShelfPositionNotice>).detail;
      if (changed === storage) setPosition(next);
    };
    window.addEventListener(WORK_SHELF_POSITION_EVENT, hear);
    return () => window.removeEventListener(WORK_SHELF_POSITION_EVENT, hear);
  }, [storage, preview]);

  const choose = (group: string, material?: ElementKey) => {
    const next: ShelfPosition = {
      group,
      materials: material ? { ...position.materials, [group]: material } : position.materials,
    };
    writeStoredJson(storage, next);
    window.dispatchEvent(
      new CustomEvent<WorkShelfPositionNotice>(WORK_SHELF_POSITION_EVENT, { detail: { storage, next } }),
    );
  };
  return { position, choose };
}
