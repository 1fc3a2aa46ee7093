import { dateOfNode } from '../../base/dates';
import { dateLanguage, type Locale } from '../../base/languages';
import { storedDates } from '../../model/board/stored-dates';
import type { SourceOrderEntry } from '../../model/sources/source-orders';
import { useLocale } from '../../shell/language/locale';
import { SOURCE_ORDER_LABELS as LABELS } from './source-order-labels';

/** When an event happened. */
export function EventTime({ entry: { node, data } }: { entry: SourceOrderEntry }) {
  const { locale, p } = useLocale();
  const start = dateOfNode(storedDates(node));
  const end = data.kind === 'event' ? data.end : '';
  return (
    <time className="k-small" dateTime={start || undefined}>
      {start ? sourceDate(start, locale) : p(LABELS.unknownDate)}
      {start && end && ` – ${sourceDate(end, locale)}`}
    </time>
  );
}

/** A day in the medium style of the language. */
export const sourceDate = (day: string, locale: Locale): string =>
  new Intl.DateTimeFormat(dateLanguage(locale), { dateStyle: 'medium', timeZone: 'UTC' }).format(
    new Date(`${day}T00:00:00Z`),
  );
