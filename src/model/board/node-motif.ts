import { ownValue } from '../../base/lookup';
import { blockMotif, CONCEPT_MOTIFS } from '../../content/looks/motif-names';
import { definitionOfNode } from '../graph/function-definitions';
import type { BoardNode } from './types';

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

/** The drawing on the tile of an element without a picture. */
export function nodeMotif(node: BoardNode): string {
  const chosen = node.elementPresentation?.motif;
  if (chosen) return chosen;
  if (node.operation) return blockMotif(node.operation.type);
  const definition = definitionOfNode(node);
  if (definition) return ownValue(CONCEPT_MOTIFS, definition.key) ?? 'element';
  return ownValue(KIND_MOTIFS, node.kind) ?? 'thought';
}
