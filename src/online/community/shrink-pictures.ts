import { readDataUrl } from '../../base/files/base64';
import { mapBoards } from '../../model/board/all-boards/map-boards';
import { listBoards } from '../../model/board/board-path';
import type { BoardAsset, BoardDocument } from '../../model/board/types';
import { readInWorker } from '../../shell/files/read-in-worker';

/** As large as the page of a post shows a picture on the sharpest screens. */
const LONGEST_SIDE = 1280;

/** A map whose pictures are no larger than its readers see them. */
export async function shrinkPictures(root: BoardDocument): Promise<BoardDocument> {
  const assets = new Set(listBoards(root).flatMap((board) => Object.values(board.assets)));
  const small = new Map<BoardAsset, BoardAsset>();
  // One after the other, since each takes much memory.
  for (const asset of assets) small.set(asset, await shrink(asset));
  return mapBoards(root, (board) => ({
    ...board,
    assets: Object.fromEntries(Object.entries(board.assets).map(([id, asset]) => [id, small.get(asset)!])),
  }));
}

async function shrink(asset: BoardAsset): Promise<BoardAsset> {
  if (!asset.mime.startsWith('image/')) return asset;
  const file = await readInWorker({ source: asset.src, longestSide: LONGEST_SIDE });
  return { ...asset, mime: file.type, src: await readDataUrl(file) };
}
