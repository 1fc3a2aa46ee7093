import { useEffect, useRef, useState } from 'react';
import { EARLIER_DATES } from '../../content/texts/earlier-dates';
import type { ElementEntry } from '../../model/edit/element-index';
import { losesEarlierDates } from '../../model/element/series';
import { useLocale } from '../../shell/language/locale';
import { type FormValues, valuesOf } from '../fields/use-kept-form';
import { recurrenceIn } from './record-fields';

interface EarlierDatesProps {
  /** Without one, the form is for something new. */
  entry: ElementEntry | undefined;
  /** The chosen day. Where it is stored at once, an empty one warns of any other. */
  day?: string;
  recurrence?: string;
}

/** Says in a form that an appointment would lose the dates on which it has taken place. */
export function EarlierDates({ entry, day, recurrence }: EarlierDatesProps) {
  const { p } = useLocale();
  const chosen = { day, recurrence: recurrence === undefined ? undefined : recurrenceIn({ recurrence }) };
  if (!entry || !losesEarlierDates(entry, chosen)) return null;
  return (
    <p className="k-small" role="status">
      {p(EARLIER_DATES.willGo)}
    </p>
  );
}

/** The same in a form whose fields React doesn't control. */
export function EarlierDatesInForm({ entry }: Pick<EarlierDatesProps, 'entry'>) {
  const place = useRef<HTMLElement>(null);
  const [{ day, recurrence }, setChosen] = useState<FormValues>({});
  useEffect(() => {
    const form = place.current!.closest('form')!;
    const read = () => setChosen(valuesOf(form));
    // By now it has filled in what was kept of it.
    read();
    form.addEventListener('input', read);
    return () => form.removeEventListener('input', read);
  }, []);
  return (
    <>
      <i ref={place} hidden />
      <EarlierDates {...{ entry, day, recurrence }} />
    </>
  );
}
