/*
 * Fills the first board of a full project with photos and hangs further boards of photos into it.
 * The images are made first, then `withTiles` builds the contents of the frames, of the board
 * itself and of the row, and portals lead to the frames. The changed tree is validated at the end.
 */
import { createNode } from '../../src/model/board/create';
import type { BoardDocument, BoardNode } from '../../src/model/board/types';
import { validateBoardTree } from '../../src/model/board/validate-tree';
import { framePortal } from '../../src/model/categories/create-order-frame';
import { fullProject } from './full-project';
import { takePhotos } from './table-photos';

const FRAMES = 6;
const TILES_IN_FRAME = 30;
const LOOSE_TILES = 20;
const CARDS = 200;

/**
 * A project of maximum size, with one board that shows 200 photos, most of them in six frames, and the order "Reihe"
 * with as many again.
 */
export async function mapWithPhotos(): Promise<BoardDocument> {
  const project = fullProject(1);
  const photos = await takePhotos();
  const [shown, ...others] = project.maps!;
  const frames = shown!.maps!.slice(0, FRAMES).map((board, at) => withTiles(board, TILES_IN_FRAME, photos[at]!));
  const loose = withTiles(shown!, LOOSE_TILES, photos[FRAMES]!);
  const row = withTiles(shown!.maps![FRAMES]!, CARDS, photos[0]!);
  // This is the cell of loose tile 0, which `slice(1)` drops below so that the node "Reihe" can
  // stand there.
  const reactiveCell = { col: -1, row: 2 };
  const rowNode = { ...createNode('note', 0, 0, { text: 'Reihe', submapId: row.id, reactiveCell }), id: 'row' };
  // Frame 0 starts at column 6, row 0, frame 1 at column 6, row 13, and frame 5 at column 18, row
  // 13.
  const portals = frames.map((frame, at) => framePortal(frame, originOf(at), 'order', '#f4eee3'));
  const map = { ...loose, nodes: [rowNode, ...loose.nodes.slice(1), ...portals], maps: [...frames, row], strokes: [] };
  return validateBoardTree({ ...project, maps: [map, ...others] });
}

/** Places the frames in columns of two. */
const originOf = (at: number) => ({ col: 6 * (1 + Math.floor(at / 2)), row: 13 * (at % 2) });

function withTiles(board: BoardDocument, count: number, src: string): BoardDocument {
  // The board must own an asset: its first one keeps its id, gets the new picture and serves all
  // tiles.
  const [asset] = Object.values(board.assets);
  const nodes = Array.from({ length: count }, (_, at): BoardNode => {
    const reactiveCell = { col: (at % 3) - 1, row: 2 + Math.floor(at / 3) };
    const id = `${board.id}-photo-${at}`;
    return { ...createNode('image', 0, 0, { text: `Foto ${at}`, assetId: asset!.id, reactiveCell }), id };
  });
  return { ...board, nodes, edges: [], strokes: [], maps: [], assets: { [asset!.id]: { ...asset!, src } } };
}
