import { type Dated, momentOrStart } from '../../base/dates';
import { whenText } from '../../base/when-text';
import type { BoardTreeEntry } from '../../model/board/tree';
import type { BoardDocument } from '../../model/board/types';
import { entryRef } from '../../model/edit/element-index';
import { entryToday } from '../../model/element/due';
import { functionalRecordOf } from '../../model/records/functional-workspace';
import { useLocale } from '../../shell/language/locale';
import { useToday } from '../use-minute';

interface ElementDateProps {
  root: BoardDocument;
  item: Pick<BoardTreeEntry, 'board' | 'node'>;
}

/** When an opened element is due or takes place, if it has a date. */
export function ElementDate({ root, item }: ElementDateProps) {
  const { locale } = useLocale();
  const today = useToday();
  const ref = entryRef(item);
  const { orderTable } = functionalRecordOf(root, ref);
  const dates: Dated = entryToday(root, ref, today)?.node ?? {};
  const date = momentOrStart(dates) || orderTable?.day;
  if (!date) return null;
  return (
    <time className="k-small" dateTime={date}>
      {whenText(dates, locale, date)}
    </time>
  );
}
