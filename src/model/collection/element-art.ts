import type { Locale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { withoutArticle } from '../../base/search-text';
import { isPdfData } from '../../base/web-address';
import type { LibraryPacket } from '../../content/library/packets';
import { FOLDER_MOTIFS } from '../../content/looks/folder-motifs';
import type { MediaKind } from '../../content/texts/kinds/media-kind-labels';
import { findAtlasVolume, findLibraryPacket } from '../catalogue/library';
import { TUTORIAL_ENTRY } from '../catalogue/own-site';
import { fileTypeOf } from '../files/file-type';
import { mediumAt } from '../files/medium-at';
import type { ElementTreeItem } from './element-tree-item';

const isData = (source: string) => source.startsWith('data:');

/** The first match wins. */
const MEDIA_KINDS: readonly { kind: MediaKind; type: RegExp }[] = [
  { kind: 'pdf', type: /^application\/pdf$/ },
  { kind: 'image', type: /^image\// },
  { kind: 'video', type: /^video\// },
  { kind: 'audio', type: /^audio\// },
];

const volumeOf = ({ sourceId }: ElementTreeItem) => (sourceId ? findAtlasVolume(sourceId) : undefined);

/** The kind of an element for display. */
export function elementMediaKind(item: ElementTreeItem): MediaKind {
  const { media, url = '', kind, children, isCategory } = item;
  if (isCategory || kind === 'collection' || children.length > 0) return 'collection';
  const source = media?.src || url;
  // A data URL begins with its type; the rest may be several megabytes.
  const ownType = isData(source) ? source.slice('data:'.length, 100) : '';
  const [type = ''] = (media?.mime || ownType).toLowerCase().split(/[;,]/);
  const linked = isData(source) ? undefined : mediumAt(source);
  const found = MEDIA_KINDS.find((row) => row.type.test(type.trim()) || row.kind === linked);
  return found?.kind !== 'pdf' && volumeOf(item) ? 'pdf' : (found?.kind ?? kind);
}

/** The system icon of an element that is a file. */
export const fileIcon = ({ media }: ElementTreeItem): string | undefined => media && fileTypeOf(media.mime).icon;

/** The element's own picture. */
export function itemImage(item: ElementTreeItem): string | undefined {
  if (item.cover) return item.cover;
  return elementMediaKind(item) === 'image' ? item.media?.src || item.url : undefined;
}

/**
 * The element's own picture, or the cover of its library volume instead of a system icon. For an uploaded PDF it's the
 * file, of which tiles show the first page.
 */
export function itemCover(item: ElementTreeItem): string | undefined {
  const own = itemImage(item);
  return customImageOnly(own) ?? volumeOf(item)?.cover ?? own ?? uploadedPdf(item);
}

const uploadedPdf = ({ media, url }: ElementTreeItem): string | undefined =>
  [media?.src, url].find((source) => source !== undefined && isPdfData(source));

/** Returns nothing for pictures of our icon sets, including older ones. */
export function customImageOnly(path: string | undefined): string | undefined {
  const isSystemIcon = !path || (!isData(path) && /\/plexa\/assets\/(system-v|icons-)\d+\//.test(path));
  return isSystemIcon ? undefined : path;
}

/** Two initials for an element without a picture. In Turkish, those of "Kitaplar" are "Kİ". */
export function titleInitials(title: string, locale: Locale): string {
  // A title may consist of signs alone.
  const [first = title.trim(), second] = title.match(/[\p{L}\p{N}]+/gu)?.map(withoutArticle) ?? [];
  const letters = second ? [...first].slice(0, 1).concat([...second].slice(0, 1)) : [...first].slice(0, 2);
  return letters.join('').toLocaleUpperCase(locale);
}

/** The background picture of the book series' work table, unless the person has chosen a colour. */
export function packetWallpaper({ sourceId, authorColor }: ElementTreeItem): string | undefined {
  const isSeries = sourceId === 'bib-packet:stein-und-weg';
  return isSeries && !authorColor ? '/plexa/assets/korvo-navigation/stein-wallpaper.webp' : undefined;
}

/** The motif for a folder with this title. */
export function folderMotifForName(title: string): string {
  return ownValue(FOLDER_MOTIFS, title.trim().toLocaleLowerCase('de')) ?? 'folder';
}

/** Entries that open as a reference line. */
export type ReferenceLineKind = 'tutorial' | LibraryPacket['id'];

export function referenceLineKind(sourceId: string): ReferenceLineKind | undefined {
  return sourceId === TUTORIAL_ENTRY.id ? 'tutorial' : findLibraryPacket(sourceId)?.id;
}
