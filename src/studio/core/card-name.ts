import type { Locale } from '../../base/languages';
import { studioLabel } from '../../content/texts/studio-labels';
import { shownTitle } from '../../model/board/shown-title';
import type { BoardEdge, BoardNode } from '../../model/board/types';
import { elementTitle } from '../../model/edit/naming';

/** What a card is called: its title, else its symbol or its kind. */
export function cardName(node: BoardNode, locale: Locale): string {
  const title = elementTitle(node);
  if (title.trim()) return shownTitle(title, locale);
  return (node.kind === 'symbol' && node.symbol) || studioLabel(node.kind, locale);
}

/** Tells connections apart, most of which have the same label. */
export function connectedNames(
  { from, to }: BoardEdge,
  nodes: ReadonlyMap<string, BoardNode>,
  locale: Locale,
): string | undefined {
  const [first, second] = [nodes.get(from), nodes.get(to)];
  return first && second && `${cardName(first, locale)} ↔ ${cardName(second, locale)}`;
}
