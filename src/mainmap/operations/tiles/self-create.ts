import { localizedText, textForLocale } from '../../../base/languages';
import type { BoardNode } from '../../../model/board/types';
import { addToElement } from '../../../model/canvas/add-to-element';
import { selectElements } from '../../../model/edit/select-elements';
import { nodeOpenRole } from '../../../model/map/map-line';
import { DEFAULT_ELEMENT_PRESENTATION, type ElementPresentation } from '../../../model/records/element-presentation';
import type { ElementRef } from '../../../model/records/element-ref';
import { pageLocale } from '../../../shell/language/page-locale';
import { changeProject } from '../../../ui/change-project';
import { isPaired } from '../../camera/current-view';
import { showElement } from '../../camera/move-camera';
import { openItem } from '../../items/find-item';
import { levelItems } from '../../items/level-items';
import { MORE_TEXTS } from '../../panels/more-texts';
import type { MapHandle } from '../../state/map-handle';
import { select } from '../../state/selector';
import { focusTile } from '../places/open-line';
import { say } from '../say';
import { closedLine } from '../view-steps';
import { addMapNode } from './add-node';
import { openElementDesign } from './open-element';

const ADDED_TO_LINE = localizedText(
  'Zur Line hinzugefügt',
  'Added to the Line',
  'Ajouté à la Line',
  'أُضيف إلى الخط',
  'Line’a eklendi',
  'Añadido a la Line',
);
const ADDED = localizedText(
  'Element hinzugefügt',
  'Element added',
  'Élément ajouté',
  'أُضيف العنصر',
  'Öğe eklendi',
  'Elemento añadido',
);

interface SelfCreated {
  kind: 'note' | 'map' | 'task' | 'link';
  text: string;
  body: string;
  url: string;
}

const MOTIFS = { note: 'thought', map: 'order', task: 'task', link: 'link' } as const;

/**
 * Creates what the person has typed: inside the open element if that holds others, else on the map, where a notice
 * leads to its design. False when the project refused it; then the form has to stay.
 */
export function createFromSelfCreate(map: MapHandle, { kind, ...texts }: SelfCreated): boolean {
  const fields = { ...texts, customElement: true };
  const order = openOrder(map);
  if (order) return createInLine(map, order, kind, fields);

  const { level } = map.store.getState();
  const nodeId = addMapNode(map, kind, { ...fields, elementPresentation: presentationOf(MOTIFS[kind]) });
  if (nodeId === undefined) return false;
  if (level === 2 && !select(map, isPaired)) {
    const ref = { boardId: map.host().getBoard().id, nodeId };
    changeProject(map.host(), (root) => selectElements(root, [ref], []), { undoKey: 'join' });
  }
  map.store.setState({ ...closedLine, toolPanel: null });
  showElement(map, nodeId);
  focusTile(map, () => select(map, levelItems).find(({ node }) => node?.id === nodeId));
  say(ADDED, { label: textForLocale(MORE_TEXTS.element, pageLocale()), run: () => openElementDesign(map, nodeId) });
  return true;
}

const presentationOf = (motif: string): ElementPresentation => ({ ...DEFAULT_ELEMENT_PRESENTATION, motif });

/** The open element, if it holds others and may take one more. */
function openOrder(map: MapHandle): ElementRef | undefined {
  const { node, board } = select(map, openItem) ?? {};
  const takesMore = node && board && !node.locked && nodeOpenRole(node) === 'order';
  return takesMore ? { boardId: board.id, nodeId: node.id } : undefined;
}

function createInLine(
  map: MapHandle,
  into: ElementRef,
  kind: SelfCreated['kind'],
  fields: Partial<BoardNode>,
): boolean {
  const elementPresentation = presentationOf(kind === 'map' ? 'order' : 'thought');
  const node: Partial<BoardNode> = { ...fields, tileFormat: 'square', elementPresentation };
  if (!changeProject(map.host(), (root) => addToElement(root, into, kind, node, pageLocale()))) return false;
  map.store.setState({ toolPanel: null });
  say(ADDED_TO_LINE);
  return true;
}
