import { isDeepStrictEqual } from 'node:util';
import { isPlainObject } from '../../base/json';
import { listBoards } from '../../model/board/board-path';
import { itemIdOf } from '../../model/board/item-ids';
import type { BoardDocument } from '../../model/board/types';
import { editRoot } from '../../model/edit/edit-root';
import { type ElementEntry, elementEntries, elementEntry } from '../../model/edit/element-index';
import { partsOfBill } from '../../model/element/standard-record';
import { folderMembers } from '../../model/order-table/folders';
import { type ElementRef, elementKey, sameElementRef } from '../../model/records/element-ref';
import { elementAddress } from '../../model/records/element-standard';
import type { Difference } from './difference';

interface Change {
  /** The elements that it is about. */
  chosen: readonly ElementRef[];
  /** Those that were chosen for them, such as their new folder. */
  partners: readonly ElementRef[];
  /** Elements that were made, moved or deleted, as they were or are now. */
  changed: readonly ElementEntry[];
}

/**
 * Says what a field that has changed has to do with the change, by a word that stands before its name:
 * - `text`: of a chosen element
 * - `partner.text`: of one that was chosen for it
 * - `about.priorityScopes`: what others, a board or the project say about these, and about what was made, moved or deleted
 * - `twin.x`: of another card of the same order
 * - `inside.x`: of what lies in the chosen element alone, or of the board that it opens
 * - `member.filed`: of what lies in the chosen folder of a table or a desk
 * - `part.gone`: of a part of the chosen work
 * - `bill.status`: of the payment, the due date or the file of the chosen bill
 * - `other.text`: anything else
 */
export function kinshipOf(before: BoardDocument, after: BoardDocument, { chosen, partners, changed }: Change) {
  const entriesOf = (refs: readonly ElementRef[]) => refs.flatMap((ref) => elementEntry(before, ref) ?? []);
  const own = entriesOf(chosen);
  const kin: readonly (readonly [string, ReadonlySet<string>])[] = [
    ['', new Set(chosen.map(elementKey))],
    ['partner.', new Set(partners.map(elementKey))],
    ['twin.', twinsOf(before, own)],
    ['inside.', insideOf(before, own)],
    ['member.', membersOf(before, own)],
    ['part.', partsOf(before, own)],
    ['bill.', new Set(partsOfBills(before, chosen).map(elementKey))],
  ];
  const now = [...chosen, ...partners].flatMap((ref) => elementEntry(after, ref) ?? []);
  const names = [...own, ...entriesOf(partners), ...now, ...changed].flatMap(namesOf);
  const hasLeft = new Set(changed.map(({ key }) => key));

  return ({ of, field, before: old, after: value }: Difference): string => {
    const [word, kinsfolk] = kin.find(([, keys]) => keys.has(of)) ?? ['other.'];
    const isItself = field === 'gone' || field === 'board';
    const isMeant = (word === '' || word === 'partner.') && !(kinsfolk && hasLeft.has(of as ElementEntry['key']));
    if (isItself || isMeant) return word;
    const isAbout = [true, false].some((isWhole) =>
      isDeepStrictEqual(unnamed(old, names, isWhole), unnamed(value, names, isWhole)),
    );
    return isAbout ? 'about.' : word;
  };
}

function twinsOf(root: BoardDocument, own: readonly ElementEntry[]): ReadonlySet<string> {
  const orders = new Set(own.flatMap(({ node }) => node.submapId ?? []));
  return new Set(elementEntries(root).flatMap(({ key, node }) => (orders.has(node.submapId ?? '') ? key : [])));
}

function insideOf(root: BoardDocument, own: readonly ElementEntry[]): ReadonlySet<string> {
  const gone = new Set(own.map(({ node }) => node));
  const boards = new Map(listBoards(root).map((board) => [board.id, board]));
  /** The boards that other elements open. */
  const reached = new Set<string>();
  const open = (id: string): void => {
    if (reached.has(id)) return;
    reached.add(id);
    for (const node of boards.get(id)?.nodes ?? []) if (node.submapId && !gone.has(node)) open(node.submapId);
  };
  open(root.id);
  return new Set([
    ...own.flatMap(({ node }) => node.submapId ?? []),
    ...[...boards.keys()].filter((id) => !reached.has(id)),
    ...elementEntries(root).flatMap(({ key, board }) => (reached.has(board.id) ? [] : key)),
    ...deskFoldersOf(root, own).flatMap(({ key, record }) => [key, elementKey(record.functionalMap!.context!)]),
  ]);
}

/** A folder of the reading desk consists of two elements, one of which has its map. */
const deskFoldersOf = (root: BoardDocument, own: readonly ElementEntry[]): readonly ElementEntry[] =>
  elementEntries(root).filter(({ ref, record }) => {
    const context = record.functionalMap?.context;
    return context && own.some((entry) => sameElementRef(entry.ref, context) || sameElementRef(entry.ref, ref));
  });

const membersOf = (root: BoardDocument, own: readonly ElementEntry[]): ReadonlySet<string> =>
  new Set([
    ...own
      .flatMap(({ ref, record }) => (record.orderFolder ? folderMembers(root, null, ref) : []))
      .map(({ key }) => key),
    ...deskFoldersOf(root, own).flatMap(({ record }) => (record.functionalMap!.members ?? []).map(elementKey)),
  ]);

function partsOf(root: BoardDocument, own: readonly ElementEntry[]): ReadonlySet<string> {
  const parts = new Set<string>(own.map(({ key }) => key));
  for (const _ of parts)
    for (const { key, record } of elementEntries(root))
      if (record.packageParent && parts.has(elementKey(record.packageParent))) parts.add(key);
  return parts;
}

/** What is settled together with these elements. */
export const partsOfBills = (root: BoardDocument, refs: readonly ElementRef[]): readonly ElementRef[] =>
  editRoot(root, (draft) => refs.flatMap((ref) => partsOfBill(draft, ref))).value;

/** What others call an element, its board and its files. */
const namesOf = ({ key, ref, node, record }: ElementEntry): readonly unknown[] =>
  [
    ...[key, node.id, itemIdOf(ref), elementAddress(ref)],
    ...[node.submapId, node.assetId, node.elementPresentation?.cover?.assetId],
    ...(record.element?.versions ?? []).map(({ assetId }) => assetId),
  ].filter(Boolean);

/** A value without these names and without empty parts; `isWhole` also leaves out the records in which they stand. */
function unnamed(value: unknown, names: readonly unknown[], isWhole: boolean): unknown {
  const isName = (part: unknown): boolean =>
    names.includes(part) ||
    (isPlainObject(part) && names.includes(part.nodeId)) ||
    // Some texts contain the key of an element.
    (typeof part === 'string' && part.includes('["') && names.some((name) => part.includes(`${name}`)));
  if (value === '' || value === null || isName(value)) return undefined;
  if (typeof value !== 'object') return value;
  const parts = Object.entries(value).flatMap(([key, part]) => {
    const isLeftOut = isName(key) || (isWhole && isPlainObject(part) && Object.values(part).some(isName));
    const rest = isLeftOut ? undefined : unnamed(part, names, isWhole);
    return rest === undefined ? [] : [[key, rest] as const];
  });
  if (parts.length === 0) return undefined;
  return Array.isArray(value) ? parts.map(([, part]) => part) : Object.fromEntries(parts);
}
