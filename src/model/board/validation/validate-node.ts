/*
 * Builds a checked node from a stored one by running a table of readers, one for each field. The
 * node's kind selects a default node, which supplies the fallbacks, and each reader also sees the
 * fields read before it, so the order of the table matters for results as well as for errors. The
 * finished fields are then bound to their definition, and the evidence is read with the source
 * that this leaves.
 */
import { oneOf } from '../../../base/checks';
import { isUtcInstant } from '../../../base/dates';
import { isPlainObject, type PlainObject, withChecked } from '../../../base/json';
import { once } from '../../../base/memoize';
import { memoizeValidator } from '../../../base/memoize-validator';
import { refuse } from '../../../base/refuse';
import { httpUrlOrEmpty } from '../../../base/web-address';
import { isLocaleIndex } from '../../graph/definitions';
import { validateOperation } from '../../graph/operation';
import { validateLexicalSnapshot, validateWordModel, type WordEntry } from '../../graph/word-model';
import { validateElementPresentation } from '../../records/element-presentation';
import { isGridCell } from '../../records/grid-cell';
import { LONGEST_BODY } from '../../records/limits';
import { createNode } from '../create';
import { BOARD_REACH } from '../geometry';
import { bindToDefinition } from '../node-definition';
import type { DatedNode } from '../stored-dates';
import type { BoardNode, Day, GivenPlace, GridCell } from '../types';
import { FONT_STACKS, NODE_KINDS, NODE_SHAPES, TILE_FORMATS } from '../vocabulary';
import { readBoardEvidence, requireColour, requireDay, requireId, requireNumber, requireText } from './node-fields';
import { readBibReference, readNoteAnchor } from './node-references';

/**
 * Reads one field of a stored node. `usual` is the default of its kind, `node` has the fields read before. Undefined
 * leaves the field out.
 */
type FieldReader<T> = (value: unknown, usual: T, node: Partial<DatedNode>) => T | undefined;

/** Read last, since it needs the source, which the definition may set. */
type LateField = 'ruvEvidence';

/**
 * Missing and null texts become empty. `number` has no such fallback, so a node without a width is
 * refused.
 */
const words =
  (max: number) =>
  (value: unknown): string =>
    requireText(value ?? '', max);

const number =
  (min: number, max: number) =>
  (value: unknown): number =>
    requireNumber(value, min, max);

const coordinate = number(-BOARD_REACH, BOARD_REACH);

/**
 * Only a literal `true` sets the flag; 1 and 'true' count as false. `optionalFlag` refuses such
 * values instead.
 */
const flag = (value: unknown): boolean => value === true;

/** Unknown values are replaced by the default. */
const choice = <T>(values: readonly T[]) => {
  const isKnown = oneOf(values);
  return (value: unknown, usual: T): T => (isKnown(value) ? value : usual);
};

/**
 * Only undefined counts as missing. Null is passed on to the reader, which decides about it.
 */
const optional =
  <T>(read: (value: unknown) => T) =>
  (value: unknown): T | undefined =>
    value === undefined ? undefined : read(value);

const optionalFlag = (code = 'invalid') =>
  optional((value): boolean => (typeof value === 'boolean' ? value : refuse(code)));

/**
 * The validator takes whole word models, so the entry is wrapped in a model of its own and taken
 * out again. The `!` relies on one entry going in and one coming out.
 */
const readWord = (value: unknown): WordEntry =>
  validateWordModel({ version: 1, entries: [value], utterances: [] }).entries[0]!;

/**
 * The result is a new object with just the two numbers. Through the cache, the same stored cell
 * gives the same copy again.
 */
const readCell = memoizeValidator(
  (value): GridCell => (isGridCell(value) ? { col: value.col, row: value.row } : refuse('invalid-cell')),
);

const readPlace = memoizeValidator((value): GivenPlace => {
  if (!isPlainObject(value)) return refuse('invalid');
  // The field exists only when it is true: spreading `false` adds nothing to the object.
  return { x: coordinate(value.x), y: coordinate(value.y), ...(value.isLaidOut === true && { isLaidOut: true }) };
});

const isTileFormat = oneOf(TILE_FORMATS);

/** The order decides which of several errors is thrown. */
const NODE_FIELDS: { readonly [Field in Exclude<keyof BoardNode, LateField>]-?: FieldReader<BoardNode[Field]> } = {
  id: requireId,
  kind: choice(NODE_KINDS),
  x: coordinate,
  y: coordinate,
  elementPresentation: optional(validateElementPresentation),
  text: words(1000),
  body: words(LONGEST_BODY),
  tags: words(1000),
  source: words(500),
  assetId: words(150),
  group: words(150),
  ruvKind: words(80),
  tileFormat: optional((value) => (isTileFormat(value) ? value : refuse('invalid'))),
  word: optional(readWord),
  personalNotes: optional((value) => requireText(value)),
  operation: optional(validateOperation),
  dictra: optional(validateLexicalSnapshot),
  customElement: optionalFlag(),
  noteFor: optional(readNoteAnchor),
  reactiveCell: optional(readCell),
  reactiveStyle: optionalFlag(),
  // An empty or null id leaves the field out. `optional` would pass both on to the reader and keep
  // the empty text.
  officialDefinitionId: (value) => (value ? requireText(value, 150) : undefined),
  functionModelId: (value) => (value ? requireText(value, 100) : undefined),
  // Has to stay below the two ids it takes from `node`. With one of them set, a missing locale
  // counts as 0 and the text '1' becomes 1; without them, a value that isn't a locale index is
  // dropped rather than refused.
  definitionLocale: (value, _, { officialDefinitionId, functionModelId }) => {
    if (officialDefinitionId || functionModelId) return Number(value ?? 0);
    return isLocaleIndex(value) ? value : undefined;
  },
  givenPlace: optional(readPlace),
  autoNamed: optionalFlag(),
  wordFunction: optional((value) => requireText(value, 150)),
  bib: optional(readBibReference),
  submapId: optional((value) => requireText(value, 150)),
  ruvGroup: words(80),
  // The normal form of an address can be longer than the address.
  url: (value) => requireText(httpUrlOrEmpty(words(3000)(value)), 3000),
  // The kind's own symbol replaces a missing one. An empty text stays empty, since `??` reacts
  // only to null and undefined.
  symbol: (value, usual) => requireText(value ?? usual, 32),
  w: number(24, 4000),
  h: number(24, 4000),
  rotation: number(-360, 360),
  opacity: number(0, 1),
  fill: requireColour,
  fill2: requireColour,
  stroke: requireColour,
  color: requireColour,
  gradient: flag,
  bold: flag,
  italic: flag,
  locked: flag,
  flip: flag,
  loop: flag,
  priority: flag,
  strokeWidth: number(0, 20),
  radius: number(0, 500),
  fontSize: number(8, 200),
  focusX: number(0, 100),
  focusY: number(0, 100),
  brightness: number(0, 200),
  saturation: number(0, 200),
  contrast: number(0, 200),
  blur: number(0, 20),
  start: (value) => requireDay(value ?? ''),
  // Has to stay below `start`, which is already checked when it is read here. An empty end passes
  // whatever the start is.
  end: (value, _, { start = '' }): Day => {
    const end = requireDay(value ?? '');
    // ISO days sort as texts in the order of time: the end '2026-03-01' is refused for the start
    // '2026-03-02', and the same day passes. An empty start sorts before all days, so it refuses
    // none.
    return end && end < start ? refuse('invalid') : end;
  },
  shape: choice(NODE_SHAPES),
  dash: choice(['solid', 'dashed', 'dotted']),
  shadow: choice(['none', 'soft', 'hard', 'glow']),
  font: choice(Object.keys(FONT_STACKS) as (keyof typeof FONT_STACKS)[]),
  align: choice(['left', 'center', 'right']),
  status: choice(['open', 'progress', 'done']),
  moment: optional((value) => {
    // An empty text means that there is no moment, so it isn't refused like other texts that
    // aren't UTC instants.
    if (value === '') return undefined;
    return isUtcInstant(value) ? value : refuse('moment');
  }),
  reminderEnabled: optionalFlag('reminder'),
  animation: choice(['none', 'emerge', 'breathe', 'float']),
  fit: choice(['cover', 'contain']),
};

/**
 * `Object.entries` keeps the order in which these names are written, and the readers depend on it.
 */
const FIELD_READERS = Object.entries(NODE_FIELDS) as [keyof BoardNode, FieldReader<unknown>][];

/**
 * Created at the first validation and then shared by all nodes of a kind, so a reader must not
 * change what it gets as `usual`.
 */
const usualNodes = once(() => new Map<unknown, BoardNode>(NODE_KINDS.map((kind) => [kind, createNode(kind, 0, 0)])));

/** Validates a single node. Whether the ids in it exist is checked with the board. */
export const validateBoardNode = memoizeValidator((value): BoardNode => {
  if (!isPlainObject(value)) return refuse('invalid');
  // An unknown kind is refused here, before the table runs, so the fallback in the reader of
  // `kind` isn't reached.
  const usual = usualNodes().get(value.kind) ?? refuse('invalid');
  const fields: PlainObject = {};
  // `fields` is handed over while it is being filled. A reader that looks up a field further down
  // the table would find undefined.
  for (const [field, read] of FIELD_READERS) fields[field] = read(value[field], usual[field], fields);
  const node = bindToDefinition(fields as unknown as BoardNode);
  const ruvEvidence = value.ruvEvidence ? readBoardEvidence(value.ruvEvidence, node.source) : undefined;
  return withChecked<BoardNode>(value, { ...node, ruvEvidence });
});
