import { generateId } from '../../base/ids';
import { refuse } from '../../base/refuse';
import { createBoard, createNode } from '../board/create';
import { cellPoint, nearestFreeCell, wantedCell } from '../board/tile-grid';
import { flattenBoardTree } from '../board/tree';
import type { BoardAsset, BoardDocument, BoardNode, GridCell } from '../board/types';
import { editRoot } from '../edit/edit-root';
import { placeNode } from '../edit/place-node';
import type { CatalogueEntry } from '../public-map/catalogue-entry';
import { fullAddress, publicEntryLink } from '../public-map/entry-link';
import { flattenEntries } from '../public-map/entry-tree';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import { cellKey } from '../records/grid-cell';
import { DEFAULT_IMAGE_CROP } from '../records/image-crop';

/** Loads a picture as a data URL. It gets the path from the entry and has to resolve it. */
export type PictureFetcher = (path: string) => Promise<string>;

type Pictures = ReadonlyMap<string, string>;

/** Copies an entry of the public catalogue with all its sub-entries into a project. Existing copies are reused. */
export async function importPublicMapEntry(
  root: BoardDocument,
  entry: CatalogueEntry,
  fetchPicture: PictureFetcher,
): Promise<BoardDocument> {
  return hasCopy(root, entry) ? root : copyPublicEntry(root, entry, await fetchPictures(entry, fetchPicture));
}

const hasCopy = (root: BoardDocument, entry: CatalogueEntry): boolean => {
  const link = publicEntryLink(entry);
  return flattenBoardTree(root).some(({ node }) => node.source === link);
};

/** Loads the pictures of an entry and its sub-entries, each once. */
export async function fetchPictures(entry: CatalogueEntry, fetchPicture: PictureFetcher): Promise<Pictures> {
  const paths = new Set(flattenEntries([entry]).flatMap(({ image }) => image || []));
  return new Map(await Promise.all([...paths].map(async (path) => [path, await fetchPicture(path)] as const)));
}

/** The synchronous part of the copy, to be applied to the newest root. */
export function copyPublicEntry(root: BoardDocument, entry: CatalogueEntry, pictures: Pictures): BoardDocument {
  if (hasCopy(root, entry)) return root;
  const { node, files, board: below } = copyOf(entry, pictures);
  return editRoot(root, (draft) => {
    const { boardId } = placeNode(
      draft,
      ({ nodes }) => {
        const occupied = new Set([cellKey({ col: 0, row: 0 }), ...nodes.map((other) => cellKey(wantedCell(other)))]);
        return placedAt(node, nearestFreeCell(occupied, { col: 1, row: 0 }));
      },
      below,
    );
    draft.changeBoard(boardId, (board) => ({ ...board, assets: { ...board.assets, ...files } }));
  }).root;
}

interface Copy {
  node: BoardNode;
  files: Readonly<Record<string, BoardAsset>>;
  /** The sub-board for the sub-entries. */
  board?: BoardDocument;
}

function copyOf(entry: CatalogueEntry, pictures: Pictures): Copy {
  const { title, body, tags = [], url = '', image, children = [] } = entry;
  const file = image ? pictureFile(title, pictures.get(image)) : undefined;
  const board = children.length > 0 ? boardOf(entry, pictures) : undefined;
  const kind = board ? 'map' : file ? 'image' : url ? 'link' : 'note';
  const node = createNode(kind, 0, 0, {
    text: title,
    body,
    tags: tags.join(', '),
    source: publicEntryLink(entry),
    url: fullAddress(url),
    assetId: (!board && file?.id) || '',
    ...(board && { submapId: board.id }),
    w: 240,
    h: 240,
    fill: '#121212',
    color: '#fff3e8',
    radius: 20,
    elementPresentation: {
      ...DEFAULT_ELEMENT_PRESENTATION,
      motif: board ? 'order' : 'document',
      ...(file && { cover: { assetId: file.id, crop: { ...DEFAULT_IMAGE_CROP, fit: 'contain' } } }),
    },
  });
  return { node, files: file ? { [file.id]: file } : {}, board };
}

function boardOf({ title, children = [] }: CatalogueEntry, pictures: Pictures): BoardDocument {
  const copies = children.map((child) => copyOf(child, pictures));
  const maps = copies.flatMap(({ board }) => board ?? []);
  return {
    ...createBoard(title),
    nodes: copies.map(({ node }, index) => placedAt(node, { col: (index % 3) - 1, row: Math.floor(index / 3) + 1 })),
    assets: Object.assign({}, ...copies.map(({ files }) => files)),
    ...(maps.length > 0 && { maps }),
  };
}

const placedAt = (node: BoardNode, cell: GridCell): BoardNode => ({ ...node, ...cellPoint(cell), reactiveCell: cell });

/** Only picture types that every board accepts. */
const PICTURE = /^data:(image\/(?:webp|png|jpeg));base64,/;

function pictureFile(name: string, src = ''): BoardAsset {
  const [, mime] = PICTURE.exec(src) ?? [];
  return mime ? { id: `public-${generateId()}`, name, mime, src } : refuse('media');
}
