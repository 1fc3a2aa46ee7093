import type { Locale } from '../../base/languages';
import { studioLabel } from '../../content/texts/studio-labels';
import type { BoardEdge, BoardNode } from '../../model/board/types';

/** What a card is called: its text, else its kind. */
export const cardName = ({ text, kind }: Pick<BoardNode, 'text' | 'kind'>, locale: Locale): string =>
  text || studioLabel(kind, locale);

/** Tells connections apart, most of which have the same label. */
export function connectedNames(
  { from, to }: BoardEdge,
  nodes: ReadonlyMap<string, BoardNode>,
  locale: Locale,
): string | undefined {
  const [first, second] = [nodes.get(from), nodes.get(to)];
  return first && second && `${cardName(first, locale)} ↔ ${cardName(second, locale)}`;
}
