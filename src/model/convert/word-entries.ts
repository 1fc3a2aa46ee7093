import { reuseIfEqual } from '../../base/reuse-if-equal';
import type { BoardDocument, BoardNode } from '../board/types';
import type { WordEntry } from '../graph/word-model';

export const WORD_LIMIT = 1000;

/**
 * The words of a project: those of its elements as they read now, then those that only the graph knows. Beyond the
 * limit the elements keep their words for themselves.
 */
export function wordEntries(
  root: BoardDocument,
  boards: readonly BoardDocument[],
  former: readonly WordEntry[],
): readonly WordEntry[] {
  const formerById = new Map(former.map((entry) => [entry.id, entry]));
  const inUse = new Map<string, WordEntry>();
  for (const board of boards) {
    const context = board === root ? '' : board.id;
    for (const node of board.nodes) {
      if (node.word) inUse.set(node.word.id, wordEntry(node, node.word, context, formerById.get(node.word.id)));
    }
  }
  const contexts = new Set(boards.map((board) => (board === root ? '' : board.id)));
  const others = former
    .filter(({ id }) => !inUse.has(id))
    .map((entry) => (contexts.has(entry.context) ? entry : { ...entry, context: '' }));
  return [...inUse.values(), ...others].slice(0, WORD_LIMIT);
}

function wordEntry(node: BoardNode, word: WordEntry, context: string, former: WordEntry | undefined): WordEntry {
  const form = node.text.slice(0, 120);
  const entry: WordEntry = {
    ...word,
    form: form.trim() ? form : word.form,
    meaning: node.body.slice(0, 4000),
    source: node.source,
    context,
  };
  return reuseIfEqual(former, entry);
}
