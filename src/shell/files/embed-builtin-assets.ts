import { readDataUrl } from '../../base/files/base64';
import { refuse } from '../../base/refuse';
import { mapBoards } from '../../model/board/all-boards/map-boards';
import { flattenBoardTree } from '../../model/board/tree';
import type { BoardAsset, BoardDocument } from '../../model/board/types';
import { validateBoardTree } from '../../model/board/validate-tree';
import { assetUrl } from '../../model/files/board-asset';
import { mapEntries } from '../../model/records/map/map-references';
import { fetchWhole } from '../server/fetch-whole';
import { resolveAssetUrl } from './assets';

const BUILTIN = 'builtin:';

/** Embeds built-in pictures into the boards that use them, for files that leave the app. */
export async function embedBuiltinAssets(root: BoardDocument): Promise<BoardDocument> {
  const used = new Set(flattenBoardTree(root).map(({ node }) => node.assetId));
  const builtin = [...used].filter((id) => id.startsWith(BUILTIN));
  if (builtin.length === 0) return root;
  const pictures = new Map(await Promise.all(builtin.map(async (id) => [id, await readBuiltin(id)] as const)));
  return validateBoardTree(mapBoards(root, (board) => withPictures(board, pictures)));
}

function withPictures(board: BoardDocument, pictures: ReadonlyMap<string, BoardAsset>): BoardDocument {
  const assets = { ...board.assets };
  const nodes = mapEntries(board.nodes, (node) => {
    const picture = pictures.get(node.assetId);
    if (!picture) return node;
    assets[picture.id] = picture;
    return { ...node, assetId: picture.id };
  });
  return nodes === board.nodes ? board : { ...board, assets, nodes };
}

async function readBuiltin(id: string): Promise<BoardAsset> {
  const mime = 'image/png';
  const { response, bytes } = await fetchWhole(resolveAssetUrl(assetUrl(id))).catch(() => refuse('media'));
  if (!response.ok) refuse('media');
  const src = await readDataUrl(new Blob([bytes]), mime);
  const name = id.slice(BUILTIN.length);
  return { id: `imported-${name}`, name: `${name}.png`, mime, src };
}
