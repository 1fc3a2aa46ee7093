import { plainText } from '../../src/base/checks';
import { localDateOf } from '../../src/base/dates';
import { generateId } from '../../src/base/ids';
import { cutText } from '../../src/base/text';
import { SITE_ORIGIN } from '../../src/content/settings';
import { cleanBoardForSharing, filesNamedFor } from '../../src/model/board/clean-board';
import { mapBoards } from '../../src/model/board/map-boards';
import type { BoardAsset, BoardDocument } from '../../src/model/board/types';
import { type AtlasEntry, validateAtlasEntry } from '../../src/model/catalogue/atlas-entry';
import { cleanLabel, elementDisplayName } from '../../src/model/edit/naming';
import { shownElements } from '../../src/model/lines/shown-elements';
import type { Run } from './database/statements';
import { publishable, shownTypeOf } from './media/publishable';

/** A published map, with its pictures as files of their own. */
interface Post {
  id: string;
  entry: AtlasEntry;
  map: BoardDocument;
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
  const cover = shownElements(map).find(({ picture }) => picture)?.picture;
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
  return { id, entry, map, pictures };
}

export function insertPost(run: Run, author: string, { id, entry, map, pictures }: Post): void {
  const [entryText, mapText] = [JSON.stringify(entry), JSON.stringify(map)];
  run('INSERT INTO post (id, author, entry, map) VALUES (?, ?, ?, ?)', id, author, entryText, mapText);
  for (const picture of pictures) {
    const { type, content } = picture;
    run('INSERT INTO media (id, post, type, content) VALUES (?, ?, ?, ?)', picture.id, id, type, content);
  }
}

/** Replaces the data of pictures by their addresses, and drops all other files: the page of a post only shows pictures. */
function separatePictures(root: BoardDocument): Pick<Post, 'map' | 'pictures'> {
  const pictures: Picture[] = [];
  const separate = (asset: BoardAsset): BoardAsset[] => {
    const file = Buffer.from(asset.src.slice(asset.src.indexOf(',') + 1), 'base64');
    const type = shownTypeOf(file);
    if (!type) return [];
    const id = generateId();
    pictures.push({ id, type, content: publishable(file) });
    return [{ ...asset, mime: type, src: `/api/media/${id}` }];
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
