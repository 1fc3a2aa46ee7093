import { isDeepStrictEqual } from 'node:util';
import { daysBetween, daysOfNode } from '../../base/dates';
import { memoizeWeak } from '../../base/memoize';
import { listBoards } from '../../model/board/board-path';
import { storedDates } from '../../model/board/stored-dates';
import type { BoardDocument } from '../../model/board/types';
import { boardTreeToGraph } from '../../model/convert/board-tree-to-graph';
import { projectCore } from '../../model/convert/strip-core';
import { type ElementEntry, elementEntries, entriesByKey } from '../../model/edit/element-index';
import type { ElementRef } from '../../model/records/element-ref';
import { kinshipOf } from './kinship';
import { firstDifference } from './laws';

/** A field that differs between two versions of a project. */
export interface Difference {
  /** The key of its element, or the id of its board. */
  of: string;
  field: string;
  before: unknown;
  after: unknown;
}

/** For people who read the report. */
export const storyOf = ({ of, field, before, after }: Difference): string =>
  `${field} of ${of}${firstDifference(after, before)}`;

type Fields = Readonly<Record<string, unknown>>;

function differencesOf(of: string, one: object, other: object): readonly Difference[] {
  if (one === other) return [];
  const [former, now] = [one as Fields, other as Fields];
  return Object.keys({ ...former, ...now }).flatMap((field) => {
    const [before, after] = [former[field], now[field]];
    return isDeepStrictEqual(before, after) ? [] : { of, field, before, after };
  });
}

/** Where an element lies, and how many days it lasts, if it has a first and a last one. */
function factsOf({ node, board, categories }: ElementEntry): object {
  const { start, end } = daysOfNode(storedDates(node));
  return { board: board.id, filed: categories, length: start && end ? daysBetween(start, end) : undefined };
}

/** For records that say too much for one field. What such a record hasn't said before is a part of the whole. */
function partDifferences<Name extends string>(
  name: Name,
  old: { readonly [N in Name]?: object | undefined },
  now: { readonly [N in Name]?: object | undefined },
): readonly Omit<Difference, 'of'>[] {
  return differencesOf('', old[name] ?? {}, now[name] ?? {}).map(({ field, before, after }) => ({
    field: before === undefined ? name : `${name}.${field}`,
    before,
    after,
  }));
}

/** In all records of an element, in which some fields have the same name and meaning. */
export function elementDifferences(old: ElementEntry, now: ElementEntry): readonly Difference[] {
  const isSame = old.node === now.node && old.standard === now.standard && old.record === now.record;
  if (isSame && old.categories === now.categories && old.board.id === now.board.id) return [];
  const { key } = old;
  const parts = [
    ...partDifferences('elementPresentation', old.node, now.node),
    ...partDifferences('element', old.record, now.record),
  ];
  return [
    ...differencesOf(key, { ...old.node, elementPresentation: 0 }, { ...now.node, elementPresentation: 0 }),
    ...differencesOf(key, old.standard, now.standard),
    ...differencesOf(key, { ...old.record, element: 0 }, { ...now.record, element: 0 }),
    ...parts.map((part) => ({ of: key, ...part })),
    ...differencesOf(key, factsOf(old), factsOf(now)).filter(
      ({ field, before, after }) => field !== 'length' || (before !== undefined && after !== undefined),
    ),
  ];
}

/** What a board holds besides its elements and their records. */
function boardFields({ nodes, mainmap, maps: _, ruvCore: __, updatedAt: ___, ...board }: BoardDocument): object {
  const { functionalWorkspace, standardOrders: ____, ...settings } = mainmap ?? {};
  const { records: _____, assignments: ______, deskState, ...workspace } = functionalWorkspace ?? {};
  return { ...board, ...settings, ...workspace, ...deskState, version: 1, order: nodes.map(({ id }) => id) };
}

/** What only the stored form of a project holds. Its words and links follow the texts and boards. */
const storedFields = memoizeWeak((root: BoardDocument): object => {
  const { structure, project } = projectCore(boardTreeToGraph(root));
  const { conditions, events, perspectives } = structure!;
  const { vanta: _, links: __, ...section } = project!;
  return { conditions, events, perspectives, ...section };
});

/** All that a change has made of a project. How the fields are named stands in `kinship`. */
export function projectDifferences(
  before: BoardDocument,
  after: BoardDocument,
  chosen: readonly ElementRef[],
  partners: readonly ElementRef[],
): readonly Difference[] {
  if (before === after) return [];
  const [former, now] = [entriesByKey(before), entriesByKey(after)];
  const added = elementEntries(after).filter(({ key }) => !former.has(key));
  const left = elementEntries(before).filter(({ key }) => !now.has(key));
  // What has moved to another board keeps its id.
  const moved = new Map(left.map((old) => [old, added.find(({ node }) => node.id === old.node.id)]));
  const arrived = new Set(moved.values());
  const boards = new Map(listBoards(after).map((board) => [board.id, board]));

  const differences = [
    ...elementEntries(before).flatMap((old) => {
      const entry = now.get(old.key) ?? moved.get(old);
      return entry ? elementDifferences(old, entry) : { of: old.key, field: 'gone', before: old.node.text, after: '' };
    }),
    ...listBoards(before).flatMap((old) => {
      const board = boards.get(old.id);
      return board ? differencesOf(old.id, boardFields(old), boardFields(board)) : [];
    }),
    ...differencesOf('stored', storedFields(before), storedFields(after)),
  ];
  const kinship = kinshipOf(before, after, { chosen, partners, changed: [...left, ...added] });
  return [
    ...differences.map((difference) => ({ ...difference, field: kinship(difference) + difference.field })),
    ...added.flatMap((entry) =>
      arrived.has(entry) ? [] : { of: entry.key, field: 'new', before: '', after: entry.node.text },
    ),
  ];
}
