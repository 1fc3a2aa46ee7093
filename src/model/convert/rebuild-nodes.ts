import { patched } from '../../base/patched';
import type { BoardNode, NoteAnchor } from '../board/types';
import type { GraphNode } from '../graph/types';
import { elementKey } from '../records/element-ref';
import { followGraphNode, newBoardNode } from './board-node';
import { type Origin, originsOf, type Rebuild } from './rebuild';
import { wordsById } from './word-entries';

type NodeOrigin = Origin<GraphNode, BoardNode>;

/** The nodes of every board, by its id, in the order of the graph. */
export function rebuildNodes(rebuild: Rebuild): ReadonlyMap<string, readonly BoardNode[]> {
  const { graph, former, said, places } = rebuild;
  const origins = originsOf(former, said.nodes, (board) => board.nodes);
  const frames = framesOf(rebuild, origins);
  const words = wordsById(graph);
  const nodes = new Map<string, BoardNode[]>();
  for (const graphNode of graph.nodes) {
    const { boardId, nodeId } = places.get(graphNode.id)!;
    const origin = origins.get(graphNode.id);
    const node = origin ? followGraphNode(origin.record, origin.said, graphNode) : newBoardNode(graphNode);
    const settled = patched(node, {
      id: nodeId,
      ...groupOf(rebuild, frames, node, graphNode, origin),
      noteFor: isSameNote(graphNode, origin?.said) ? node.noteFor : anchorOf(rebuild, graphNode),
      word: node.word ?? (graphNode.lexeme === undefined ? undefined : words.get(graphNode.lexeme)),
    });
    const onBoard = nodes.get(boardId);
    if (onBoard) onBoard.push(settled);
    else nodes.set(boardId, [settled]);
  }
  return nodes;
}

/** Keys of the frames at their new places. */
function framesOf({ places }: Rebuild, origins: ReadonlyMap<string, NodeOrigin>): ReadonlySet<string> {
  const frames = new Set<string>();
  for (const [id, { record }] of origins) {
    const place = record.kind === 'frame' && places.get(id);
    if (place) frames.add(elementKey(place));
  }
  return frames;
}

/** A node stays in its frame while both are on one board. Groups that aren't frames are only kept for the graph. */
function groupOf(
  { places, at }: Rebuild,
  frames: ReadonlySet<string>,
  { group, ruvGroup }: BoardNode,
  graphNode: GraphNode,
  origin: NodeOrigin | undefined,
): Pick<BoardNode, 'group' | 'ruvGroup'> {
  const { boardId } = places.get(graphNode.id)!;
  const wanted = graphNode.group;
  if (origin && (wanted === origin.said.group || (wanted && wanted === ruvGroup))) {
    const frame = group ? at({ boardId: origin.boardId, nodeId: group }) : null;
    return { group: frame?.boardId === boardId ? frame.nodeId : '', ruvGroup };
  }
  const isFrame = wanted !== '' && frames.has(elementKey({ boardId, nodeId: wanted }));
  return isFrame ? { group: wanted, ruvGroup: '' } : { group: '', ruvGroup: wanted };
}

function isSameNote(graphNode: GraphNode, said: GraphNode | undefined): boolean {
  return graphNode.annotationOf === said?.annotationOf && graphNode.annotationOrder === said?.annotationOrder;
}

function anchorOf({ graph, places }: Rebuild, { annotationOf, annotationOrder }: GraphNode): NoteAnchor | undefined {
  if (annotationOrder !== undefined) return { board: annotationOrder || graph.id };
  const place = annotationOf === undefined ? undefined : places.get(annotationOf);
  return place && { board: place.boardId, element: place.nodeId };
}
