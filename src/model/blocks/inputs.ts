import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';
import { nodesById } from '../board/board-path';
import type { BoardAsset, BoardDocument, BoardNode } from '../board/types';
import { decodeAssetBytes } from '../files/board-asset';
import type { BlockOperation, PlainValue } from '../graph/operation';
import type { BlockInput } from './block';

const MOST_INPUTS = 64;
const MOST_CHARACTERS = 10_000;
/** No text of that many characters takes more base64, even with line breaks in it. */
const MOST_ENCODED = 50_000;

/** What arrives at an element over its connections, in the order of the board. */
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

/** What an element hands on: the result of its block, or what it holds. */
export function nodeOutputValue(board: BoardDocument, node: BoardNode, port = 'out'): PlainValue {
  const { kind, operation, body, status } = node;
  if (operation) return hasOutput(operation, port) ? operation.outputs[port]! : null;
  const asset = kind === 'file' ? ownValue(board.assets, node.assetId) : undefined;
  if (asset?.mime === 'text/plain') return readText(asset);
  if (kind === 'link') return node.url;
  if (node.customElement && body) return body;
  return { label: node.text, status, moment: node.moment ?? '', text: node.noteFor ? body : '' };
}

function readText(asset: BoardAsset): string {
  // A file may have megabytes: its length decides before anything is decoded.
  if (asset.src.length > MOST_ENCODED) refuse('file-limit');
  const text = new TextDecoder().decode(decodeAssetBytes(asset));
  return text.length <= MOST_CHARACTERS ? text : refuse('file-limit');
}
