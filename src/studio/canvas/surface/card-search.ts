import { withoutFieldNames } from '../../../base/json';
import { memoizeWeak } from '../../../base/memoize';
import { readQuery, searchForm } from '../../../base/text';
import type { BoardNode } from '../../../model/board/types';

const wordsOf = memoizeWeak(({ text, body, tags }: BoardNode): string =>
  searchForm([text, withoutFieldNames(body), tags].join(' ')),
);

/** A test of cards for what was typed into the canvas's search. Without a search it doesn't read them. */
export function cardSearch(query: string): (card: BoardNode) => boolean {
  const isFound = readQuery(query);
  return (card) => !query.trim() || isFound(wordsOf(card));
}
