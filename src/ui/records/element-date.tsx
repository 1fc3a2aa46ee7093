import { timeOf } from '../../base/dates';
import { timeFormats } from '../../base/time-formats';
import type { BoardTreeEntry } from '../../model/board/tree';
import type { BoardDocument } from '../../model/board/types';
import { entryRef } from '../../model/edit/element-index';
import { entryToday } from '../../model/element/due';
import { functionalRecordOf } from '../../model/records/functional-workspace';
import { useLocale } from '../../shell/language/locale';

interface ElementDateProps {
  root: BoardDocument;
  item: Pick<BoardTreeEntry, 'board' | 'node'>;
}

/** When an opened element is due or takes place, if it has a date. */
export function ElementDate({ root, item }: ElementDateProps) {
  const { locale } = useLocale();
  const ref = entryRef(item);
  const { orderTable } = functionalRecordOf(root, ref);
  const { moment = '', start = '' } = entryToday(root, ref)?.node ?? {};
  const date = orderTable?.at ?? (moment || start || orderTable?.day);
  if (!date) return null;
  const time = timeOf(date);
  const { day, clock } = timeFormats(locale);
  return (
    <time className="k-small" dateTime={date}>
      {day.format(time)}
      {date.includes('T') && ` · ${clock.format(time)}`}
    </time>
  );
}
