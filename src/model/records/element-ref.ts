import { text } from '../../base/checks';
import { isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';

/** Identifies an element: a node and its board. */
export interface ElementRef {
  boardId: string;
  nodeId: string;
}

/** The text form of a reference, `["board","node"]`, under which records are filed. */
export type ElementKey = string;

/** Returns the new place of an element, or null when it is gone. */
export type RefMapping = (ref: ElementRef) => ElementRef | null;

const isId = text(150, 1);

export function isElementRef(value: unknown): value is ElementRef {
  return isPlainObject(value) && isId(value.boardId) && isId(value.nodeId);
}

/** Returns a reference with only the two ids. */
export function validateElementRef(value: unknown): ElementRef {
  if (!isElementRef(value)) return refuse('standard-reference');
  return Object.keys(value).length === 2 ? value : { boardId: value.boardId, nodeId: value.nodeId };
}

export function sameElementRef(one: ElementRef | null | undefined, other: ElementRef | null | undefined): boolean {
  return !!one && !!other && one.boardId === other.boardId && one.nodeId === other.nodeId;
}

export function elementKey(ref: ElementRef): ElementKey {
  if (!isElementRef(ref)) refuse('standard-reference');
  return JSON.stringify([ref.boardId, ref.nodeId]);
}

/** Removes repeated references. */
export function uniqueRefs(refs: readonly ElementRef[]): ElementRef[] {
  const seen = new Set<ElementKey>();
  return refs.filter((ref) => {
    const key = elementKey(ref);
    return !seen.has(key) && seen.add(key);
  });
}

/** An element's id as one text without brackets, for page ids, addresses and drag data. */
export function elementRefId({ boardId, nodeId }: ElementRef): string {
  return `@ref:${percentEncoded(boardId)}:${percentEncoded(nodeId)}`;
}

/** An element's id as an item of a map; null when it would exceed the length limit of item ids. */
export function elementItemId(ref: ElementRef): string | null {
  const name = elementRefId(ref);
  return isId(name) ? name : null;
}

/** Parses the text of `elementRefId`, which a reminder numbers; other texts return undefined. */
export function parseElementRefId(id: string): ElementRef | undefined {
  const [, boardId = '', nodeId = ''] = /^@ref:([^:]+):([^:#]+)(?:#\d+)?$/.exec(id) ?? [];
  try {
    const ref = { boardId: decodeURIComponent(boardId), nodeId: decodeURIComponent(nodeId) };
    return isElementRef(ref) ? ref : undefined;
  } catch {
    return undefined;
  }
}

/** An imported id may contain a lone surrogate, which can't be encoded and is replaced. */
const percentEncoded = (id: string): string => encodeURIComponent(id.replace(/\p{Cs}/gu, '\ufffd'));

/** Keys are parsed in every check and lookup, so the results are cached. */
const known = new Map<ElementKey, ElementRef>();
const MOST_KNOWN = 50_000;

export function parseElementKey(key: ElementKey): ElementRef {
  const before = known.get(key);
  if (before) return before;
  let ids: unknown;
  try {
    ids = JSON.parse(key);
  } catch {
    refuse('standard-reference');
  }
  if (!Array.isArray(ids) || ids.length !== 2 || !ids.every(isId)) refuse('standard-reference');
  const ref: ElementRef = Object.freeze({ boardId: ids[0], nodeId: ids[1] });
  if (known.size >= MOST_KNOWN) known.clear();
  known.set(key, ref);
  return ref;
}
