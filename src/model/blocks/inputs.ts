import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';
import { nodesById } from '../board/board-path';
import { storedDates } from '../board/stored-dates';
import { storedTexts } from '../board/stored-texts';
import type { BoardAsset, BoardDocument, BoardNode } from '../board/types';
import { decodeAssetBytes } from '../files/board-asset';
import { decodeText } from '../files/read-text-parts';
import type { BlockOperation, PlainValue } from '../graph/operation';
import type { BlockInput } from './block';

const MOST_INPUTS = 64;
const MOST_CHARACTERS = 10_000;
/** Base64 longer than this exceeds the text limit after decoding, even with line breaks in it. */
const MOST_ENCODED = 50_000;

/** The inputs of an element from its connections, in board order. */
export function blockInputs(board: BoardDocument, elementId: string): BlockInput[] {
  const incoming = board.edges.filter(({ to }) => to === elementId);
  if (incoming.length > MOST_INPUTS) refuse('input-limit');
  return incoming.map(({ from, flowPort }) => {
    const node = nodesById(board.nodes).get(from) ?? refuse('input-missing');
    const { id, text: label, status, operation } = node;
    const known = !operation || hasOutput(operation, flowPort);
    return { id, label, status, value: nodeOutputValue(board, node, flowPort), known };
  });
}

export function hasOutput({ error, outputs }: BlockOperation, port = 'out'): boolean {
  return !error && Object.hasOwn(outputs, port);
}

/** The output of an element: the result of its block, or its content. */
export function nodeOutputValue(board: BoardDocument, node: BoardNode, port = 'out'): PlainValue {
  const { kind, operation, body, status } = storedTexts(node);
  if (operation) return hasOutput(operation, port) ? operation.outputs[port]! : null;
  const asset = kind === 'file' ? ownValue(board.assets, node.assetId) : undefined;
  if (asset?.mime === 'text/plain') return readText(asset);
  if (kind === 'link') return node.url;
  if (node.customElement && body) return body;
  return { label: node.text, status, moment: storedDates(node).moment ?? '', text: node.noteFor ? body : '' };
}

function readText(asset: BoardAsset): string {
  // Checked first, since decoding a file of several megabytes is slow.
  if (asset.src.length > MOST_ENCODED) refuse('file-limit');
  const text = decodeText(decodeAssetBytes(asset));
  return text.length <= MOST_CHARACTERS ? text : refuse('file-limit');
}
