import { listBoards } from '../model/board/board-path';
import type { BoardDocument } from '../model/board/types';
import { elementId, lastingKey } from '../model/element/kept-refs';
import { type ElementRef, elementKey, parseElementKey } from '../model/records/element-ref';
import { readStoredText, writeStoredText } from './stored';

const withColon = ({ boardId, nodeId }: ElementRef): string => `${boardId}:${nodeId}`;

/** What the device keeps about single elements: how the keys begin, and how they name the element. */
export const KEPT = {
  legalCase: ['korvo:juvra-order:v1:', elementKey],
  /** How far a film or a recording was played. */
  playback: ['korvo_playback:', withColon],
  /** Where the person has stopped reading a work. */
  shelf: ['korvo:personal-work-shelf:', withColon],
  workLine: ['korvo_editor_line:', elementKey],
} as const;

/**
 * The storage key for something that the device keeps about an element. It names the project and the element: so that stays
 * when the element moves to another board, and a copy of the project has its own. What an earlier version of the app has
 * stored under another key is copied there first.
 */
export function prepareStorageKey(kind: keyof typeof KEPT, root: BoardDocument, ref: ElementRef): string {
  const [start, nameOf] = KEPT[kind];
  const key = start + nameOf(parseElementKey(lastingKey(root, ref)));
  const own = readStoredText(key);
  if (own !== undefined) {
    // On the first board, that may be the new key of another element.
    if (ref.boardId !== root.id) followFormer(key, own, start + nameOf(ref));
    return key;
  }
  const formerKeys = formerBoards(root, ref).map((boardId) => start + nameOf({ boardId, nodeId: ref.nodeId }));
  const former = formerKeys.find((formerKey) => readStoredText(formerKey) !== undefined);
  if (former !== undefined) copyFormer(key, former, readStoredText(former)!);
  return key;
}

/**
 * Former keys named the board of the element, which copies of a project have, too. In a copied order, an element has the node id
 * of its original, so that only its own board tells them apart. On the first board, the key is that of the original today.
 */
function formerBoards(root: BoardDocument, ref: ElementRef): readonly string[] {
  if (elementId(root, ref) === ref.nodeId) return [ref.boardId, ...listBoards(root).map(({ id }) => id)];
  return ref.boardId === root.id ? [] : [ref.boardId];
}

const noteOf = (key: string): string => `${key}:copied`;

function copyFormer(key: string, former: string, text: string): void {
  writeStoredText(key, text);
  writeStoredText(noteOf(key), former + text);
}

/**
 * An earlier version may still be open in another window, or come back, and goes on under the former key. What it writes
 * there is copied again, unless this version has changed its own copy since.
 */
function followFormer(key: string, own: string, former: string): void {
  if (readStoredText(noteOf(key)) !== former + own) return;
  const text = readStoredText(former);
  if (text !== undefined && text !== own) copyFormer(key, former, text);
}

export const isElementStorageKey = (key: string): boolean =>
  Object.values(KEPT).some(([start]) => key.startsWith(start));
