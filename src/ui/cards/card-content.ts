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

export function tableRows(node: BoardNode): string[][] {
  const { body, text } = storedTexts(node);
  const rows = (body || text).split(/\r?\n/).slice(0, MOST_ROWS);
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
