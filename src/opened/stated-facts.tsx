import { isIsoDate, momentOrStart, timeOf } from '../base/dates';
import { dateLanguage } from '../base/languages';
import { storedDate, storedDates } from '../model/board/stored-dates';
import type { BoardDocument } from '../model/board/types';
import { loneItem } from '../model/collection/element-tree';
import { elementEntry, entryRef } from '../model/edit/element-index';
import { plannedTime } from '../model/element/due';
import { useLocale } from '../shell/language/locale';
import type { OpenedItem } from './element-content';

/** The dates and the place that are only stated about an element that has no date of its own. */
export function StatedFacts({ root, item }: { root: BoardDocument; item: OpenedItem }) {
  const { locale } = useLocale();
  const entry = elementEntry(root, entryRef(item));
  const { times = [], location } = entry ? loneItem(root, entry) : {};
  // `ElementDate` shows for when it was planned.
  const planned = entry && plannedTime(entry);
  const day = new Intl.DateTimeFormat(dateLanguage(locale), { dateStyle: 'long' });
  const moment = new Intl.DateTimeFormat(dateLanguage(locale), { dateStyle: 'long', timeStyle: 'short' });
  return (
    <>
      {momentOrStart(storedDates(item.node)) === '' &&
        times
          .map(({ value }) => storedDate(value))
          .filter((value) => value !== planned)
          .map((value) => (
            <time key={value} className="k-small" dateTime={value}>
              {Number.isNaN(timeOf(value)) ? value : (isIsoDate(value) ? day : moment).format(timeOf(value))}
            </time>
          ))}
      {location && (
        <p className="k-small" dir="auto">
          {location}
        </p>
      )}
    </>
  );
}
