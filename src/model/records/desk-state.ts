import {
  also,
  anything,
  isBoolean,
  listOf,
  numberIn,
  oneOf,
  onlyTrue,
  optional,
  plainText,
  type RulesFor,
  readFields,
  recordValidator,
  required,
  type Test,
  tableOf,
} from '../../base/checks';
import { isPlainObject, type PlainObject, RESERVED_KEYS } from '../../base/json';
import { memoizeValidator } from '../../base/memoize-validator';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import {
  type ElementKey,
  type ElementRef,
  elementKey,
  isElementRef,
  parseElementKey,
  type RefMapping,
  validateElementRef,
} from './element-ref';
import { readElementTable } from './element-table';
import { mapEntries, mapKeys, mapRef } from './map/map-references';

/** A reading desk: cards of its books, notes, frames and the current view. */
export interface DeskState {
  version: 1;
  /** Whether the desk of earlier versions, stored outside the project, was imported or found missing. */
  legacyImported: boolean;
  books: Readonly<Record<ElementKey, DeskCard>>;
  notes: readonly DeskNote[];
  frames: readonly DeskFrame[];
  camera?: DeskCamera;
}

/** A card on the desk, in desk units. */
export interface DeskCard {
  x: number;
  y: number;
  /** Width. */
  size: number;
  page: number;
  open: boolean;
  hidden?: true;
  /** Id of a frame of this desk. */
  frame?: string;
  collectionGroup?: string;
  /** The person moved the card out of its default frame. */
  customFrame?: boolean;
}

export interface DeskNote extends DeskCard {
  id: string;
  text: string;
  /** The note's own element, if it has one. */
  ref?: ElementRef;
  /** The book from which the note was taken, and the position in it. */
  book?: ElementKey;
  sourcePage?: number;
  sourceVersion?: string;
  box?: PageBox;
  quote?: string;
}

/** An area of a page, as shares of its width and height. */
export interface PageBox {
  x: number;
  y: number;
  w: number;
  h: number;
}

export interface DeskFrame {
  id: string;
  name: string;
  group?: string;
  x: number;
  y: number;
  width?: number;
  height?: number;
}

/** The desk point at the top left corner of the view, and the scale. */
export interface DeskCamera {
  x: number;
  y: number;
  scale: number;
}

export const emptyDeskState = (): DeskState => ({
  version: 1,
  legacyImported: false,
  books: {},
  notes: [],
  frames: [],
});

/** The maximum width and height of a desk. */
export const DESK_REACH = 10_000_000;

const MOST_CARDS = 20_000;
const MOST_FRAMES = 2_000;

const isPlace = numberIn(0, DESK_REACH);
const isPage = numberIn(1, 100_000);

/** Ids may become keys of a table, so those that reach a prototype are refused. */
const isTableKey: Test = (id) => id !== '' && !RESERVED_KEYS.has(id as string);
const ID_RULE = required(plainText(150), 'desk-text', also(isTableKey, 'desk-id'));

const CARD_RULES: RulesFor<DeskCard> = {
  open: required(isBoolean, 'desk-card'),
  hidden: optional(isBoolean, 'desk-visibility', onlyTrue),
  page: required(isPage, 'desk-number', also(Number.isInteger, 'desk-page')),
  x: required(isPlace, 'desk-number'),
  y: required(isPlace, 'desk-number'),
  size: required(numberIn(48, 1000), 'desk-number'),
  frame: { ...ID_RULE, optional: true },
  collectionGroup: optional(plainText(500), 'desk-text'),
  customFrame: optional(isBoolean, 'desk-frame-mode'),
};

const BOX_RULES: RulesFor<PageBox> = {
  x: required(numberIn(0, 1), 'desk-number'),
  y: required(numberIn(0, 1), 'desk-number'),
  w: required(numberIn(0.0001, 1), 'desk-number'),
  h: required(numberIn(0.0001, 1), 'desk-number'),
};

/** Sums of page shares may exceed 1 slightly. */
const PAGE_EDGE = 1.00001;

function readPageBox(value: PlainObject): PageBox {
  const box = readFields(value, BOX_RULES);
  return box.x + box.w <= PAGE_EDGE && box.y + box.h <= PAGE_EDGE ? box : refuse('desk-box-bounds');
}

const NOTE_RULES: RulesFor<DeskNote> = {
  id: ID_RULE,
  box: optional(isPlainObject, 'desk-box', readPageBox),
  book: optional(plainText(500), 'desk-text', (key) => elementKey(parseElementKey(key))),
  sourcePage: optional(isPage, 'desk-number', also(Number.isInteger, 'desk-source-page')),
  sourceVersion: optional(plainText(500), 'desk-text'),
  ref: optional(isElementRef, 'standard-reference', validateElementRef),
  text: required(plainText(10_000), 'desk-text'),
  quote: optional(plainText(30_000), 'desk-text'),
  ...CARD_RULES,
};

const FRAME_RULES: RulesFor<DeskFrame> = {
  id: ID_RULE,
  name: required(plainText(240), 'desk-text'),
  group: optional(plainText(500), 'desk-text'),
  x: required(isPlace, 'desk-number'),
  y: required(isPlace, 'desk-number'),
  width: optional(numberIn(144, 2400), 'desk-number'),
  height: optional(numberIn(144, 2400), 'desk-number'),
};

const CAMERA_RULES: RulesFor<DeskCamera> = {
  x: required(isPlace, 'desk-number'),
  y: required(isPlace, 'desk-number'),
  scale: required(numberIn(0.2, 4), 'desk-number'),
};

export const validateDeskCard = recordValidator(CARD_RULES, 'desk-card');

const validateDeskNote = memoizeValidator((value) => readFields(value as PlainObject, NOTE_RULES));

const validateDeskFrame = recordValidator(FRAME_RULES, 'desk-frame');

/** The entries of the lists depend on each other, and are read below. */
const STATE_RULES: RulesFor<Omit<DeskState, 'camera'>> = {
  version: required(oneOf([1]), 'desk-state'),
  legacyImported: required(isBoolean, 'desk-state'),
  books: required(tableOf(anything, anything, MOST_CARDS), 'desk-state'),
  notes: required(listOf(anything, MOST_CARDS), 'desk-state'),
  frames: required(listOf(anything, MOST_FRAMES), 'desk-state'),
};

export const validateDeskState = memoizeValidator((value): DeskState => {
  if (!isPlainObject(value)) return refuse('desk-state');
  const { books, notes, frames, ...desk } = readFields(value, STATE_RULES);

  const cards = readElementTable(books, validateDeskCard);

  const frameIds = new Set<string>();
  const validFrames = frames.map((entry) => {
    const frame = validateDeskFrame(entry);
    if (frameIds.has(frame.id)) refuse('desk-frame-duplicate');
    frameIds.add(frame.id);
    return frame;
  });
  const framed = <T extends DeskCard>(card: T, validate: (value: unknown) => T): T =>
    card.frame === undefined || frameIds.has(card.frame) ? card : validate({ ...card, frame: undefined });

  const noteIds = new Set(Object.keys(books));
  const validNotes = notes.map((entry) => {
    if (!isPlainObject(entry)) return refuse('desk-note');
    const { id } = readFields<Pick<DeskNote, 'id'>>(entry, { id: ID_RULE });
    if (noteIds.has(id)) refuse('desk-note-duplicate');
    noteIds.add(id);
    return framed(validateDeskNote(entry), validateDeskNote);
  });

  const { camera } = value;
  return {
    ...desk,
    books: readElementTable(cards, (card) => framed(card as DeskCard, validateDeskCard)),
    notes: validNotes,
    frames: validFrames,
    ...(camera !== undefined && {
      camera: isPlainObject(camera) ? readFields(camera, CAMERA_RULES) : refuse('desk-camera'),
    }),
  };
});

/** Imports the desk that earlier versions stored outside the project. */
export function importLegacyDeskState(value: unknown): DeskState {
  const desk = isPlainObject(value) ? value : emptyDeskState();
  return validateDeskState({ ...desk, version: 1, legacyImported: true });
}

/** A thought leaves the desk with its element. Without its book it keeps its text. */
export function remapDeskState(state: DeskState, at: RefMapping): DeskState {
  return validateDeskState(
    patched(state, {
      books: mapKeys(state.books, at),
      notes: mapEntries(state.notes, (note) => {
        const ref = note.ref && mapRef(note.ref, at);
        if (ref === null) return null;
        if (note.book === undefined) return patched(note, { ref });
        const book = mapRef(parseElementKey(note.book), at);
        if (book) return patched(note, { ref, book: elementKey(book) });
        return patched(note, { ref, book: undefined, sourcePage: undefined, sourceVersion: undefined, box: undefined });
      }),
    }),
  );
}
