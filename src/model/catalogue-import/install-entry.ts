import { generateId } from '../../base/ids';
import { refuse } from '../../base/refuse';
import { cutText, joinTags } from '../../base/text';
import { isPdfAddress, sanitizePublicUrl } from '../../base/web-address';
import { SITE_ORIGIN } from '../../content/settings';
import { boardPath, countBoards, countNodes } from '../board/board-path';
import { createNode } from '../board/create';
import { flattenBoardTree } from '../board/tree';
import type { BoardAsset, BoardDocument, BoardNode } from '../board/types';
import type { Draft } from '../edit/edit-root';
import { entryRef } from '../edit/element-index';
import type { CatalogueEntry } from '../public-map/catalogue-entry';
import { fullAddress, publicEntryLink } from '../public-map/entry-link';
import { entryImage } from '../public-map/entry-tree';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import type { ElementRef } from '../records/element-ref';
import { CONTAIN_CROP } from '../records/image-crop';
import { BOARD_LIMITS, BOARD_TREE_LIMITS, LONGEST_BODY } from '../records/limits';
import { boardOfCopies, type EntryCopy, placeCopy } from './place-copy';

// A public entry becomes an element that works without the network: its pictures, PDFs and films are stored with it.
// `listEntryMedia` says what has to be loaded, `installEntry` writes it into the newest project.

export interface EntryMedia {
  /** The complete address. */
  address: string;
  kind: 'image' | 'pdf' | 'video';
  /** The entry goes on without it. */
  isOptional?: boolean;
}

/** Loaded files by address. Those that couldn't be loaded are missing. */
export type LoadedMedia = ReadonlyMap<string, Pick<BoardAsset, 'mime' | 'src'>>;

/** Fails with "element-media-url" unless an address can be loaded safely. Paths belong to our site. */
export function requireHttpsMediaUrl(address: string): string {
  const url = sanitizePublicUrl(address, SITE_ORIGIN);
  return url.startsWith('https://') ? url : refuse('element-media-url');
}

const isFilmAddress = (address: string): boolean => /\.(mp4|webm|ogg)($|[?#])/i.test(address);

/** The file to which an entry leads, if it is one that can be stored. */
function fileOf({ url = '' }: CatalogueEntry): EntryMedia | undefined {
  const kind = isPdfAddress(url) ? 'pdf' : isFilmAddress(url) ? 'video' : undefined;
  return kind && { address: requireHttpsMediaUrl(url), kind };
}

/**
 * The files of an entry and all below it, each address once. Refuses before anything is loaded: with
 * "element-pack-limit" what the project couldn't hold, with "element-media-url" unsafe addresses.
 */
export function listEntryMedia(root: BoardDocument, entry: CatalogueEntry, boardId = root.id): EntryMedia[] {
  const depth = boardPath(root, boardId)?.length ?? 0;
  const seen = new Set<CatalogueEntry>();
  const media = new Map<string, EntryMedia>();
  let maps = countBoards(root);
  const visit = (current: CatalogueEntry, level: number) => {
    const { image, cover, url, extracted, children = [] } = current;
    const isTooMuch = seen.has(current) || level > BOARD_TREE_LIMITS.depth || children.length > BOARD_LIMITS.nodes;
    seen.add(current);
    if (children.length > 0) maps += 1;
    const isFull = countNodes(root) + seen.size > BOARD_TREE_LIMITS.nodes || maps > BOARD_TREE_LIMITS.maps;
    if (isTooMuch || isFull) refuse('element-pack-limit');
    for (const address of [image, cover, url]) if (address) requireHttpsMediaUrl(address);
    const picture = entryImage(current);
    const wanted = [
      picture && ({ address: requireHttpsMediaUrl(picture), kind: 'image', isOptional: extracted } as const),
      fileOf(current),
    ];
    for (const file of wanted) {
      if (!file) continue;
      const known = media.get(file.address);
      if (known && known.kind !== file.kind) refuse('element-media-type');
      // One entry that needs it is enough.
      if (!known || known.isOptional) media.set(file.address, file);
    }
    for (const child of children) visit(child, level + 1);
  };
  visit(entry, depth);
  return [...media.values()];
}

/** The element of an entry that was installed on a board before, or without one anywhere in the project. */
export function findInstalled(root: BoardDocument, entry: CatalogueEntry, boardId?: string): ElementRef | undefined {
  const source = sourceOf(entry);
  const found = flattenBoardTree(root).find(
    ({ node, board }) => node.source === source && (boardId === undefined || board.id === boardId),
  );
  return found && entryRef(found);
}

/** Puts an entry onto a board, with a board of its own for what lies in it. One that is there already stays. */
export function installEntry(draft: Draft, entry: CatalogueEntry, media: LoadedMedia, boardId?: string): ElementRef {
  return (
    findInstalled(draft.tree, entry, boardId) ??
    placeCopy(draft, boardId ?? draft.tree.id, copyOf(entry, media, storeFor(media)))
  );
}

const LONGEST_SOURCE = 500;

/** What the elements of an entry have as their source. */
export function sourceOf(entry: CatalogueEntry): string {
  const link = publicEntryLink(entry);
  return link.length > LONGEST_SOURCE ? new URL(link).origin : link;
}

/** Makes the files of one board, each address once. */
function storeFor(media: LoadedMedia) {
  const stored = new Map<string, BoardAsset>();
  return (title: string, address: string | undefined): BoardAsset | undefined => {
    const file = address === undefined ? undefined : media.get(address);
    if (!file) return undefined;
    const known = stored.get(address!) ?? { id: `installed-${generateId()}`, name: cutText(title, 500), ...file };
    stored.set(address!, known);
    return known;
  };
}

function copyOf(
  entry: CatalogueEntry,
  media: LoadedMedia,
  store: ReturnType<typeof storeFor>,
  isPart = false,
): EntryCopy {
  const { title, line = [], children = [] } = entry;
  const picture = entryImage(entry);
  const cover = store(title, picture && requireHttpsMediaUrl(picture));
  const file = store(title, fileOf(entry)?.address);
  const below = storeFor(media);
  const copies = new Map(children.map((child) => [child.id, copyOf(child, media, below, true)]));
  const board = copies.size > 0 ? boardOfCopies(cutText(title, 120), [...copies.values()]) : undefined;
  const lineOrder = [...new Set(line)].flatMap((id) => copies.get(id)?.node.id ?? []);
  const files = [cover, file].flatMap((asset) => (asset ? [[asset.id, asset] as const] : []));
  return { node: nodeOf(entry, { cover, file, board, lineOrder, isPart }), files: Object.fromEntries(files), board };
}

interface EntryParts extends Pick<EntryCopy, 'board'> {
  cover: BoardAsset | undefined;
  file: BoardAsset | undefined;
  lineOrder: readonly string[];
  /** It came with another entry. Only what the person has chosen is listed among their elements. */
  isPart: boolean;
}

function nodeOf(entry: CatalogueEntry, { cover, file, board, lineOrder, isPart }: EntryParts): BoardNode {
  const { title, body, tags = [], url = '', logo } = entry;
  const preview = cover ? undefined : (entryImage(entry) ?? logo);
  const fileKind = file && (file.mime === 'application/pdf' ? 'file' : 'video');
  const kind = board ? 'map' : (fileKind ?? (cover ? 'image' : url ? 'link' : 'note'));
  return createNode(kind, 0, 0, {
    text: cutText(title, 120),
    body: cutText(body, LONGEST_BODY),
    tags: joinTags(tags),
    source: sourceOf(entry),
    url: fullAddress(url),
    assetId: (!board && (file ?? cover)?.id) || '',
    ...(board && { submapId: board.id }),
    w: 240,
    h: 240,
    tileFormat: 'square',
    fill: '#fffaf3',
    color: '#173d30',
    radius: 20,
    customElement: !isPart,
    elementPresentation: {
      ...DEFAULT_ELEMENT_PRESENTATION,
      motif: board ? 'order' : 'document',
      ...(preview && { previewImage: fullAddress(preview) }),
      ...(cover && { cover: { assetId: cover.id, crop: CONTAIN_CROP } }),
      ...(lineOrder.length > 0 && { lineOrder }),
    },
  });
}
