import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import type { Plane } from '../../content/vocabulary/planes';
import type { Draft } from '../../model/edit/edit-root';
import { addEditorElement } from '../../model/editor/editor-element';
import { appendToLine } from '../../model/editor/editor-line';
import { attachMedia } from '../../model/editor/editor-media';
import { layWallpaper } from '../../model/editor/plane-wallpaper';
import type { PreparedFile } from '../../model/files/prepare-file';
import { fileNewElement } from '../../model/intake/take-in-files';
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
function addMediaBlocks(draft: Draft, work: ElementRef, files: readonly PreparedFile[]): void {
  const blocks = files.map((file) => {
    const { asset } = file;
    const [, medium] = /^(image|video)\//.exec(asset.mime) ?? [];
    const kind = (medium as 'image' | 'video' | undefined) ?? 'document';
    const ref = addEditorElement(draft, {
      title: cutText(asset.name.trim(), LONGEST_TITLE) || kind,
      parent: work,
      isFolder: false,
      kind,
    });
    attachMedia(draft, ref, asset, false);
    fileNewElement(draft, ref, file);
    return ref;
  });
  appendToLine(draft, work, ...blocks);
}

/** Adds the picked files to the work or the plane. */
export function placeFiles(
  draft: Draft,
  purpose: Exclude<FilePurpose, 'import'>,
  files: readonly PreparedFile[],
  { work, plane }: { work: ElementRef | undefined; plane: Plane },
): void {
  const asset = files[0]?.asset;
  if (!asset) return;
  if (purpose === 'wall') layWallpaper(draft, plane, asset);
  else if (work && purpose === 'workPaper') attachMedia(draft, work, asset, 'wallpaper');
  else if (work && purpose === 'cover') attachMedia(draft, work, asset, true);
  else if (work) addMediaBlocks(draft, work, files);
}
