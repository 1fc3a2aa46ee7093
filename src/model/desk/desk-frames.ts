import { generateId } from '../../base/ids';
import { cutText } from '../../base/text';
import { type DeskCard, type DeskFrame, type DeskState, validateDeskState } from '../records/desk-state';
import { type ElementKey, type ElementRef, elementKey } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import { DESK_LAYOUT, defaultBookSlot, shownOnDesk } from './desk-layout';
import { createDeskRoom, type DeskRoom, overlap } from './desk-room';

interface GroupedEntry {
  ref: ElementRef;
  record: Pick<FunctionalRecord, 'group'>;
}

/** Puts the books of each group into a frame with its name. Books that the person has placed keep their places. */
export function arrangeCollectionFrames(desk: DeskState, entries: readonly GroupedEntry[]): DeskState {
  const state = validateDeskState(desk);
  const books: Record<ElementKey, DeskCard> = { ...state.books };
  const joining = new Map<string, ElementKey[]>();
  let isChanged = false;
  for (const [index, { ref, record }] of entries.entries()) {
    const key = elementKey(ref);
    const { group = '' } = record;
    const card = books[key];
    if (!changesGroup(card, group)) continue;
    isChanged = true;
    books[key] = { ...(card ?? defaultBookSlot(index)), frame: undefined, collectionGroup: group };
    if (group) joining.set(group, [...(joining.get(group) ?? []), key]);
  }
  if (!isChanged) return desk;

  const frames = [...state.frames];
  const room = createDeskRoom(shownOnDesk({ ...state, books }, new Set([...joining.values()].flat())));
  for (const [group, keys] of joining) {
    let frame = frames.find((other) => other.group === group);
    if (!frame) {
      frame = newFrame(group, keys.length, frames.length, room);
      frames.push(frame);
    }
    placeInFrame(frame, keys, books, state.notes);
  }
  return validateDeskState({ ...state, books, frames });
}

function changesGroup(card: DeskCard | undefined, group: string): boolean {
  if (!card) return group !== '';
  const { customFrame, frame, collectionGroup = '' } = card;
  const wasPutIntoFrame = frame !== undefined && !collectionGroup;
  return !customFrame && !wasPutIntoFrame && collectionGroup !== group;
}

const WIDTH = 312;
const HEIGHT = { least: 480, most: 2400 };
/** Books in a frame are placed in two columns below its name. */
const COLUMN = 144;
const ROW = 252;
const placeInside = ({ x, y }: DeskFrame, index: number) => ({
  x: x + DESK_LAYOUT.inset.x + (index % 2) * COLUMN,
  y: y + DESK_LAYOUT.inset.y + Math.floor(index / 2) * ROW,
});

function newFrame(group: string, books: number, before: number, room: DeskRoom): DeskFrame {
  const wish = { x: 12 + (before % 2) * 336, y: 12 + Math.floor(before / 2) * 504 };
  const height = Math.min(HEIGHT.most, Math.max(HEIGHT.least, 84 + Math.ceil(books / 2) * ROW));
  const size = { width: WIDTH, height };
  const spot = room.findSpot(wish, WIDTH, height);
  room.take({ ...spot, ...size });
  return { id: generateId(), name: cutText(group, 240), group, ...spot, ...size };
}

/** Each book gets the first free place. */
function placeInFrame(
  frame: DeskFrame,
  keys: readonly ElementKey[],
  books: Record<ElementKey, DeskCard>,
  notes: DeskState['notes'],
): void {
  const rectOf = ({ x, y, size }: DeskCard) => ({ x, y, width: size, height: (size / COLUMN) * ROW });
  const lying = [...Object.values(books), ...notes].filter((card) => card.frame === frame.id).map(rectOf);
  let place = 0;
  for (const key of keys) {
    const card = books[key]!;
    const isTaken = () => lying.some((rect) => overlap(rect, rectOf({ ...card, ...placeInside(frame, place) })));
    while (isTaken()) place += 1;
    books[key] = { ...card, ...placeInside(frame, place), frame: frame.id };
    lying.push(rectOf(books[key]));
  }
}
