import { ownValue } from '../../base/lookup';
import type { LibraryPacket } from '../../content/library/packets';
import { FOLDER_MOTIFS } from '../../content/looks/folder-motifs';
import type { MediaKind } from '../../content/texts/media-kind-labels';
import { findAtlasVolume, findLibraryPacket } from '../catalogue/library';
import { TUTORIAL_ENTRY } from '../catalogue/own-site';
import type { ElementTreeItem } from './element-tree-item';

const isData = (source: string) => source.startsWith('data:');

/** The first that fits wins. */
const MEDIA_KINDS: readonly { kind: MediaKind; type: RegExp; ending: RegExp }[] = [
  { kind: 'pdf', type: /^application\/pdf$/, ending: /\.pdf($|[?#])/i },
  { kind: 'image', type: /^image\//, ending: /\.(png|jpe?g|webp|avif|gif)($|[?#])/i },
  { kind: 'video', type: /^video\//, ending: /\.(mp4|webm|mov|m4v)($|[?#])/i },
  { kind: 'audio', type: /^audio\//, ending: /\.(mp3|ogg|wav|m4a|flac)($|[?#])/i },
];

const volumeOf = ({ sourceId }: ElementTreeItem) => (sourceId ? findAtlasVolume(sourceId) : undefined);

/** What an element is for whoever opens it. */
export function elementMediaKind(item: ElementTreeItem): MediaKind {
  const { media, url = '', kind, children, isCategory } = item;
  if (isCategory || kind === 'collection' || children.length > 0) return 'collection';
  const source = media?.src || url;
  // A data address says its type at its beginning; what follows may be megabytes.
  const ownType = isData(source) ? source.slice('data:'.length, 100) : '';
  const [type = ''] = (media?.mime || ownType).toLowerCase().split(/[;,]/);
  const address = isData(source) ? '' : source;
  const found = MEDIA_KINDS.find((row) => row.type.test(type.trim()) || row.ending.test(address));
  return found?.kind !== 'pdf' && volumeOf(item) ? 'pdf' : (found?.kind ?? kind);
}

/** The picture that the element brings itself. */
export function itemImage(item: ElementTreeItem): string | undefined {
  if (item.cover) return item.cover;
  return elementMediaKind(item) === 'image' ? item.media?.src || item.url : undefined;
}

/** The same, but a volume of the library shows its cover where there would only be a system icon. */
export function itemCover(item: ElementTreeItem): string | undefined {
  const own = itemImage(item);
  return customImageOnly(own) ?? volumeOf(item)?.cover ?? own;
}

/** Leaves out the pictures of our icon sets, the older ones too. */
export function customImageOnly(path: string | undefined): string | undefined {
  const isSystemIcon = !path || (!isData(path) && /\/plexa\/assets\/(system-v|icons-)\d+\//.test(path));
  return isSystemIcon ? undefined : path;
}

/** Two letters for a thing without a picture. */
export function titleInitials(title: string): string {
  const [first = '', second] = title.match(/[\p{L}\p{N}]+/gu) ?? [];
  const letters = second ? [...first].slice(0, 1).concat([...second].slice(0, 1)) : [...first].slice(0, 2);
  return letters.join('').toUpperCase();
}

/** The paper of an element's work table and of the folders on it: chosen by a person, else those of its packet. */
export function packageColors(
  { authorColor, sourceId = '' }: ElementTreeItem,
  folder?: ElementTreeItem,
): { mapColor: string | undefined; folderColor: string } {
  const design = findLibraryPacket(sourceId)?.design;
  return {
    mapColor: authorColor ?? design?.mapColor,
    folderColor: folder?.authorColor ?? design?.folderColor ?? '#727975',
  };
}

/** The picture behind the work table of the book series, unless a person has chosen a colour. */
export function packetWallpaper({ sourceId, authorColor }: ElementTreeItem): string | undefined {
  const isSeries = sourceId === 'bib-packet:stein-und-weg';
  return isSeries && !authorColor ? '/plexa/assets/korvo-navigation/stein-wallpaper.webp' : undefined;
}

/** A folder shows what it is called after. */
export function folderMotifForName(title: string): string {
  return ownValue(FOLDER_MOTIFS, title.trim().toLocaleLowerCase('de')) ?? 'folder';
}

/** The entries that open as a line of pictures to leaf through. */
export type ReferenceLineKind = 'tutorial' | LibraryPacket['id'];

export function referenceLineKind(sourceId: string): ReferenceLineKind | undefined {
  return sourceId === TUTORIAL_ENTRY.id ? 'tutorial' : findLibraryPacket(sourceId)?.id;
}
