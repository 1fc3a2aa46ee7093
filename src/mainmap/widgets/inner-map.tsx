/*
 * Draws the tiles of a board as buttons on a small grid around a middle cell, and tells a tap from
 * a hold. tilesOf decides the places, and the component hands cells and spans to the stylesheet as
 * custom properties. A press starts a timer; if it fires, a flag swallows the click that follows.
 * Timer and flag live in one ref that all tiles share.
 */
import { type CSSProperties, type MouseEvent, useEffect, useRef } from 'react';
import { nodeMotif } from '../../model/board/node-motif';
import { layoutReactiveGrid } from '../../model/board/tile-grid';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { shownName } from '../../model/edit/naming';
import { assetUrl } from '../../model/files/board-asset';
import { MIDDLE_CELL, ONE_CELL } from '../../model/records/grid-cell';
import { DEFAULT_IMAGE_CROP } from '../../model/records/image-crop';
import { useLocale } from '../../shell/language/locale';
import { CroppedImage } from '../../ui/crop/cropped-image';
import { PRESS_LIMITS } from '../../ui/gestures/press-limits';
import { MotifIcon } from '../../ui/icons/motif-icon';
import './small-maps.css';

interface InnerMapProps {
  value: BoardDocument;
  /** With the place of the tap on the screen. */
  onSelect(node: BoardNode, x: number, y: number): void;
  onHold?(node: BoardNode): void;
}

/** The tiles of a board in small, to be tapped and held. */
export function InnerMap({ value: board, onSelect, onHold }: InnerMapProps) {
  const hold = useRef<{ timer?: ReturnType<typeof setTimeout>; wasHeld: boolean }>({ wasHeld: false });
  const stop = () => clearTimeout(hold.current.timer);
  const { locale } = useLocale();
  // Without this, a hold begun just before the map goes away would still call onHold.
  useEffect(() => () => clearTimeout(hold.current.timer), []);

  const press = (node: BoardNode) => {
    // Reset at each press, so that a hold whose click never came does not swallow the next tap.
    hold.current.wasHeld = false;
    if (!onHold) return;
    hold.current.timer = setTimeout(() => {
      hold.current.wasHeld = true;
      onHold(node);
    }, PRESS_LIMITS.mapTile.delay);
  };
  const select = (node: BoardNode, { clientX, clientY }: MouseEvent) => {
    // The click comes after pointerup, which stops the timer but leaves the flag. Reading and
    // clearing it here also lets a click from the keyboard, which has no press before it, select
    // the tile.
    const { wasHeld } = hold.current;
    hold.current.wasHeld = false;
    if (!wasHeld) onSelect(node, clientX, clientY);
  };

  const tiles = tilesOf(board);
  const reach = tiles.map(({ cell, span }) =>
    Math.max(Math.abs(cell.col) + span.cols / 2, Math.abs(cell.row) + span.rows / 2),
  );
  // The added cell leaves half a cell free on either side. A tile of one cell at column 2 reaches
  // 2.5, so the map is 2 * 2.5 + 1 = 6 cells across; with no tiles, or with the centre alone, it
  // stays at 3.
  const across = Math.max(3, ...reach.map((cells) => 2 * cells + 1));
  return (
    <div className="vx-inner-map" data-vx-control style={{ '--across': across } as CSSProperties}>
      {tiles.map(({ node, cell, span }) => (
        <button
          key={node.id}
          type="button"
          aria-label={shownName(node, board, locale)}
          style={
            {
              '--col': cell.col,
              '--row': cell.row,
              '--cols': span.cols,
              '--rows': span.rows,
              background: node.fill,
            } as CSSProperties
          }
          onPointerDown={() => press(node)}
          onPointerMove={stop}
          onPointerUp={stop}
          onPointerCancel={stop}
          onClick={(event) => select(node, event)}
        >
          <Picture {...{ node, board }} />
          <small dir="auto">{shownName(node, board, locale)}</small>
        </button>
      ))}
    </div>
  );
}

function tilesOf(board: BoardDocument) {
  const centre = board.nodes.find(({ id }) => id === board.mainmap?.centerId);
  // The centre is kept out of the layout because it gets the middle cell below. If no node has the
  // centre's id, nothing is filtered out and every node is laid out.
  const others = layoutReactiveGrid(board.nodes.filter((node) => node !== centre));
  const middle = { cell: MIDDLE_CELL, span: ONE_CELL };
  return [...(centre ? [{ node: centre, ...middle }] : []), ...others];
}

function Picture({ node, board }: { node: BoardNode; board: BoardDocument }) {
  const { cover, crop } = node.elementPresentation ?? {};
  // A cover wins over the node's own image, and a cover without an asset falls back to the node's
  // asset. A node that is no image and has no cover shows its motif, even if it has an asset.
  const picture = cover || node.kind === 'image' ? assetUrl(cover?.assetId ?? node.assetId, board) : undefined;
  if (!picture) return <MotifIcon name={nodeMotif(node)} />;
  return <CroppedImage src={picture} crop={cover?.crop ?? crop ?? DEFAULT_IMAGE_CROP} />;
}
