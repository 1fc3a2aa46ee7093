import { pause } from '../../base/pause';
import { listBoards } from '../board/board-path';
import type { BoardAsset } from '../board/types';
import { validateBoardAsset } from '../board/validation/validate-asset';
import { validateBoardEdge, validateBoardStroke } from '../board/validation/validate-edges';
import { validateBoardNode } from '../board/validation/validate-node';
import { readGraphNode, readGraphRelation } from '../graph/graph-records';
import { validateFunctionalRecord } from '../records/functional-record';
import { functionalWorkspaceOf } from '../records/functional-workspace';
import type { readProjectState } from './journal';
import { filesIn } from './read-without-files';
import { runInWorker } from './run-in-worker';
import type { StoredProject } from './types';

/** After so many milliseconds of checking, the page can handle input. */
const PIECE = 16;

/**
 * Does the same as `readProjectState` while the page stays usable: the worker reads the record, each file comes in a
 * message of its own, and the record's parts are checked with pauses. The check of the whole record, which can't be
 * interrupted, is short afterwards, since all validators remember what they have checked.
 */
export async function readInPieces(id: string): ReturnType<typeof readProjectState> {
  const { state, reading } = await runInWorker('readWithoutFiles', id);
  const takeFile = async (file: BoardAsset) => {
    file.src = await runInWorker('takeNextFile', reading);
    await checkInPieces(checkFile(file));
  };
  await Promise.all([...filesIn(state.record).map(takeFile), checkInPieces(checkParts(state.record as StoredProject))]);
  return state;
}

/** Ends at the first damaged part: the check of the whole record finds it too, and reports it. */
async function checkInPieces(checks: Iterable<unknown>): Promise<void> {
  try {
    let end = performance.now() + PIECE;
    for (const _ of checks) {
      if (performance.now() < end) continue;
      await pause();
      end = performance.now() + PIECE;
    }
  } catch {}
}

function* checkFile(file: BoardAsset) {
  yield validateBoardAsset(file.id, file, () => {});
}

function* checkParts({ graph }: StoredProject) {
  for (const [at, node] of graph.nodes.entries()) yield readGraphNode(node, at);
  for (const [at, relation] of graph.relations.entries()) yield readGraphRelation(relation, at);
  const root = graph.project!.canvas!;
  for (const record of Object.values(functionalWorkspaceOf(root).records)) yield validateFunctionalRecord(record);
  for (const { nodes, edges, strokes } of listBoards(root)) {
    for (const node of nodes) yield validateBoardNode(node);
    for (const edge of edges) yield validateBoardEdge(edge);
    for (const stroke of strokes) yield validateBoardStroke(stroke);
  }
}
