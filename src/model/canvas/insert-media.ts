import { clamp } from '../../base/clamp';
import type { Point } from '../../base/geometry';
import { refuse } from '../../base/refuse';
import { kindCardStyle } from '../../content/looks/card-palettes';
import { cellPoint } from '../board/cell-point';
import { createNode } from '../board/create';
import { withinReach } from '../board/geometry';
import { chosenItemIds, itemIdOf } from '../board/item-ids';
import { assignGridCells, nearestFreeCell } from '../board/tile-grid';
import type { BoardAsset, BoardDocument, BoardNode, GridCell, NodeKind, TileFormat } from '../board/types';
import { collectImportedRefs } from '../categories/collect-imported-refs';
import type { Draft } from '../edit/edit-root';
import { placeNode } from '../edit/placing/place-node';
import { chooseForMap } from '../edit/select-elements';
import { editElement } from '../element/edit-element';
import { withAsset } from '../files/board-asset';
import type { PreparedFile } from '../files/prepare-file';
import { fileNewElement } from '../intake/take-in-files';
import { DEFAULT_ELEMENT_PRESENTATION, elementPresentationOf } from '../records/element-presentation';
import type { ElementRef } from '../records/element-ref';
import { cellKey } from '../records/grid-cell';
import { DEFAULT_IMAGE_CROP } from '../records/image-crop';
import { patchMainmap } from '../records/map/mainmap-document';
import { DEFAULT_ORDER_DESIGNS, type OrderSurface } from '../records/map/order-design';
import { makeWayForCards } from './make-way';
import { placeBeside } from './place-beside';

/** A file that was read, with the dimensions of its picture if it has one. */
export interface ReadMedia {
  file: PreparedFile;
  size?: { w: number; h: number };
}

export interface MediaPlace {
  /** The first cell for the tiles. */
  cell?: GridCell;
  /** On the free canvas, the centre of the first card. */
  point?: Point;
  /** The person hasn't chosen the point: the cards lie beside the others. See `freePlace`. */
  flatness?: number;
  surface?: 'inner' | 'profile';
  /** Also select the elements for the board's map. */
  catalogue?: boolean;
  categoryId?: string;
}

/** Creates an element on a board for each file, in the given order, and files it as any upload. */
export function insertMedia(
  draft: Draft,
  boardId: string,
  media: readonly ReadMedia[],
  place: MediaPlace,
): ElementRef[] {
  const inSight = place.point !== undefined;
  if (inSight) makeWayForCards(draft, boardId, media.length);
  const refs = media.map((medium, index) => {
    const { file } = medium;
    const ref = placeNode(draft, (board) => mediaNode(medium, index, board, place), { boardId, inSight });
    draft.changeBoard(ref.boardId, (board) => withAsset(board, file.asset));
    fileNewElement(draft, ref, file);
    return ref;
  });
  if (place.flatness) placeBeside(draft, refs, place.flatness);
  if (place.catalogue) {
    chooseForMap(draft, refs, []);
  } else if (place.surface === 'profile') {
    const chosen = chosenItemIds(draft.tree, 'profileItems');
    // As long as nobody has chosen, the profile shows all that lies on its surface.
    if (chosen) draft.changeMainmap({ profileItems: [...chosen, ...refs.map(itemIdOf)] });
  }
  if (place.categoryId) collectImportedRefs(draft, place.categoryId, refs);
  return refs;
}

/** Sets the picture of an element's tile. */
export function setCover(draft: Draft, ref: ElementRef, asset: BoardAsset, crop = DEFAULT_IMAGE_CROP): void {
  const { node } = draft.find(ref) ?? refuse('element-reference');
  const cover = { assetId: asset.id, crop: { ...crop } };
  draft.changeBoard(ref.boardId, (board) => withAsset(board, asset));
  editElement(draft, ref, { elementPresentation: { ...elementPresentationOf(node), cover } });
}

/** Sets the background picture of a surface. */
export function setBackground(draft: Draft, boardId: string, surface: OrderSurface, asset: BoardAsset): void {
  draft.changeBoard(boardId, (before) => {
    const board = withAsset(before, asset);
    const { appearance } = board.mainmap ?? {};
    const design = {
      ...(appearance?.[surface] ?? DEFAULT_ORDER_DESIGNS[surface]),
      backgroundAssetId: asset.id,
      backgroundCrop: { ...DEFAULT_IMAGE_CROP },
    };
    return { ...board, mainmap: patchMainmap(board.mainmap, { appearance: { ...appearance, [surface]: design } }) };
  });
}

function mediaNode(
  { file: { asset }, size }: ReadMedia,
  index: number,
  board: BoardDocument,
  place: MediaPlace,
): BoardNode {
  const [, medium = 'file'] = /^(image|video|audio)\//.exec(asset.mime) ?? [];
  const kind = medium as NodeKind;
  const isPicture = kind === 'image' || kind === 'video';
  const fields: Partial<BoardNode> = {
    assetId: asset.id,
    text: asset.name,
    w: 380,
    h: isPicture ? 250 : 150,
    fill: isPicture ? 'transparent' : '#fffdf6',
    ...(size && shapeOf(size)),
  };
  if (place.point) {
    const { x, y } = withinReach({ x: place.point.x - 190 + 34 * index, y: place.point.y - 125 + 34 * index });
    return createNode(kind, x, y, fields);
  }
  const taken = new Set(assignGridCells(board.nodes).map(({ cell }) => cellKey(cell)));
  const cell = nearestFreeCell(taken, place.cell);
  const { x, y } = cellPoint(cell);
  return createNode(kind, x, y, {
    ...fields,
    ...kindCardStyle(kind),
    reactiveCell: cell,
    elementPresentation: {
      ...DEFAULT_ELEMENT_PRESENTATION,
      surface: place.surface ?? 'inner',
      crop: { ...DEFAULT_IMAGE_CROP },
      motif: kind === 'file' ? 'document' : kind,
    },
  });
}

/** A card keeps the proportions of its picture, within limits. */
function shapeOf(size: { w: number; h: number }): Partial<BoardNode> {
  const ratio = size.w / size.h;
  const w = ratio < 0.8 ? 248 : 380;
  return { w, h: clamp(w / ratio, 80, 675), tileFormat: formatOf(ratio) };
}

function formatOf(ratio: number): TileFormat {
  if (ratio < 0.8) return 'portrait';
  if (ratio > 2.3) return 'banner';
  return ratio > 1.25 ? 'wide' : 'square';
}
