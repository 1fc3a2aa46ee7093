import { generateId } from '../../base/ids';
import { refuse } from '../../base/refuse';
import { createNode } from '../board/create';
import { flattenBoardTree } from '../board/tree';
import type { BoardAsset, BoardDocument } from '../board/types';
import { editRoot } from '../edit/edit-root';
import type { CatalogueEntry } from '../public-map/catalogue-entry';
import { fullAddress, publicEntryLink } from '../public-map/entry-link';
import { flattenEntries } from '../public-map/entry-tree';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import { CONTAIN_CROP } from '../records/image-crop';
import { boardOfCopies, type EntryCopy, placeCopy } from './place-copy';

/** Loads a picture as a data URL. It gets the path from the entry and has to resolve it. */
type PictureFetcher = (path: string) => Promise<string>;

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
async function fetchPictures(entry: CatalogueEntry, fetchPicture: PictureFetcher): Promise<Pictures> {
  const paths = new Set(flattenEntries([entry]).flatMap(({ image }) => image || []));
  return new Map(await Promise.all([...paths].map(async (path) => [path, await fetchPicture(path)] as const)));
}

/** The synchronous part of the copy, to be applied to the newest root. */
function copyPublicEntry(root: BoardDocument, entry: CatalogueEntry, pictures: Pictures): BoardDocument {
  if (hasCopy(root, entry)) return root;
  return editRoot(root, (draft) => placeCopy(draft, root.id, copyOf(entry, pictures))).root;
}

function copyOf(entry: CatalogueEntry, pictures: Pictures): EntryCopy {
  const { title, body, tags = [], url = '', image, children = [] } = entry;
  const file = image ? pictureFile(title, pictures.get(image)) : undefined;
  const copies = children.map((child) => copyOf(child, pictures));
  const board = copies.length > 0 ? boardOfCopies(title, copies) : undefined;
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
      ...(file && { cover: { assetId: file.id, crop: CONTAIN_CROP } }),
    },
  });
  return { node, files: file ? { [file.id]: file } : {}, board };
}

/** Only picture types that every board accepts. */
const PICTURE = /^data:(image\/(?:webp|png|jpeg));base64,/;

function pictureFile(name: string, src = ''): BoardAsset {
  const [, mime] = PICTURE.exec(src) ?? [];
  return mime ? { id: `public-${generateId()}`, name, mime, src } : refuse('media');
}
