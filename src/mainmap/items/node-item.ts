import { ownValue } from '../../base/lookup';
import { blockMotif, CONCEPT_MOTIFS } from '../../content/looks/motif-names';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { elementDisplayName } from '../../model/edit/naming';
import { definitionOfNode } from '../../model/graph/function-definitions';
import { elementRefId } from '../../model/records/element-ref';
import type { MapItem } from './map-item';

const KIND_MOTIFS: Readonly<Record<string, string>> = {
  task: 'task',
  image: 'image',
  video: 'video',
  audio: 'audio',
  file: 'document',
  link: 'link',
  map: 'order',
  list: 'note',
  table: 'structure',
  code: 'calculate',
};

export function nodeMotif(node: BoardNode): string {
  const chosen = node.elementPresentation?.motif;
  if (chosen) return chosen;
  if (node.operation) return blockMotif(node.operation.type);
  const definition = definitionOfNode(node);
  if (definition) return ownValue(CONCEPT_MOTIFS, definition.key) ?? 'element';
  return ownValue(KIND_MOTIFS, node.kind) ?? 'thought';
}

/** Older example projects hold an element for a learning pack that is a tile of its own by now. */
export const isExampleLearningNode = ({ source, text, body }: BoardNode, boardId: string): boolean =>
  boardId.startsWith('korvo-example-') &&
  source === 'korvo-system:@learning-animals' &&
  text === 'Tierwelt' &&
  body === 'Korvo Ruv kennenlernen und ausprobieren.';

/** The centre of older projects was called after the world of ideas; today it is the person. */
const OLD_CENTRES: readonly string[] = ['Meine Ideenwelt', 'My world of ideas', 'Meine Welt'];

const titleOf = (node: BoardNode, board: BoardDocument): string => {
  const name = elementDisplayName(node, board);
  return node.id === board.mainmap?.centerId && OLD_CENTRES.includes(name) ? 'Me' : name;
};

/** An element as a tile. On its own board its id is that of the node, elsewhere that of a reference. */
export function nodeItem(node: BoardNode, board: BoardDocument, shownBoardId: string = board.id): MapItem {
  const isHere = board.id === shownBoardId;
  const id = isHere ? node.id : elementRefId({ boardId: board.id, nodeId: node.id });
  return { id, sourceId: node.id, title: titleOf(node, board), motif: nodeMotif(node), node, board };
}
