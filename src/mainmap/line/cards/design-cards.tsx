/*
 * Connects the design surfaces with the map. The menu leads either to picking an element, to the
 * public page or to another system line; the two other cards feed ElementDesignSurface and
 * OrderDesignSurface with the board, the undo state and callbacks. Which element is being designed
 * is held in `panelNodeId` in the map's state, so the card follows it when it changes. The
 * surfaces change nothing themselves here: their callbacks go to the host or to the map's
 * operations.
 */
import { DESIGN_LABELS } from '../../../content/texts/design-labels';
import { PUBLIC_MAP_LABELS } from '../../../content/texts/map-labels';
import { nodesById } from '../../../model/board/board-path';
import { resizeNodeSpan } from '../../../model/board/tile-grid';
import { useLocale } from '../../../shell/language/locale';
import { ElementDesignSurface, OrderDesignSurface } from '../../../ui/design';
import { MotifActionButton } from '../../../ui/icons/motif-icon';
import { appearanceOf } from '../../camera/map-metrics';
import { closeLine, openSystemLine } from '../../operations/places/open-line';
import { createBlockNode } from '../../operations/tiles/add-node';
import { arrangeTiles } from '../../operations/tiles/arrange-tiles';
import { openCreateForm } from '../../operations/tiles/line-create';
import { enterInteriorLink, openInteriorLink, setNodeCrop } from '../../operations/tiles/open-element';
import { applyOrderDesign, openToolbox, requestImage } from '../../operations/tiles/order-design';
import { renameItem } from '../../operations/tiles/patch-item';
import { useMap, useMapState } from '../../state/map-context';

/** What can be designed: one element, the order on show, the public page. */
export function DesignMenuCard() {
  const map = useMap();
  const { p } = useLocale();
  const pick = () => {
    // The line is closed before picking is switched on, so nothing that closing writes to the
    // state can overwrite `designPicking`.
    closeLine(map);
    map.store.setState({ designPicking: true });
  };
  return (
    <div className="k-card vx-design-menu" data-vx-control>
      <h2 className="k-h4 vx-mm-card-title">{p(DESIGN_LABELS.design)}</h2>
      <div className="vx-action-row">
        <MotifActionButton name={p(DESIGN_LABELS.element)} motif="element" onClick={pick} />
        <MotifActionButton
          name={p(PUBLIC_MAP_LABELS.page)}
          motif="elements"
          onClick={() => map.host().onPublicDesign()}
        />
        <MotifActionButton
          name={p(PUBLIC_MAP_LABELS.share)}
          motif="share"
          onClick={() => openSystemLine(map, '@public-map')}
        />
        <MotifActionButton
          name={p(DESIGN_LABELS.order)}
          motif="order"
          onClick={() => openSystemLine(map, '@order-design')}
        />
      </div>
    </div>
  );
}

/** How the chosen element looks. */
export function ElementDesignCard() {
  const map = useMap();
  const host = useMapState((_state, props) => props);
  const nodeId = useMapState(({ panelNodeId }) => panelNodeId);
  const { tileScale } = useMapState(appearanceOf);
  const { board, trail, canUndo, canRedo, onUndo, onRedo } = host;
  // Without a chosen id, or with one that is not on this board, `node` is undefined. The surface
  // is still drawn, and the callbacks that need an element check for it.
  const node = nodesById(board.nodes).get(nodeId ?? '');
  // Returns no handler at all if there is no element, in place of one that does nothing. The
  // surface can thus tell that moving or opening an inner map is not on offer.
  const withId = (act: (id: string) => void) => (node ? () => act(node.id) : undefined);
  // The key gives each element a fresh surface, so settings in progress do not pass to the next
  // one. A new size is worked out from `getBoard()`, not from the drawn board, so that it builds
  // on the newest state.
  return (
    <ElementDesignSurface
      key={nodeId}
      root={host.rootBoard}
      {...{ board, node, tileScale, canUndo, canRedo, onUndo, onRedo }}
      flexible={trail.length > 1}
      onPatch={(changes) => node && host.onPatch(node.id, changes)}
      onSelect={(id) => map.store.setState({ panelNodeId: id })}
      onName={(name) => node && renameItem(map, node, name)}
      onSize={(span) => node && host.onChange(resizeNodeSpan(host.getBoard(), node.id, span))}
      onCrop={(crop, span) => node && setNodeCrop(map, node.id, crop, span)}
      onImage={(kind, id) => requestImage(map, { kind, nodeId: id })}
      onMove={withId((id) => openSystemLine(map, '@move', { panelNodeId: id }))}
      onCreate={() => openCreateForm(map)}
      onInteriorMap={withId((id) => enterInteriorLink(map, id))}
      onInteriorLink={withId((id) => openInteriorLink(map, id))}
    />
  );
}

/** How the order on show looks. */
export function OrderDesignCard() {
  const map = useMap();
  const host = useMapState((_state, props) => props);
  // Level 0 designs the `inner` view and every other level the `elements` view. The same value
  // picks the usual design, and is passed on when a design or a background is applied.
  const view = useMapState(({ level }) => (level === 0 ? 'inner' : 'elements'));
  const usual = useMapState(({ usualDesigns }) => usualDesigns[view]);
  // The width divided by the height less 48, where the height counts as at least 1. A viewport of
  // 800 by 448 gives 800 / 400 = 2; with a height of 48 or less the divisor is 1, so it is never
  // zero or negative.
  const aspect = useMapState(({ viewport }) => viewport.w / Math.max(1, viewport.h - 48));
  const { board, canUndo, canRedo, onUndo, onRedo } = host;
  // The key joins board and view, so a change of either starts a fresh surface. The board's id
  // alone would keep the old surface when only the level changes.
  return (
    <OrderDesignSurface
      key={`${board.id} ${view}`}
      {...{ board, view, aspect, usual, canUndo, canRedo, onUndo, onRedo }}
      onApply={(design) => applyOrderDesign(map, board.id, view, design)}
      onImage={() => requestImage(map, { kind: 'background', view })}
      onLayout={(layout) => arrangeTiles(map, layout)}
      onTool={(type) => createBlockNode(map, type, 'tool')}
      onBuilder={() => openToolbox(map)}
    />
  );
}
