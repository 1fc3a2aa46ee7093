import { ownValue } from '../../../base/lookup';
import type { BoardDocument, BoardNode } from '../types';

export type WithFile = Pick<BoardNode, 'kind' | 'assetId' | 'elementPresentation'>;

/**
 * The id of the file that an element shows. "Bild tauschen" lays another picture over a photo. That one then stands for the
 * element everywhere, and alone leaves the project with it, until it is removed again.
 */
export function shownFileId(node: WithFile, { assets }: Pick<BoardDocument, 'assets'>): string {
  const cover = node.kind === 'image' ? node.elementPresentation?.cover?.assetId : undefined;
  return cover !== undefined && ownValue(assets, cover) ? cover : node.assetId;
}
