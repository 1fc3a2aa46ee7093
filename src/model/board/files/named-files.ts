import { ownValue } from '../../../base/lookup';
import { cutText } from '../../../base/text';
import { UPLOAD_TYPE_BY_EXTENSION } from '../../../content/files/uploads';
import type { BoardAsset } from '../types';

const LONGEST_NAME = 500;

/**
 * Names files that leave the project after the elements that show them, given as pairs of an element's title and the
 * ids of its files. The person sees and changes only titles, so former names could tell others what was renamed.
 */
export function namedFiles<Asset extends Pick<BoardAsset, 'id' | 'name'>>(
  assets: readonly Asset[],
  elements: readonly (readonly [title: string, files: readonly unknown[]])[],
): Asset[] {
  const titles = new Map(elements.flatMap(([title, files]) => files.map((id) => [id, title] as const)).reverse());
  return assets.map((asset) => ({ ...asset, name: nameFor(titles.get(asset.id) ?? '', asset.name) }));
}

/** The title of an element with the extension of its file. */
export function nameFor(title: string, former: string): string {
  const extension = extensionOf(former);
  if (extension.toLowerCase() === extensionOf(title).toLowerCase()) return title;
  return cutText(title, LONGEST_NAME - extension.length) + extension;
}

/** How the person saves a file. Without a title it is called as it was when it came. */
export const savedName = (title: string, former: string): string => nameFor(title.trim() || former, former);

/** Only known ones: what follows the last dot of a name may be a part of it. */
function extensionOf(name: string): string {
  const [dotted = '', extension = ''] = /\.([a-z\d]+)$/i.exec(name) ?? [];
  return ownValue(UPLOAD_TYPE_BY_EXTENSION, extension.toLowerCase()) ? dotted : '';
}
