import { MY_ELEMENTS_SORT_SCOPE, standardOrderKeyOf } from '../../../content/categories/standard-order-keys';
import { mapElementRefs } from '../../board/all-boards/map-element-refs';
import { listBoards } from '../../board/board-path';
import type { BoardDocument } from '../../board/types';
import { linkedIds } from '../../convert/project-ids';
import { structureOf } from '../../graph/structure';
import { remapDeskState } from '../../records/desk-state';
import { type ElementKey, type ElementRef, elementKey } from '../../records/element-ref';
import { remapFunctionalRecord } from '../../records/functional-record';

/**
 * The elements that something else in the project refers to, so that it would lose something without them: relations,
 * connections, drawings, thoughts, the desk, and what the person has chosen for the map or its categories.
 */
export function mentionedElements(root: BoardDocument): ReadonlySet<ElementKey> {
  const mentioned = new Set<ElementKey>();
  const mention = (ref: ElementRef): ElementRef => {
    mentioned.add(elementKey(ref));
    return ref;
  };
  const { functionalWorkspace, standardOrders, priorityScopes = {}, ...choices } = root.mainmap ?? NO_MAP;
  // Without the tables that have an entry for each element.
  mapElementRefs({ ...root, mainmap: choices }, mention);
  for (const [key, { refs }] of Object.entries(priorityScopes)) {
    const isAutomatic = key === root.id || key === MY_ELEMENTS_SORT_SCOPE || standardOrderKeyOf(key);
    if (!isAutomatic) refs.forEach(mention);
  }
  for (const record of Object.values(functionalWorkspace?.records ?? {})) remapFunctionalRecord(record, mention);
  if (functionalWorkspace?.deskState) remapDeskState(functionalWorkspace.deskState, mention);

  const inGraph = mentionedInGraph(root);
  for (const { id: boardId, nodes, edges, strokes } of listBoards(root)) {
    const onBoard = [...edges.flatMap(({ from, to }) => [from, to]), ...strokes.flatMap(({ card }) => card ?? [])];
    const known = nodes.flatMap(({ id }) => (inGraph(boardId, id) ? id : []));
    for (const nodeId of [...onBoard, ...known]) mention({ boardId, nodeId });
  }
  return mentioned;
}

const NO_MAP: NonNullable<BoardDocument['mainmap']> = { version: 1, theme: 'cream' };

/** Relations between boards, conditions and events are only in the graph. */
function mentionedInGraph({ ruvCore }: BoardDocument): (boardId: string, nodeId: string) => boolean {
  if (!ruvCore) return () => false;
  const { conditions, events } = structureOf(ruvCore);
  const ids = new Set([
    ...ruvCore.relations.flatMap(({ from, to }) => [from, to]),
    ...conditions.map(({ target }) => target),
    ...events.map(({ node }) => node),
  ]);
  const { nodes } = linkedIds(ruvCore);
  return (boardId, nodeId) => ids.has(nodes.get(boardId)?.get(nodeId) ?? '');
}
