import { patched } from '../../base/patched';
import { reuseIfEqual } from '../../base/reuse-if-equal';
import { mapBoards } from '../board/all-boards/map-boards';
import { isDefinitionBound } from '../board/node-definition';
import { storedTexts } from '../board/stored-texts';
import type { BoardDocument, BoardNode } from '../board/types';
import type { ProjectGraph } from '../graph/types';
import { MOST_WORDS, type WordEntry } from '../graph/word-model';
import { mapEntries } from '../records/map/map-references';

/**
 * The word model of a project: the words of its elements with their current texts, then those that only the graph has.
 * Words beyond the limit stay in their elements.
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
  return [...inUse.values(), ...others].slice(0, MOST_WORDS);
}

function wordEntry(node: BoardNode, word: WordEntry, context: string, former: WordEntry | undefined): WordEntry {
  const form = node.text.slice(0, 120);
  const entry: WordEntry = {
    ...word,
    form: form.trim() ? form : word.form,
    meaning: storedTexts(node).body.slice(0, 4000),
    source: node.source,
    context,
  };
  return reuseIfEqual(former, entry);
}

export const wordsById = ({ project }: ProjectGraph): ReadonlyMap<string, WordEntry> =>
  new Map((project?.vanta?.entries ?? []).map((entry) => [entry.id, entry]));

/** The word of an element follows its entry in the word model, unless its text comes from a definition. */
export function renewWords(root: BoardDocument, graph: ProjectGraph): BoardDocument {
  const words = wordsById(graph);
  if (words.size === 0) return root;
  return mapBoards(root, (board) => {
    const nodes = mapEntries(board.nodes, (node) => {
      const entry = node.word && !isDefinitionBound(node) && words.get(node.word.id);
      return entry ? patched(node, { word: reuseIfEqual(node.word, entry) }) : node;
    });
    return patched(board, { nodes });
  });
}
