import { storedTexts } from '../../model/board/stored-texts';
import type { BoardNode, NodeKind } from '../../model/board/types';
import { hasStructuredBody } from '../../model/element/text/structured-body';
import { definitionOfNode } from '../../model/graph/function-definitions';

/** The kind of content on a card: usually the node's kind, unless its body or definition determines another. */
export type CardContent = NodeKind | 'structured' | 'concept' | 'missing-file';

const HOLDS_FILE: ReadonlySet<NodeKind> = new Set(['image', 'video', 'audio', 'file']);
const SHOWS_CONCEPT: ReadonlySet<NodeKind> = new Set(['note', 'map', 'text']);

export function cardContent(node: BoardNode, hasFile: boolean): CardContent {
  const { kind } = node;
  if (HOLDS_FILE.has(kind)) return hasFile ? kind : 'missing-file';
  if (hasStructuredBody(node)) return 'structured';
  return SHOWS_CONCEPT.has(kind) && definitionOfNode(node) ? 'concept' : kind;
}

const MOST_ROWS = 20;

/** The cells of a table. A card on a board has room for the first rows only, and marks where it is cut. */
export function tableRows(node: BoardNode, isWhole = false): string[][] {
  const { body, text } = storedTexts(node);
  const lines = (body || text).split(/\r?\n/);
  const isCut = !isWhole && lines.length > MOST_ROWS;
  const rows = isCut ? [...lines.slice(0, MOST_ROWS), '…'] : lines;
  return rows.map((row) => row.split('|').map((cell) => cell.trim()));
}

interface ListItem {
  text: string;
  checked: boolean;
}

export function listItems(body: string): ListItem[] {
  return listLines(body).map((line) => ({
    text: line.replace(/^\[[x ]\]\s*/, ''),
    checked: line.startsWith('[x]'),
  }));
}

/** The body after an item was checked or unchecked. */
export function toggleListItem(body: string, index: number): string {
  const lines = listLines(body);
  const { text, checked } = listItems(body)[index]!;
  lines[index] = `${checked ? '[ ]' : '[x]'} ${text}`;
  return lines.join('\n');
}

const listLines = (body: string) => body.split(/\r?\n/).filter((line) => line.trim());
