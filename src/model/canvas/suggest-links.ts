import { isCommonWord } from '../../base/common-words';
import { memoizeWeak } from '../../base/memoize';
import { significantWords } from '../../base/text';
import { boxGap } from '../board/geometry';
import { storedTexts } from '../board/stored-texts';
import type { BoardDocument, BoardEdge, BoardNode } from '../board/types';

const LINK_REASONS = ['distance', 'tags', 'wording', 'grouping'] as const;

type LinkReason = (typeof LINK_REASONS)[number];

/** Two elements that look related but aren't connected. */
export interface LinkSuggestion {
  /** Stays the same for a pair, whatever changes. */
  id: string;
  from: string;
  to: string;
  reasons: readonly LinkReason[];
}

const MOST_SUGGESTIONS = 5;
const NEAR = 100;

const pairId = (one: string, other: string): string => (one < other ? `${one}~${other}` : `${other}~${one}`);

const joinedPairs = memoizeWeak(
  (edges: readonly BoardEdge[]): ReadonlySet<string> => new Set(edges.map(({ from, to }) => pairId(from, to))),
);

/** What a board keeps under this name may come from a file and be anything. */
export function dismissedSuggestions({ dismissed }: BoardDocument): readonly string[] {
  return Array.isArray(dismissed) ? dismissed.filter((id) => typeof id === 'string') : [];
}

export function dismissSuggestion(board: BoardDocument, { id }: LinkSuggestion): BoardDocument {
  const dismissed = dismissedSuggestions(board);
  return dismissed.includes(id) ? board : { ...board, dismissed: [...dismissed, id] };
}

/** The best suggestions for a board, those with the most reasons first. */
export function suggestLinks(board: BoardDocument, dismissed: readonly string[] = []): LinkSuggestion[] {
  const skipped = new Set(dismissed);
  const joined = joinedPairs(board.edges);
  const candidates = board.nodes.filter(({ kind }) => kind !== 'frame' && kind !== 'map');
  const { compare } = new Intl.Collator();
  const rank = (a: LinkSuggestion, b: LinkSuggestion) => b.reasons.length - a.reasons.length || compare(a.id, b.id);
  const best: LinkSuggestion[] = [];
  for (const [index, from] of candidates.entries()) {
    for (const to of candidates.slice(index + 1)) {
      const reasons = LINK_REASONS.filter((reason) => APPLIES[reason](from, to));
      // Before an id is made, which takes longest: on a full board most pairs have fewer reasons than the best ones.
      if (reasons.length < (best[MOST_SUGGESTIONS - 1]?.reasons.length ?? 1)) continue;
      const id = pairId(from.id, to.id);
      if (skipped.has(id) || joined.has(id)) continue;
      const suggestion = { id, from: from.id, to: to.id, reasons };
      // Sorting all pairs of a full board would hold the page up.
      if (best.length === MOST_SUGGESTIONS && rank(suggestion, best.at(-1)!) > 0) continue;
      best.push(suggestion);
      best.sort(rank).splice(MOST_SUGGESTIONS);
    }
  }
  return best;
}

/** Without those that any two texts share. */
const wordsOf = memoizeWeak(
  (node: BoardNode) =>
    new Set([...significantWords(`${node.text} ${storedTexts(node).body}`)].filter((word) => !isCommonWord(word))),
);
const tagsOf = memoizeWeak(
  ({ tags }: BoardNode) =>
    new Set(
      tags
        .toLocaleLowerCase()
        .split(/[\s,;#]+/)
        .filter(Boolean),
    ),
);

const APPLIES: Record<LinkReason, (from: BoardNode, to: BoardNode) => boolean> = {
  distance: (from, to) => boxGap(from, to) < NEAR,
  tags: (from, to) => shares(tagsOf(from), tagsOf(to), 1),
  wording: (from, to) => shares(wordsOf(from), wordsOf(to), 2),
  grouping: (from, to) => from.group !== '' && from.group === to.group,
};

function shares(one: ReadonlySet<string>, other: ReadonlySet<string>, wanted: number): boolean {
  const [small, large] = one.size < other.size ? [one, other] : [other, one];
  let count = 0;
  for (const word of small) {
    if (large.has(word)) count += 1;
    if (count === wanted) return true;
  }
  return false;
}

/** The closest element that isn't connected to this one, if its gap is below the largest one. */
export function nearestUnlinkedNode(board: BoardDocument, nodeId: string, largestGap = 48): string | undefined {
  const node = board.nodes.find(({ id }) => id === nodeId);
  if (!node) return undefined;
  const joined = joinedPairs(board.edges);
  let best = largestGap;
  let nearest: string | undefined;
  for (const other of board.nodes) {
    if (other.id === nodeId || joined.has(pairId(nodeId, other.id))) continue;
    const gap = boxGap(node, other);
    if (gap < best) [best, nearest] = [gap, other.id];
  }
  return nearest;
}
