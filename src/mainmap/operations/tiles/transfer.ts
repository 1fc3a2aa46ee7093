import { textForLocale } from '../../../base/languages';
import { DESIGN_LABELS } from '../../../content/texts/design-labels';
import { MAP_LABELS, PUBLIC_MAP_LABELS } from '../../../content/texts/map-labels';
import { nodesById } from '../../../model/board/board-path';
import { moveTargetBoards } from '../../../model/edit/move-elements';
import { elementPresentationOf } from '../../../model/records/element-presentation';
import { pageLocale } from '../../../shell/language/page-locale';
import type { Step } from '../../../ui/project-access';
import { rootName } from '../../camera/map-pages';
import type { MapItem } from '../../items/map-item';
import type { MapHandle } from '../../state/map-handle';
import { offerLocalUndo } from '../local-undo';
import { openPanelAboveLine } from '../places/panels';
import { collectResult } from '../places/search-results';
import { say } from '../say';
import { closedLine } from '../view-steps';

/** A board and the surface of it on which an element can lie. */
interface MoveTarget {
  /** The id of the board, "|" and the surface. */
  key: string;
  name: string;
  motif: string;
}

/** Where an element of the board on show can move: everywhere but where it lies. The root has a profile, too. */
export function moveTargets({ host }: MapHandle, nodeId: string): readonly MoveTarget[] {
  const { board, getBoard, getRoot } = host();
  const root = getRoot();
  const node = nodesById(getBoard().nodes).get(nodeId);
  const place = node && `${board.id}|${elementPresentationOf(node).surface}`;
  const targets = moveTargetBoards(root, { boardId: board.id, nodeId }).flatMap(({ id, title }) => {
    const inner = { key: `${id}|inner`, name: id === root.id ? rootName(root) : title, motif: 'order' };
    const profile = { key: `${id}|profile`, name: textForLocale(MAP_LABELS.profile, pageLocale()), motif: 'profile' };
    return id === root.id ? [inner, profile] : [inner];
  });
  return targets.filter(({ key }) => key !== place);
}

/** Moves an element of the board on show to a target. */
export function transferItem(map: MapHandle, nodeId: string, key: string): void {
  const { store, host } = map;
  const [boardId, surface] = key.split('|');
  if (!boardId) return;
  let step: Step | undefined;
  try {
    step = host().onTransfer(nodeId, boardId, surface === 'profile' ? 'profile' : 'inner');
  } catch {
    say(MAP_LABELS.error);
    return;
  }
  if (!step) return;
  store.setState({ ...closedLine, toolPanel: null });
  offerLocalUndo(map, DESIGN_LABELS.moved, {}, step);
}

/** A held search hit: something public is collected, an element of the board on show asks where to move. */
export function collectItem(map: MapHandle, { publicElement, node, board }: MapItem): void {
  if (publicElement) {
    const { title, body } = publicElement;
    collectResult(map, { title, body, element: publicElement });
    return;
  }
  if (!node || board?.id !== map.host().board.id) return;
  const hasTarget = moveTargets(map, node.id).some(({ key }) => key.endsWith('|inner'));
  if (hasTarget) openElementPanel(map, 'move', node.id);
  else say(PUBLIC_MAP_LABELS.pinned);
}

/** Opens a panel that is about one element. */
export function openElementPanel(map: MapHandle, panel: 'move' | 'interior-link', nodeId: string): void {
  map.store.setState({ panelNodeId: nodeId });
  openPanelAboveLine(map, panel);
}

/** Deletes an element of the board on show. */
export const deleteNode = ({ store, host }: MapHandle, nodeId: string): void =>
  host().onDelete(nodeId, () => store.setState({ ...closedLine, toolPanel: null }));
