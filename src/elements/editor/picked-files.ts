import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import type { Plane } from '../../content/vocabulary/planes';
import type { BoardAsset } from '../../model/board/types';
import type { Draft } from '../../model/edit/edit-root';
import { addEditorElement } from '../../model/editor/editor-element';
import { appendToLine } from '../../model/editor/editor-line';
import { attachMedia } from '../../model/editor/editor-media';
import { layWallpaper } from '../../model/editor/plane-wallpaper';
import { LARGEST_PACKAGE } from '../../model/packages/validate-package';
import type { ElementRef } from '../../model/records/element-ref';

/** What files are picked for: a package, a plane's wallpaper, the one of a work, its cover, or new blocks. */
export type FilePurpose = 'import' | 'wall' | 'workPaper' | 'cover' | 'media';

const PICTURES = 'image/png,image/jpeg,image/webp,image/avif,image/gif';

export const ACCEPTED_TYPES: Readonly<Record<FilePurpose, string>> = {
  import: '.json,application/json',
  wall: PICTURES,
  workPaper: PICTURES,
  cover: PICTURES,
  media: `application/pdf,${PICTURES},video/mp4,video/webm`,
};

/** Parses a package file as JSON, without validating it. */
export async function readPackage(file: File): Promise<unknown> {
  if (file.size > LARGEST_PACKAGE) refuse('editor-size');
  const text = await file.text();
  try {
    return JSON.parse(text);
  } catch {
    return refuse(file.name.endsWith('.korvo.json') ? 'editor-damaged' : 'editor-package');
  }
}

const LONGEST_TITLE = 120;

/** Makes a block of each file, at the end of the line. */
function addMediaBlocks(draft: Draft, work: ElementRef, assets: readonly BoardAsset[]): void {
  const blocks = assets.map((asset) => {
    const [, medium] = /^(image|video)\//.exec(asset.mime) ?? [];
    const kind = (medium as 'image' | 'video' | undefined) ?? 'document';
    const ref = addEditorElement(draft, {
      title: cutText(asset.name.trim(), LONGEST_TITLE) || kind,
      parent: work,
      isFolder: false,
      kind,
    });
    attachMedia(draft, ref, asset, false);
    return ref;
  });
  appendToLine(draft, work, ...blocks);
}

/** Adds the picked files to the work or the plane. */
export function placeAssets(
  draft: Draft,
  purpose: Exclude<FilePurpose, 'import'>,
  assets: readonly BoardAsset[],
  { work, plane }: { work: ElementRef | undefined; plane: Plane },
): void {
  const [asset] = assets;
  if (!asset) return;
  if (purpose === 'wall') layWallpaper(draft, plane, asset);
  else if (work && purpose === 'workPaper') attachMedia(draft, work, asset, 'wallpaper');
  else if (work && purpose === 'cover') attachMedia(draft, work, asset, true);
  else if (work) addMediaBlocks(draft, work, assets);
}
