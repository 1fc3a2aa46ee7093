import { daysOfNode } from '../../base/dates';
import type { Locale } from '../../base/languages';
import type { BoardNode } from '../../model/board/types';
import { datesOf } from '../records/entry-meta';
import { useToday } from '../use-minute';

/** When an element is due or takes place, at the foot of its card. */
export function CardDate({ node, locale }: { node: BoardNode; locale: Locale }) {
  const dates = datesOf(node, { today: useToday() }, locale);
  if (dates.length === 0) return null;
  const { start, end } = daysOfNode(node);
  return (
    <time dateTime={end || start}>
      <bdi>{dates.join(' ')}</bdi>
    </time>
  );
}
