import type { CSSProperties } from 'react';
import { readableTextColor } from '../../base/colours';
import type { Locale } from '../../base/languages';
import { translatedTitle } from '../../model/board/shown-title';
import type { BoardDocument, BoardNode, GridCell } from '../../model/board/types';
import { portalNodeOfPath } from '../../model/edit/naming';
import { assetUrl } from '../../model/files/board-asset';
import type { CellBounds } from '../../model/map/map-grid';
import { listOrderFrames } from '../../model/map/order-frames';
import { MIDDLE_CELL } from '../../model/records/grid-cell';
import type { OrderDesign } from '../../model/records/map/order-design';
import { pageLocale } from '../../shell/language/page-locale';
import { isOnHomePages } from '../camera/current-view';
import { rootFrameTitle } from '../camera/map-pages';
import { levelItems } from '../items/level-items';
import type { MapItem } from '../items/map-item';
import { HOME_ITEM_ID } from '../items/system-items';
import { derived } from '../state/selector';

/** A frame on the order plane, around the tiles of one board. */
export interface MapFrame extends CellBounds {
  /** The board whose tiles lie in it. */
  id: string;
  /** What the frame and all that belongs to it is marked with: the element that opens it, or this for the outermost. */
  owner: string;
  title: string;
  origin: GridCell;
  /** Missing for the frame of the board on show. */
  portal?: BoardNode;
  /** As the person chose it; else the frame takes its portal's colour. */
  background?: string;
  picture: string;
}

export const ROOT_FRAME = '@root-frame';
const FRAME_PICTURE = '/plexa/assets/frame-symbols-v1/elemente.webp';

/** How far a frame reaches beyond its origin and its tiles, in cells. */
const REACH = { up: 1.1, down: 0.8, rootAcross: 0.45, rootOrigin: 0.425, across: 0.55, origin: 0.875 };

/** The frame of the board on show, then those of the orders on it. Only the order plane has frames. */
export const mapFrames = derived(
  (state, host) => [
    state.level === 0 && state.folderPath.length === 0 && !isOnHomePages(state, host),
    levelItems(state, host),
    host.board,
    host.trail,
    rootFrameTitle(state, host),
    !!host.practice,
    pageLocale(),
  ],
  (
    hasFrames: boolean,
    items: readonly MapItem[],
    board: BoardDocument,
    trail: readonly BoardDocument[],
    title: string,
    practice: boolean,
    locale: Locale,
  ): readonly MapFrame[] => {
    if (!hasFrames) return [];
    const orders = practice ? [] : listOrderFrames(board);
    return [
      rootFrame(board, trail, title, items),
      ...orders.map(({ id, title: name, portal, board: inner, origin }): MapFrame => {
        const { origin: reach, across, up, down } = REACH;
        const { left, right, top, bottom } = coveredCells(
          items.filter(({ frameId }) => frameId === id),
          origin,
        );
        return {
          id,
          owner: portal.id,
          title: translatedTitle(name, locale),
          origin,
          portal,
          background: inner.mainmap?.spatial?.background ?? portal.fill,
          picture: pictureOf(portal, board) ?? FRAME_PICTURE,
          left: Math.min(origin.col - reach, left - across),
          right: Math.max(origin.col + reach, right + across),
          top: top - up,
          bottom: bottom + down,
        };
      }),
    ];
  },
);

/**
 * What is written on a frame has to be readable there, whatever the ground of the map. The outermost frame has the
 * colour of the tiles unless the person chose another, and the frames on it let it show through.
 */
export function frameInk(
  [root, ...inner]: readonly MapFrame[],
  id: string,
  { foreground, tileFill }: Pick<OrderDesign, 'foreground' | 'tileFill'>,
): CSSProperties {
  if (!root) return {};
  const own = inner.find((frame) => frame.id === id)?.background;
  const ink = readableTextColor(own ?? root.background ?? tileFill, foreground);
  return { '--ink': ink, color: ink } as CSSProperties;
}

function rootFrame(
  board: BoardDocument,
  trail: readonly BoardDocument[],
  title: string,
  items: readonly MapItem[],
): MapFrame {
  const { origin = MIDDLE_CELL, background } = board.mainmap?.spatial ?? {};
  const portal = portalNodeOfPath(
    trail[0]!,
    trail.slice(1).map(({ id }) => id),
  );
  const { left, right, top, bottom } = coveredCells(
    items.filter(({ frameId, id }) => !frameId && id !== HOME_ITEM_ID),
    origin,
  );
  const { rootOrigin, rootAcross, up, down } = REACH;
  const picture = portal && pictureOf(portal, trail.at(-2)!);
  return {
    id: board.id,
    owner: ROOT_FRAME,
    title,
    origin,
    background,
    picture: picture ?? (trail.length === 1 ? '/plexa/assets/frame-symbols-v1/me.webp' : FRAME_PICTURE),
    left: Math.min(origin.col - rootOrigin, left) - rootAcross,
    right: Math.max(origin.col + rootOrigin, right) + rootAcross,
    top: top - up,
    bottom: bottom + down,
  };
}

/** From the first to the last cell that tiles cover, the origin included. */
function coveredCells(items: readonly MapItem[], { col, row }: GridCell): CellBounds {
  const bounds = { left: col, right: col, top: row, bottom: row };
  for (const { slot, span } of items) {
    if (!slot || !span) continue;
    bounds.left = Math.min(bounds.left, slot.col);
    bounds.right = Math.max(bounds.right, slot.col + span.cols - 1);
    bounds.top = Math.min(bounds.top, slot.row);
    bounds.bottom = Math.max(bounds.bottom, slot.row + span.rows - 1);
  }
  return bounds;
}

function pictureOf({ elementPresentation }: BoardNode, board: BoardDocument): string | undefined {
  const { cover, previewImage } = elementPresentation ?? {};
  return assetUrl(cover?.assetId ?? '', board) || previewImage || undefined;
}
