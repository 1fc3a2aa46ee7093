import { type CSSProperties, memo, useEffect, useRef, useState } from 'react';
import { isDarkPaper } from '../../base/colours';
import { fillText } from '../../base/text';
import { BOARD_BACKGROUNDS } from '../../content/looks/card-palettes';
import { DESIGN_LABELS as D } from '../../content/texts/design-labels';
import { STUDIO_LABELS as S } from '../../content/texts/studio-labels';
import { WORDS } from '../../content/texts/words';
import type { Arrangement } from '../../model/board/arrange-nodes';
import { nodesById } from '../../model/board/board-path';
import { shownTitle } from '../../model/board/shown-title';
import type { BoardBackground, BoardNode } from '../../model/board/types';
import { isStorageFrame, ordersOn } from '../../model/edit/storage-boards';
import { useLocale } from '../../shell/language/locale';
import { CheckField } from '../../ui/fields/check-field';
import { Icon } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { Menu, MenuItem } from '../../ui/overlay/menu';
import { Palette } from '../../ui/pieces/palette';
import { CANVAS_LABELS as C } from '../canvas/canvas-labels';
import { hasPanelsBeside } from '../canvas/commands/camera';
import { keepSelectionInSight } from '../canvas/commands/keep-in-sight';
import {
  arrangeSelection,
  changeEdge,
  nestSelection,
  patchSelection,
  ungroupSelection,
} from '../canvas/commands/selection';
import { openWhole } from '../canvas/surface/open-whole';
import {
  useBoard,
  useCanvas,
  useDarkPaper,
  useSelectedEdge,
  useSelectedNodes,
  useSelection,
} from '../canvas/use-canvas';
import { frameSelection } from '../core/adding/additions';
import { connectedNames } from '../core/card-name';
import { openSubBoard } from '../core/open-sub-board';
import { useStudio } from '../view/studio-context';
import { ActionGrid, CanvasMark, GridAction } from './action-grid';
import { DepthActions } from './depth-actions';
import { EdgeInspector } from './edge-inspector';
import { NodeInspector, SharedLooks } from './node-inspector';

const ARRANGEMENTS = {
  grid: D.grid,
  row: D.row,
  column: D.column,
  circle: C.circle,
  left: D.left,
  center: D.center,
  top: C.top,
  distribute: C.distribute,
} as const satisfies Record<Arrangement, unknown>;

/** Those that would lay the cards of a whole board on each other, since they lie in rows there. */
const FOR_SELECTION: readonly Arrangement[] = ['left', 'center', 'top'];

const BACKGROUNDS = {
  paper: D.paper,
  dots: C.dots,
  grid: D.grid,
  dark: C.dark,
  sage: D.sage,
  blueprint: C.blueprint,
  cork: C.cork,
  blank: C.blank,
} as const satisfies Record<BoardBackground, unknown>;

/** The looks of the selected cards or connection, and of the board. */
export function DesignPanel() {
  const canvas = useCanvas();
  const { locale, p } = useLocale();
  const selection = useSelection();
  const nodes = nodesById(useBoard((board) => board.nodes));
  const edgeId = useSelectedEdge();
  const edge = useBoard(({ edges }) => edges.find(({ id }) => id === edgeId));
  const selected = useSelectedNodes();
  const [first] = selected;

  // biome-ignore lint/correctness/useExhaustiveDependencies: whenever something else is selected
  useEffect(() => keepSelectionInSight(canvas, !hasPanelsBeside(canvas.camera.size)), [canvas, selection, edgeId]);

  return (
    <>
      {selected.length > 1 && <ManyCards nodes={selected} />}
      {edge && (
        <EdgeInspector
          key={edge.id}
          edge={edge}
          cards={connectedNames(edge, nodes, locale)}
          patch={(changes) => changeEdge(canvas, edge.id, changes)}
        />
      )}
      {!edge && first && (
        <>
          <CardActions nodes={selected} />
          <fieldset className="vx-property-fieldset" disabled={selected.every(({ locked }) => locked)}>
            {selected.length > 1 ? <SharedLooks nodes={selected} /> : <NodeInspector key={first.id} node={first} />}
          </fieldset>
        </>
      )}
      {!edge && !first && <p className="k-small">{p(C.selectHint)}</p>}
      <BoardLooks />
    </>
  );
}

function ManyCards({ nodes }: { nodes: readonly BoardNode[] }) {
  const canvas = useCanvas();
  const { p } = useLocale();
  return (
    <>
      <p className="k-small">{fillText(p(C.selected), { count: nodes.length })}</p>
      <ActionGrid>
        <GridAction data-once onClick={() => frameSelection(canvas.studio)}>
          <CanvasMark name="frame" />
          {p(C.frameSelection)}
        </GridAction>
        <GridAction onClick={() => ungroupSelection(canvas)}>
          <CanvasMark name="ungroup" />
          {p(C.ungroup)}
        </GridAction>
      </ActionGrid>
    </>
  );
}

function CardActions({ nodes }: { nodes: readonly BoardNode[] }) {
  const canvas = useCanvas();
  const { p } = useLocale();
  const node = nodes[0]!;
  const isStorage = isStorageFrame(node);
  return (
    <ActionGrid>
      {nodes.length === 1 && !isStorage && (
        <GridAction onClick={() => openWhole(canvas, node.id)}>
          <Icon name="forward" />
          {p(WORDS.open)}
        </GridAction>
      )}
      {node.submapId && (
        <GridAction onClick={() => openSubBoard(canvas.studio, node)}>
          <Icon name="open" />
          {p(S.openMap)}
        </GridAction>
      )}
      <DepthActions />
      {nodes.length === 1 && node.group && (
        <GridAction onClick={() => ungroupSelection(canvas)}>
          <CanvasMark name="ungroup" />
          {p(C.ungroup)}
        </GridAction>
      )}
      {nodes.some(({ locked }) => locked) && !isStorage && (
        <GridAction onClick={() => patchSelection(canvas, { locked: false })}>
          <Icon name="unlock" />
          {p(C.unlock)}
        </GridAction>
      )}
      {!node.locked && !isStorage && <NestAction />}
    </ActionGrid>
  );
}

/** Moves the selected cards into a new order, or into one that has a card here. */
function NestAction() {
  const canvas = useCanvas();
  const { locale, p } = useLocale();
  const trigger = useRef<HTMLButtonElement>(null);
  const [isOpen, setOpen] = useState(false);
  const selected = useSelectedNodes();
  // An order can't move into itself, not even by another one of its cards.
  const orders = useBoard(ordersOn).filter(({ id }) => !selected.some(({ submapId }) => submapId === id));
  return (
    <>
      <GridAction ref={trigger} aria-haspopup="menu" aria-expanded={isOpen} onClick={() => setOpen(true)}>
        <MotifIcon name="folder" />
        {p(C.nest)}
      </GridAction>
      <Menu open={isOpen} onClose={() => setOpen(false)} anchor={() => trigger.current} label={p(C.nest)}>
        <MenuItem icon={<Icon name="plus" />} onSelect={() => nestSelection(canvas)}>
          {p(C.newOrder)}
        </MenuItem>
        {orders.map(({ id, title }) => (
          <MenuItem key={id} icon={<Icon name="layers" />} onSelect={() => nestSelection(canvas, id)}>
            <bdi>{shownTitle(title, locale)}</bdi>
          </MenuItem>
        ))}
      </Menu>
    </>
  );
}

const BoardLooks = memo(() => {
  const canvas = useCanvas();
  const { motion, onMotion } = useStudio();
  const { p } = useLocale();
  const background = useBoard((board) => board.background);
  const snap = useBoard((board) => board.snap);
  const count = useSelection().length;
  const darkPaper = useDarkPaper();
  const groundOf = (name: BoardBackground) => (name === 'dots' && darkPaper) || BOARD_BACKGROUNDS[name];
  return (
    <>
      {/* A single card has nothing to be arranged with. */}
      {count !== 1 && (
        <>
          <h3>{p(C.arrange)}</h3>
          <div className="vx-chips">
            {(Object.keys(ARRANGEMENTS) as Arrangement[])
              .filter((arrangement) => count > 1 || !FOR_SELECTION.includes(arrangement))
              .map((arrangement) => (
                <button
                  key={arrangement}
                  type="button"
                  className="k-chip"
                  onClick={() => arrangeSelection(canvas, arrangement)}
                >
                  {p(ARRANGEMENTS[arrangement])}
                </button>
              ))}
          </div>
        </>
      )}
      <h3>{p(D.background)}</h3>
      <Palette
        label={p(D.background)}
        className="vx-backgrounds"
        options={(Object.keys(BACKGROUNDS) as BoardBackground[]).map((name) => ({
          value: name,
          name: p(BACKGROUNDS[name]),
          className: isDarkPaper(groundOf(name)) ? 'dark' : undefined,
          style: { '--c': groundOf(name) } as CSSProperties,
          children: p(BACKGROUNDS[name]),
        }))}
        value={background}
        onChoose={(name) => canvas.changeBoard((board) => ({ ...board, background: name }))}
      />
      <CheckField
        label={p(C.snap)}
        checked={snap}
        onChange={(next) => canvas.changeBoard((board) => ({ ...board, snap: next }))}
      />
      <CheckField label={p(C.motion)} checked={motion} onChange={onMotion} />
    </>
  );
});
