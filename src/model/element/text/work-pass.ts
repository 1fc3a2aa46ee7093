import {
  also,
  anything,
  integerIn,
  listOf,
  matching,
  numberIn,
  oneOf,
  optional,
  type RulesFor,
  readFields,
  required,
  text,
} from '../../../base/checks';
import { isIsoDateOrEmpty, isReadableTime, utcText } from '../../../base/dates';
import { generateId } from '../../../base/ids';
import { isPlainObject } from '../../../base/json';
import { refuse } from '../../../base/refuse';
import type { Day } from '../../board/types';

/** A record of an artwork and its creation, stored as JSON text in the body of its element. */
export interface WorkPass {
  version: 1;
  id: string;
  title: string;
  artist: string;
  kind: string;
  technique: string;
  material: string;
  createdOn: Day;
  edition: string;
  rights: string;
  source: string;
  externalReference: string;
  updatedAt: string;
  review: 'unreviewed' | 'documented';
  steps: readonly WorkPassStep[];
  original?: WorkPassOriginal;
}

export interface WorkPassStep {
  id: string;
  title: string;
  body: string;
  minutes?: number;
}

/** The fingerprint of the artwork's file. */
export interface WorkPassOriginal {
  name: string;
  mime: string;
  size: number;
  sha256: string;
}

/** Elements with a work pass have this prefix and the pass's id as their source. */
export const WORK_PASS_SOURCE_PREFIX = 'korvo:dopus:';

export const WORK_PASS_MAX_BYTES = 16 * 1024 * 1024;

/** Below the limit of an element's body, 10,000 characters. */
export const LONGEST_PASS = 9000;
const REFUSED = 'dopus-invalid';

const isPassId = matching(/^[\w-]{8,100}$/);

const STEP_RULES: RulesFor<WorkPassStep> = {
  id: required(isPassId, REFUSED),
  title: required(text(120), REFUSED),
  body: required(text(500), REFUSED),
  minutes: optional(numberIn(0, 10_000_000), REFUSED),
};

const ORIGINAL_RULES: RulesFor<WorkPassOriginal> = {
  name: required(text(250), REFUSED),
  mime: required(text(120), REFUSED),
  size: required(integerIn(1, WORK_PASS_MAX_BYTES), REFUSED),
  sha256: required(matching(/^[\da-f]{64}$/), REFUSED),
};

const PASS_RULES: RulesFor<WorkPass> = {
  version: required(oneOf([1]), REFUSED),
  id: required(isPassId, REFUSED),
  title: required(text(120), REFUSED),
  artist: required(text(120), REFUSED),
  kind: required(text(80), REFUSED),
  technique: required(text(180), REFUSED),
  material: required(text(240), REFUSED),
  createdOn: required(text(10), REFUSED, also(isIsoDateOrEmpty, REFUSED)),
  edition: required(text(80), REFUSED),
  rights: required(text(600), REFUSED),
  source: required(text(600), REFUSED),
  externalReference: required(text(800), REFUSED),
  updatedAt: required(text(40), REFUSED, also(isReadableTime, REFUSED)),
  review: required(oneOf(['unreviewed', 'documented']), REFUSED),
  steps: required(listOf(anything, 10), REFUSED, readSteps),
  original: optional(isPlainObject, REFUSED, (original) => readFields(original, ORIGINAL_RULES)),
};

function readSteps(entries: unknown[]): WorkPassStep[] {
  const steps = entries.map((entry) => (isPlainObject(entry) ? readFields(entry, STEP_RULES) : refuse(REFUSED)));
  return new Set(steps.map(({ id }) => id)).size === steps.length ? steps : refuse(REFUSED);
}

/** Parses a stored or imported pass, as a record or as JSON text. Returns nothing if any part is invalid. */
export function parseWorkPass(value: unknown): WorkPass | undefined {
  if (typeof value === 'string' && value.length > LONGEST_PASS) return undefined;
  try {
    const record: unknown = typeof value === 'string' ? JSON.parse(value) : value;
    if (!isPlainObject(record)) return undefined;
    const work = readFields(record, PASS_RULES);
    return JSON.stringify(work).length <= LONGEST_PASS ? work : undefined;
  } catch {
    return undefined;
  }
}

/**
 * For the copy of an element: a work pass gets an id of its own, since saving a pass writes to the element that has its
 * id. Other elements stay as they are.
 */
export function withNewPassId({ source, body }: { source: string; body: string }) {
  const work = source.startsWith(WORK_PASS_SOURCE_PREFIX) ? parseWorkPass(body) : undefined;
  return work && source === WORK_PASS_SOURCE_PREFIX + work.id ? withOwnId(work) : { source, body };
}

/** For an element that was passed on: packages don't name the source by which its work pass is known. */
export function recoverWorkPass(body: string) {
  const work = parseWorkPass(body);
  return work && withOwnId(work);
}

function withOwnId(work: WorkPass) {
  const id = generateId();
  return { source: WORK_PASS_SOURCE_PREFIX + id, body: JSON.stringify({ ...work, id }) };
}

export type WorkPassProblem = 'invalid' | 'title' | 'artist' | 'documented';

/** The reason why a pass can't be saved yet. */
export function checkWorkPass(value: unknown): WorkPassProblem | undefined {
  const work = parseWorkPass(value);
  if (!work) return 'invalid';
  if (!work.title.trim()) return 'title';
  if (!work.artist.trim()) return 'artist';
  const isDocumented = work.steps.some(({ title, body }) => title.trim() && body.trim());
  return work.review === 'documented' && !isDocumented ? 'documented' : undefined;
}

export function serializeWorkPass(value: unknown): string {
  return checkWorkPass(value) ? refuse(REFUSED) : JSON.stringify(parseWorkPass(value));
}

export function newWorkPass(): WorkPass {
  return {
    version: 1,
    id: generateId(),
    title: '',
    artist: '',
    kind: 'visual',
    technique: '',
    material: '',
    createdOn: '',
    edition: '',
    rights: '',
    source: '',
    externalReference: '',
    updatedAt: utcText(Date.now()),
    review: 'unreviewed',
    steps: [],
  };
}

export const newWorkPassStep = (): WorkPassStep => ({ id: generateId(), title: '', body: '' });

const LONGEST_SIDE = 12_000;
const MOST_PIXELS = 25_000_000;

/** Larger previews would exceed a phone's memory. */
export function isAllowedImageSize(width: number, height: number): boolean {
  const isSide = integerIn(1, LONGEST_SIDE);
  return isSide(width) && isSide(height) && width * height <= MOST_PIXELS;
}
