import { textForLocale } from '../../../base/languages';
import { cutText } from '../../../base/text';
import { KIND_LABELS } from '../../../content/texts/kinds/kind-labels';
import { cellPoint } from '../../../model/board/cell-point';
import { createNode } from '../../../model/board/create';
import { addAnnotation } from '../../../model/canvas/add-annotation';
import { onRoot } from '../../../model/edit/edit-root';
import { DEFAULT_ELEMENT_PRESENTATION } from '../../../model/records/element-presentation';
import { pageLocale } from '../../../shell/language/page-locale';
import { changeProject } from '../../../ui/change-project';
import type { MapHandle } from '../../state/map-handle';
import { openCreatedNode, roomForNew } from './add-node';

/** Keeps a thought about an element of the board on show, or about the board. When it is refused, the panel stays. */
export function addThought(map: MapHandle, anchorId: string | undefined, body: string): boolean {
  const cell = roomForNew(map);
  const { x, y } = cellPoint(cell);
  const node = createNode('note', x, y, {
    text: cutText(body.split('\n', 1)[0]!, 120),
    body,
    reactiveCell: cell,
    elementPresentation: DEFAULT_ELEMENT_PRESENTATION,
  });
  const label = textForLocale(KIND_LABELS.note, pageLocale());
  const boardId = map.host().getBoard().id;
  const add = onRoot((draft) => draft.changeBoard(boardId, (board) => addAnnotation(board, node, anchorId, label)));
  if (!changeProject(map.host(), (root) => add(root))) return false;
  map.store.setState({ toolPanel: null });
  openCreatedNode(map, node.id);
  return true;
}
