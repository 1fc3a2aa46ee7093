import { plainText } from '../../src/base/checks';
import { localDateOf } from '../../src/base/dates';
import { generateId } from '../../src/base/ids';
import { cutText } from '../../src/base/text';
import { SITE_ORIGIN } from '../../src/content/settings';
import { cleanBoardForSharing, filesNamedFor } from '../../src/model/board/all-boards/clean-board';
import { mapBoards } from '../../src/model/board/all-boards/map-boards';
import type { BoardAsset, BoardDocument } from '../../src/model/board/types';
import { type AtlasEntry, validateAtlasEntry } from '../../src/model/catalogue/atlas-entry';
import { cleanLabel, elementDisplayName } from '../../src/model/edit/naming';
import { type ShownElement, shownElements } from '../../src/model/lines/shown-elements';
import type { Run } from './database/statements';
import { publishable, shownTypeOf } from './media/publishable';

/** What the page of a published map shows, with its pictures as files of their own. */
interface Post {
  id: string;
  entry: AtlasEntry;
  elements: readonly ShownElement[];
  pictures: readonly Picture[];
}

interface Picture {
  id: string;
  type: string;
  content: Uint8Array;
}

const LONGEST_BODY = 20_000;

/** Reads a map from somebody's browser. Throws what the model's validators throw. */
export function buildPost(title: string, language: string, given: BoardDocument, authorName: string): Post {
  const id = generateId();
  const { map, pictures } = separatePictures(cleanBoardForSharing(given));
  const elements = shownElements(map);
  const shown = picturesOf(elements);
  const cover = elements.find(({ picture }) => picture)?.picture;
  const address = `${SITE_ORIGIN}/p/${id}`;
  const entry = validateAtlasEntry({
    id: `post:${id}`,
    title: cleanLabel(title),
    body: describe(map),
    url: address,
    sourceURI: address,
    source: authorName,
    visibility: 'public',
    category: 'social',
    kind: 'article',
    language,
    date: localDateOf(Date.now()),
    ...(cover && { image: SITE_ORIGIN + cover }),
  });
  return { id, entry, elements, pictures: pictures.filter((picture) => shown.has(addressOf(picture))) };
}

export function insertPost(run: Run, author: string, { id, entry, elements, pictures }: Post): void {
  const [entryText, elementsText] = [JSON.stringify(entry), JSON.stringify(elements)];
  run('INSERT INTO post (id, author, entry, map) VALUES (?, ?, ?, ?)', id, author, entryText, elementsText);
  for (const picture of pictures) {
    const { type, content } = picture;
    run('INSERT INTO media (id, post, type, content) VALUES (?, ?, ?, ?)', picture.id, id, type, content);
  }
}

const addressOf = ({ id }: Pick<Picture, 'id'>): string => `/api/media/${id}`;

const picturesOf = (elements: readonly ShownElement[]): ReadonlySet<string> =>
  new Set(elements.flatMap(({ picture, contents }) => [picture, ...picturesOf(contents)]));

/** Replaces the data of pictures by their addresses, and drops all other files: the page of a post only shows pictures. */
function separatePictures(root: BoardDocument): { map: BoardDocument; pictures: readonly Picture[] } {
  const pictures: Picture[] = [];
  const separate = (asset: BoardAsset): BoardAsset[] => {
    const file = Buffer.from(asset.src.slice(asset.src.indexOf(',') + 1), 'base64');
    const type = shownTypeOf(file);
    if (!type) return [];
    const id = generateId();
    pictures.push({ id, type, content: publishable(file) });
    return [{ ...asset, mime: type, src: addressOf({ id }) }];
  };
  const map = mapBoards(root, (board) => {
    return { ...board, assets: filesNamedFor(board.nodes, Object.values(board.assets).flatMap(separate)) };
  });
  return { map, pictures };
}

function describe(map: BoardDocument): string {
  const names = map.nodes.map((node) => cleanLabel(elementDisplayName(node, map))).filter(Boolean);
  const text = cutText(names.join(' · '), LONGEST_BODY);
  return plainText(LONGEST_BODY)(text) ? text : '';
}
