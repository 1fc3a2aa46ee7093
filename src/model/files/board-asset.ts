import { decodeBase64, isBase64, readDataUrl } from '../../base/files/base64';
import { generateId } from '../../base/ids';
import { ownValue } from '../../base/lookup';
import { errorCode, refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import { isPdfData } from '../../base/web-address';
import { shownFileId, type WithFile } from '../board/files/shown-file';
import type { BoardAsset, BoardDocument } from '../board/types';
import { BUILTIN_ASSET_IDS } from '../board/vocabulary';
import { BOARD_LIMITS } from '../records/limits';
import { uploadMimeType } from './uploads';

/** Converts a picked file to the form in which boards store it. */
export async function readFileAsset(file: File): Promise<BoardAsset> {
  const mime = uploadMimeType(file) || refuse('invalid');
  if (file.size === 0) refuse('file-empty');
  if (file.size > BOARD_LIMITS.file) refuse('limit');
  const src = await readDataUrl(file, mime);
  return { id: generateId(), name: cutText(file.name, 500), mime, src };
}

/**
 * Why a file couldn't be read, as a code with a message of its own: elsewhere "limit" means that a board is full, and
 * "invalid" that its data are. Browsers fail with an exception of theirs when a file was moved or lies in a cloud.
 */
export function fileRefusalCode(refusal: unknown): string {
  if (refusal instanceof DOMException) return 'file-unread';
  const code = errorCode(refusal);
  return ownValue({ limit: 'file-size', invalid: 'file-type' }, code) ?? code;
}

/** Stores a file on a board. */
export const withAsset = (board: BoardDocument, asset: BoardAsset): BoardDocument =>
  ownValue(board.assets, asset.id) === asset ? board : { ...board, assets: { ...board.assets, [asset.id]: asset } };

/** The address of a board's file, or empty. Built-in pictures have a path in the app. */
export function assetUrl(id: string, board?: BoardDocument): string {
  if ((BUILTIN_ASSET_IDS as readonly string[]).includes(id)) return `/plexa/assets/${id.slice('builtin:'.length)}.png`;
  if (id.startsWith('builtin:')) return '';
  return (board && ownValue(board.assets, id)?.src) ?? '';
}

/** The file that stands for an element in lists: a photo, or a PDF, of which small pictures show the first page. */
export function pictureFile(node: WithFile, board: BoardDocument): string {
  const file = assetUrl(shownFileId(node, board), board);
  return node.kind === 'image' || isPdfData(file) ? file : '';
}

export function decodeAssetBytes(asset: BoardAsset): Uint8Array<ArrayBuffer> {
  return readBytes(asset) ?? refuse('element-asset-data');
}

export function assetBlob(asset: BoardAsset): Blob {
  return new Blob([readBytes(asset) ?? refuse('media')], { type: asset.mime });
}

function readBytes({ mime, src }: BoardAsset): Uint8Array<ArrayBuffer> | undefined {
  const head = `data:${mime};base64,`;
  if (!src.startsWith(head) || !isBase64(src, head.length, true)) return undefined;
  try {
    return decodeBase64(src.slice(head.length));
  } catch {
    return undefined;
  }
}
