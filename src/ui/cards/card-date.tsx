import { type Dated, daysOfNode } from '../../base/dates';
import type { Locale } from '../../base/languages';
import { datesOf } from '../records/entry-meta';
import { useToday } from '../use-minute';

/** When an element is due or takes place, at the foot of its card. */
export function CardDate({ dates, locale }: { dates: Dated; locale: Locale }) {
  const texts = datesOf(dates, { today: useToday() }, locale);
  if (texts.length === 0) return null;
  const { start, end } = daysOfNode(dates);
  return (
    <time dateTime={end || start}>
      <bdi>{texts.join(' ')}</bdi>
    </time>
  );
}
