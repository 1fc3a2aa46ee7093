/*
 * Checks the connections and drawn strokes of a board. Both validators cache their result by
 * record and read the fields in the order listed, so the first wrong field decides the error.
 * Fields not listed, such as `flowPort`, stay in the record as they were given.
 */
import {
  matching,
  numberIn,
  oneOf,
  type RulesFor,
  recordValidator,
  required,
  type Test,
  text,
} from '../../../base/checks';
import { isPlainObject, withChecked } from '../../../base/json';
import { memoizeValidator } from '../../../base/memoize-validator';
import { refuse } from '../../../base/refuse';
import { readList } from '../../graph/record-list';
import { BOARD_LIMITS } from '../../records/limits';
import { BOARD_REACH } from '../geometry';
import type { BoardEdge, BoardStroke, EdgeFactors, StrokePoint } from '../types';
import { EDGE_STYLES, STROKE_BRUSHES } from '../vocabulary';
import { readBoardEvidence, requireColour, requireDay, requireNumber, requireText } from './node-fields';

/**
 * Allows 1 to 40 characters, starting with a lower-case letter: 'out-1' passes, 'Out' and '1-out'
 * don't.
 */
export const isPort = matching(/^[a-z][a-zA-Z0-9-]{0,39}$/);
const isLevel = numberIn(-1e12, 1e12);
const isEdgeStyle = oneOf(EDGE_STYLES);
const isBrush = oneOf(STROKE_BRUSHES);

const factor = (test: Test) => required(test, 'invalid');

/**
 * A connection may have no factors at all, but a record of factors needs each of these fields. For
 * the last three, null says that there is no number; leaving them out is refused. `scale` starts
 * at the smallest positive number, so 0 is refused and 0.001 passes.
 */
const FACTOR_RULES: RulesFor<EdgeFactors> = {
  direction: factor(oneOf(['supports', 'limits', 'mutual'])),
  strength: factor(numberIn(0, 1)),
  period: factor(text(200)),
  balancePoint: factor(text(500)),
  conditions: factor(text(1000)),
  current: factor((value) => value === null || isLevel(value)),
  target: factor((value) => value === null || isLevel(value)),
  scale: factor((value) => value === null || numberIn(Number.MIN_VALUE, 1e12)(value)),
};

const readFactors = recordValidator(FACTOR_RULES, 'invalid');

/** The id of a node, which may be written as a number. */
const readEnd = (value: unknown): string => (typeof value === 'object' ? refuse('invalid') : String(value));

/** Validates a single connection. Whether its ends exist is checked with the board. */
export const validateBoardEdge = memoizeValidator((value): BoardEdge => {
  if (!isPlainObject(value)) return refuse('invalid');
  if (value.flowPort !== undefined && !isPort(value.flowPort)) refuse('flow-port');
  // Read before the record is built, because the evidence needs the same source.
  const source = requireText(value.source ?? '', 500);
  // A missing `source` or `date` becomes an empty text, while a missing style, color or width
  // refuses the connection.
  return withChecked<BoardEdge>(value, {
    id: requireText(value.id, 150),
    from: readEnd(value.from),
    to: readEnd(value.to),
    label: requireText(value.label, 120),
    effect: requireText(value.effect, 1000),
    source,
    style: isEdgeStyle(value.style) ? value.style : refuse('invalid'),
    color: requireColour(value.color),
    width: requireNumber(value.width, 0.5, 20),
    date: requireDay(value.date ?? ''),
    factors: value.factors === undefined ? undefined : readFactors(value.factors),
    ruvEvidence: value.ruvEvidence ? readBoardEvidence(value.ruvEvidence, source) : undefined,
  });
});

/**
 * An unknown brush becomes 'pen', unlike the style of a connection, which has no fallback.
 */
export const validateBoardStroke = memoizeValidator((value): BoardStroke => {
  if (!isPlainObject(value)) return refuse('invalid');
  return withChecked<BoardStroke>(value, {
    id: requireText(value.id, 150),
    color: requireColour(value.color),
    width: requireNumber(value.width, 0.5, 100),
    opacity: requireNumber(value.opacity, 0, 1),
    brush: isBrush(value.brush) ? value.brush : 'pen',
    points: readList(value.points, BOARD_LIMITS.points, readPoint, 'invalid'),
  });
});

const isCoordinate = numberIn(-BOARD_REACH, BOARD_REACH);
const isPressure = numberIn(0, 1);
/**
 * `satisfies` makes the compiler refuse names that aren't fields of a point, but it doesn't notice
 * a missing one. A field added to `StrokePoint` must be added here too, or points that have it
 * leave the fast path below.
 */
const POINT_FIELDS: readonly string[] = ['x', 'y', 'pressure'] satisfies (keyof StrokePoint)[];

/** A project may contain hundreds of thousands of points, so valid ones are neither copied nor cached. */
function readPoint(value: unknown): StrokePoint {
  if (!isPlainObject(value) || !isCoordinate(value.x) || !isCoordinate(value.y)) return refuse('invalid');
  const { pressure } = value;
  if (pressure !== undefined && !isPressure(pressure)) refuse('invalid');
  // Only a point made of nothing but defined, known fields is returned as it is. `{ x: 1, y: 2,
  // pressure: undefined }` passes the tests above, but still goes through `withChecked`.
  for (const field in value) {
    if (value[field] === undefined || !POINT_FIELDS.includes(field)) return withChecked(value, {}) as StrokePoint;
  }
  return value as unknown as StrokePoint;
}
