import { ownValue } from '../../base/lookup';
import type { BoardTreeEntry } from '../board/tree';
import type { BoardAsset } from '../board/types';
import type { FunctionalRecord } from '../records/functional-record';

/**
 * The file that the person has added as this element, in whatever part of the app. Files from a catalogue aren't
 * theirs, and a picture that only shows what an element looks like is no file of its own.
 */
export function uploadedFile(
  { node, board }: Pick<BoardTreeEntry, 'node' | 'board'>,
  { element }: FunctionalRecord,
): BoardAsset | undefined {
  if (!node.assetId || node.source || element?.importId || element?.sourceRef) return undefined;
  const isOnlyPicture = node.elementPresentation?.cover?.assetId === node.assetId;
  return isOnlyPicture ? undefined : ownValue(board.assets, node.assetId);
}
