import { nodesById } from '../../../model/board/board-path';
import { isDefinitionBound } from '../../../model/board/node-definition';
import type { BoardNode } from '../../../model/board/types';
import { editRoot } from '../../../model/edit/edit-root';
import { renameNode } from '../../../model/edit/naming';
import { tick } from '../../../model/element/done';
import { editElement } from '../../../model/element/edit-element';
import { elementKey } from '../../../model/records/element-ref';
import { changeProject } from '../../../ui/change-project';
import type { MapItem } from '../../items/map-item';
import type { MapHandle } from '../../state/map-handle';

type ElementItem = Pick<MapItem, 'node' | 'board'>;

/**
 * Changes an element's fields by hand, on whichever board it lies. A notice says why a locked one stays as it is. Fields
 * name their element, since they may report what was typed only when another one is open.
 */
export function patchItem({ host }: MapHandle, { node, board }: ElementItem, patch: Partial<BoardNode>): void {
  if (!node || !board) return;
  const ref = { boardId: board.id, nodeId: node.id };
  const { status, ...fields } = patch;
  changeProject(
    host(),
    (root) =>
      editRoot(root, (draft) => {
        editElement(draft, ref, fields);
        if (status) tick(draft, ref, status);
      }),
    { undoKey: `${elementKey(ref)}:${Object.keys(patch).join(',')}` },
  );
}

/** Gives an element of the open board the typed name. */
export function renameItem({ host }: MapHandle, { id }: BoardNode, typed: string): void {
  const { getBoard, onChange, onPatch } = host();
  const renamed = renameNode(getBoard(), id, typed);
  if (renamed === getBoard()) return;
  const node = nodesById(renamed.nodes).get(id)!;
  if (isDefinitionBound(node)) onChange(renamed);
  else onPatch(id, { text: node.text });
}

/** Sets an element's day and moment, each of which may be empty. */
export const setItemMoment = (map: MapHandle, item: ElementItem, start: string, moment: string): void =>
  patchItem(map, item, { moment, start });
