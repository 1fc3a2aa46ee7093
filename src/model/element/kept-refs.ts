import type { PlainObject } from '../../base/json';
import { ownValue } from '../../base/lookup';
import { memoizeWeak } from '../../base/memoize';
import { reuseIfEqual } from '../../base/reuse-if-equal';
import { listBoards } from '../board/board-path';
import { findTwins } from '../board/tree';
import type { BoardDocument } from '../board/types';
import { layOut } from '../convert/layout';
import { linkedIds } from '../convert/project-ids';
import { entryRef, findElement } from '../edit/element-index';
import { createGraph } from '../graph/create-graph';
import { projectSectionOf } from '../graph/project-section';
import { type ElementKey, type ElementRef, elementKey, isElementRef } from '../records/element-ref';

// References within a project follow every move. Screens, the browser's history and the device keep references, too, and a
// step back or another window may have moved the element since. `keepRefs` notes which element is meant, and `followRefs`
// tells where it lies now: by its id in the project's graph, which all moves and all versions of a project leave as it is.

/** What former versions of the app have kept has no id. */
interface KeptRef extends ElementRef {
  id?: string;
}

type Change = (ref: KeptRef) => KeptRef;

const NO_GRAPH = createGraph();

const graphOf = ({ id, ruvCore }: BoardDocument) => (ruvCore?.id === id ? ruvCore : NO_GRAPH);
const linksOf = (root: BoardDocument) => projectSectionOf(graphOf(root)).links;

const idsInNextGraph = memoizeWeak((root: BoardDocument) => layOut(listBoards(root), graphOf(root)).ids.nodes);

/**
 * The element's id in the project, which no other element has. A new one gets it when it is saved: that of its node, unless
 * another element has it.
 */
export function elementId(root: BoardDocument, { boardId, nodeId }: ElementRef): string {
  const known = linkedIds(graphOf(root)).nodes.get(boardId)?.get(nodeId);
  if (known !== undefined) return known;
  const isTaken = ownValue(linksOf(root), nodeId) !== undefined || findTwins(root, nodeId).length > 1;
  return (isTaken && idsInNextGraph(root).get(boardId)?.get(nodeId)) || nodeId;
}

export function elementWithId(root: BoardDocument, id: string): ElementRef | undefined {
  const link = ownValue(linksOf(root), id);
  const stored = link && { boardId: link.board, nodeId: link.local };
  if (stored && findElement(root, stored)) return stored;
  const newOnes = findTwins(root, id).map(entryRef);
  return newOnes.find((ref) => elementId(root, ref) === id);
}

const keep = (root: BoardDocument, ref: KeptRef): KeptRef =>
  findElement(root, ref) ? { ...ref, id: elementId(root, ref) } : ref;

function follow(root: BoardDocument, ref: KeptRef): KeptRef {
  if (ref.id === undefined && findElement(root, ref)) return ref;
  const { id, ...last } = ref;
  // An element that is gone keeps its last place, where screens don't find it.
  return { ...last, ...elementWithId(root, id ?? last.nodeId) };
}

/** As JSON writes it. */
const NAME = String.raw`"(?:[^"\\\p{Cc}]|\\(?:["\\/bfnrt]|u[\da-fA-F]{4}))+"`;
/** An `ElementKey`, with the `id` as a third name when it is kept. The keys of dates go on after it. */
const KEY = new RegExp(String.raw`^\[${NAME},${NAME}(?:,${NAME})?\]`, 'u');

function changeKey(text: string, change: Change): string {
  const [key] = KEY.exec(text) ?? [];
  if (key === undefined) return text;
  const [boardId, nodeId, id] = JSON.parse(key) as [string, string, string?];
  const ref = change({ boardId, nodeId, ...(id !== undefined && { id }) });
  return JSON.stringify([ref.boardId, ref.nodeId, ...(ref.id === undefined ? [] : [ref.id])]) + text.slice(key.length);
}

/** Changes all references and keys in plain data. What contains none stays the same object. */
function changeRefs(value: unknown, change: Change): unknown {
  if (typeof value === 'string') return changeKey(value, change);
  if (isElementRef(value)) return change(value);
  if (typeof value !== 'object' || value === null) return value;
  const entries = Object.entries(value).map(([name, entry]) => [name, changeRefs(entry, change)] as const);
  if (entries.every(([name, entry]) => entry === (value as PlainObject)[name])) return value;
  return Array.isArray(value) ? entries.map(([, entry]) => entry) : Object.fromEntries(entries);
}

/** Plain data with references or keys, to be kept outside of the project and read with `followRefs`. */
export const keepRefs = <T>(root: BoardDocument, value: T): T => changeRefs(value, (ref) => keep(root, ref)) as T;

const latest = new WeakMap<object, unknown>();

/** The same data with the references to where the elements lie now. As long as none moves, the same object is returned. */
export function followRefs<T>(root: BoardDocument, value: T): T {
  const followed = changeRefs(value, (ref) => follow(root, ref)) as T;
  if (typeof value !== 'object' || value === null || followed === value) return followed;
  const result = reuseIfEqual(latest.get(value) as T | undefined, followed);
  latest.set(value, result);
  return result;
}

/**
 * Names an element wherever it is moved: for what the device keeps about it, and as the key of a form about it. It looks like
 * an `ElementKey`, but tells no place: another element may lie there.
 */
export const lastingKey = (root: BoardDocument, ref: ElementRef): ElementKey =>
  elementKey({ boardId: root.id, nodeId: elementId(root, ref) });
