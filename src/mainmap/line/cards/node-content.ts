import { ownValue } from '../../../base/lookup';
import { sameJson } from '../../../base/reuse-if-equal';
import { isPdfAddress } from '../../../base/web-address';
import type { BoardDocument, BoardNode } from '../../../model/board/types';
import { recognizeStructuredBody } from '../../../model/element/text/structured-body';
import { assetUrl } from '../../../model/files/board-asset';
import { CONTAIN_CROP, DEFAULT_IMAGE_CROP, type ImageCrop } from '../../../model/records/image-crop';

/** What the card of an element shows: the first that applies. */
type NodeContent = 'animals' | 'work-pass' | 'pack' | 'pdf' | 'block' | 'video' | 'picture' | 'text';

export interface NodeLook {
  content: NodeContent;
  /** The address of the element's own file, if it has one. */
  media: string;
  /** Its cover, else what else can stand for it. */
  picture: string;
  /** The PDF that it holds or leads to. */
  pdf: string;
}

export function nodeLook(node: BoardNode, board: BoardDocument): NodeLook {
  const { kind, assetId, url } = node;
  const { cover, previewImage = '' } = node.elementPresentation ?? {};
  const media = assetUrl(assetId, board);
  const picture = (cover ? assetUrl(cover.assetId, board) : kind === 'image' ? media : '') || previewImage;
  const isPdfFile = kind === 'file' && ownValue(board.assets, assetId)?.mime === 'application/pdf';
  const pdf = isPdfFile ? media : kind === 'link' && isPdfAddress(url) ? url : '';
  return { media, picture, pdf, content: contentOf(node, { media, picture, pdf }) };
}

function contentOf(node: BoardNode, { media, picture, pdf }: Omit<NodeLook, 'content'>): NodeContent {
  const { learningPack, studio } = node.elementPresentation ?? {};
  if (learningPack) return 'animals';
  if (recognizeStructuredBody(node)?.kind === 'dopus') return 'work-pass';
  if (node.source && node.url && !isPdfAddress(node.url)) return 'text';
  if (studio) return 'pack';
  if (pdf) return 'pdf';
  if (node.operation) return 'block';
  if (node.kind === 'video' && media) return 'video';
  return picture ? 'picture' : 'text';
}

/** One reads it by scrolling, and turns to the next card only at its end. */
export const isReadingNode = ({ kind, source, url }: BoardNode): boolean =>
  source !== '' && kind !== 'file' && kind !== 'video' && !isPdfAddress(url);

/** The part of the picture that shows. Without one chosen, all of it. */
export function nodeCrop({ elementPresentation }: BoardNode): ImageCrop {
  const crop = elementPresentation?.cover?.crop ?? elementPresentation?.crop;
  // The usual crop is made for square tiles. Nobody has chosen it.
  return crop && !sameJson(crop, DEFAULT_IMAGE_CROP) ? crop : CONTAIN_CROP;
}
