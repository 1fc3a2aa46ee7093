/*
 * Draws the panel that edits and runs the function block of one element. The panel works from a
 * set of host props: for the board on show the map's own host serves, while for another board
 * hostOf builds a smaller set that is bound to that board's id. Edits of the block go through
 * patchItem and runs through runNodeBlock, and connection changes on another board go through
 * changeProject, so each change is told which board it is meant for.
 */
import { findBoard } from '../../../model/board/board-path';
import type { BoardDocument, BoardNode } from '../../../model/board/types';
import { connectNodes } from '../../../model/canvas/connect-nodes';
import { onRoot } from '../../../model/edit/edit-root';
import { patchEdge } from '../../../model/edit/node-patch';
import { mapEntries } from '../../../model/records/map/map-references';
import { changeProject } from '../../../ui/change-project';
import { FunctionTilePanel } from '../../../ui/functions/function-tile-panel';
import { runNodeBlock, useRunningBlock } from '../../../ui/functions/run-node-block';
import { LockNote } from '../../../ui/records/lock-note';
import type { MapItem } from '../../items/map-item';
import { patchItem } from '../../operations/tiles/patch-item';
import { useMap, useMapState } from '../../state/map-context';
import type { MapHost } from '../../state/map-host';

interface BlockCardProps {
  item: MapItem;
  node: BoardNode;
  board: BoardDocument;
}

/** An element with a function block, on whichever board it lies. */
export function BlockCard({ item, node, board }: BlockCardProps) {
  const map = useMap();
  const host = useMapState((_state, props) => props);
  // No node id is compared here, so the panel counts as busy whenever a running block is reported,
  // even if it is not this one.
  const isBusy = useRunningBlock() !== undefined;
  return (
    <div className="k-card vx-active-application" data-vx-control>
      <LockNote root={host.rootBoard} element={{ boardId: board.id, nodeId: node.id }} project={host} />
      <FunctionTilePanel
        node={node}
        props={hostOf(host, board)}
        patch={(changes) => patchItem(map, item, changes)}
        run={(id, action) => void runNodeBlock(host, id, action, board.id)}
        busy={isBusy}
      />
    </div>
  );
}

/**
 * Finds the board by id within the draft and patches the one edge whose id matches; the other
 * edges are handed back as they are.
 */
const changeEdge = onRoot((draft, boardId: string, edgeId: string, changes: Parameters<typeof patchEdge>[1]) =>
  draft.changeBoard(boardId, (board) => {
    const edges = mapEntries(board.edges, (edge) => (edge.id === edgeId ? patchEdge(edge, changes) : edge));
    // Identity tells whether anything changed. If mapEntries returns the very same array, the old
    // board is returned too, so an edit without effect creates no new board object.
    return edges === board.edges ? board : { ...board, edges };
  }),
);

/** The studio connects elements of the board on show; here they may lie on another one. */
function hostOf(host: MapHost, board: BoardDocument): Parameters<typeof FunctionTilePanel>[0]['props'] {
  const { id } = board;
  if (id === host.board.id) return host;
  return {
    board,
    rootBoard: host.rootBoard,
    // Looks the board up again at each call, so a caller gets its newest state; the board from the
    // last drawing serves only if the id is no longer found.
    getBoard: () => findBoard(host.getRoot(), id) ?? board,
    onConnect: (from, to, label, effect = '') =>
      void changeProject(host, (root) => connectNodes(root, id, { from, to, label, effect })),
    // The undo key names the edge and the changed fields: for edge `e1` with changes to `label`
    // and `effect` it is `edge:e1label,effect`. Repeated edits of the same fields thus carry the
    // same key.
    onPatchEdge: (edgeId, changes) =>
      void changeProject(host, (root) => changeEdge(root, id, edgeId, changes), {
        undoKey: `edge:${edgeId}${Object.keys(changes).join(',')}`,
      }),
  };
}
