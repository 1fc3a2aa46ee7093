import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';
import { ELEMENT_EDITOR_ORIGIN } from '../../content/vocabulary/element-provenance';
import type { BoardAsset, BoardDocument, BoardNode, NodeKind } from '../board/types';
import { validateBoardAsset } from '../board/validation/validate-asset';
import { type Draft, onRoot } from '../edit/edit-root';
import type { NodePatch } from '../edit/node-patch';
import { writeStandard } from '../edit/write-standard';
import { editElement } from '../element/edit-element';
import { withAsset } from '../files/board-asset';
import { elementPresentationOf } from '../records/element-presentation';
import type { ElementRef } from '../records/element-ref';
import { DEFAULT_IMAGE_CROP } from '../records/image-crop';
import { entryOf } from './editor-element';

/** The use of a file by its element: background picture, cover (`true`) or content (`false`). */
export type MediaMode = 'wallpaper' | boolean;

export const PDF_TYPE = 'application/pdf';

const isPicture = ({ mime }: BoardAsset): boolean => mime.startsWith('image/');

/** Attaches a file to an element. An equal file of its board is reused; earlier files stay on the board. */
export function attachMedia(draft: Draft, ref: ElementRef, asset: BoardAsset, mode: MediaMode): void {
  const { node, board } = entryOf(draft, ref);
  const file = soundFile(asset, 'editor-media');
  if (mode !== false && !isPicture(file)) refuse('editor-media');
  const known = Object.values(board.assets).find(({ mime, src }) => mime === file.mime && src === file.src);
  const { id, mime, src } = known ?? file;
  // Ids come from imported files: using one that is taken would replace another picture.
  if (!known && ownValue(board.assets, id)) refuse('editor-media');

  const before = ownValue(board.assets, node.assetId);
  if (!known) draft.changeBoard(board.id, (now) => withAsset(now, file));
  editElement(draft, ref, mode === false ? { assetId: id, kind: nodeKindOf(mime) } : lookWith(node, id, mode));
  const isNewFile = mode === false && before?.src !== src;
  if (isNewFile && draft.record(ref).element?.retainPdfOnUninstall) {
    writeStandard(draft, ref, { retainPdfOnUninstall: undefined });
  }
}

export const attachEditorMedia = onRoot(attachMedia);

const nodeKindOf = (mime: string): NodeKind =>
  mime.startsWith('image/') ? 'image' : mime.startsWith('video/') ? 'video' : 'file';

function lookWith(node: BoardNode, id: string, mode: 'wallpaper' | true): NodePatch {
  const look = elementPresentationOf(node);
  return {
    elementPresentation:
      mode === 'wallpaper'
        ? { ...look, wallpaperAssetId: id }
        : { ...look, cover: { assetId: id, crop: DEFAULT_IMAGE_CROP } },
  };
}

/** Converts a file to the form in which boards store it, or refuses it with the code. */
export function soundFile(asset: BoardAsset, code: string): BoardAsset {
  try {
    return validateBoardAsset(asset.id, asset, () => {});
  } catch {
    return refuse(code);
  }
}

/** Sets whether an element's PDF is kept when its package is uninstalled. */
export function keepPdf(draft: Draft, ref: ElementRef, keeps: boolean): void {
  const { node, board } = entryOf(draft, ref);
  const isOwn = draft.record(ref).element?.originSource === ELEMENT_EDITOR_ORIGIN;
  if (!isOwn || ownValue(board.assets, node.assetId)?.mime !== PDF_TYPE) refuse('pdf-retention');
  writeStandard(draft, ref, { retainPdfOnUninstall: keeps || undefined });
}

export const setPdfRetention: (root: BoardDocument, ref: ElementRef, keeps: boolean) => BoardDocument = onRoot(keepPdf);
