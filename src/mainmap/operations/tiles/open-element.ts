import { nodesById } from '../../../model/board/board-path';
import { isEditableNode } from '../../../model/board/node-style';
import { resizeNodeSpan } from '../../../model/board/tile-grid';
import type { BoardNode, TileSpan } from '../../../model/board/types';
import { onRoot } from '../../../model/edit/edit-root';
import { editElement } from '../../../model/element/edit-element';
import { elementPresentationOf } from '../../../model/records/element-presentation';
import type { ElementRef } from '../../../model/records/element-ref';
import type { ImageCrop } from '../../../model/records/image-crop';
import { changeProject } from '../../../ui/change-project';
import type { MapHandle } from '../../state/map-handle';
import { openSystemLine } from '../places/open-line';
import { storeLevel } from '../places/planes';
import { closedLine } from '../view-steps';
import { openElementPanel } from './transfer';

/** The newest version of an element of the board on show, unless it can't be changed. */
const editable = ({ host }: MapHandle, nodeId: string): BoardNode | undefined => {
  const node = nodesById(host().getBoard().nodes).get(nodeId);
  return isEditableNode(node) ? node : undefined;
};

/** Shows how an element of the board on show looks, to change it. */
export function openElementDesign(map: MapHandle, nodeId: string): void {
  if (editable(map, nodeId)) openSystemLine(map, '@element-design', { panelNodeId: nodeId });
}

/** Crops the cover of an element, else its picture, and gives its tile a size. */
export function setNodeCrop(map: MapHandle, nodeId: string, crop: ImageCrop, span: TileSpan): void {
  const { getBoard, trail } = map.host();
  const ref = { boardId: getBoard().id, nodeId };
  changeProject(map.host(), (root) => cropElement(root, ref, crop, trail.length > 1 ? span : undefined));
}

const cropElement = onRoot((draft, ref: ElementRef, crop: ImageCrop, span: TileSpan | undefined) => {
  const node = draft.find(ref)?.node;
  if (!node) return;
  const presentation = elementPresentationOf(node);
  const { cover } = presentation;
  editElement(draft, ref, {
    elementPresentation: { ...presentation, ...(cover ? { cover: { ...cover, crop } } : { crop }) },
  });
  if (span) draft.changeBoard(ref.boardId, (board) => resizeNodeSpan(board, ref.nodeId, span));
});

/** Asks for the web site to which an element leads in place of a board of its own. */
export function openInteriorLink(map: MapHandle, nodeId: string): void {
  if (editable(map, nodeId)) openElementPanel(map, 'interior-link', nodeId);
}

/** Enters the board of an element. The address of a web site stays with the element, but its tile leads here from now on. */
export function enterInteriorLink(map: MapHandle, nodeId: string): void {
  const node = editable(map, nodeId);
  if (!node) return;
  map.store.setState({ ...closedLine, toolPanel: null });
  storeLevel(map, 0);
  map.host().onOpen(node);
}
