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
export const nodeMotif = (node: BoardNode): string => node.elementPresentation?.motif || usualMotif(node);

/** That of its kind, if nobody chooses another one. */
export function usualMotif(node: BoardNode): string {
  if (node.operation) return blockMotif(node.operation.type);
  const definition = definitionOfNode(node);
  if (definition) return ownValue(CONCEPT_MOTIFS, definition.key) ?? 'element';
  return ownValue(KIND_MOTIFS, node.kind) ?? 'thought';
}
