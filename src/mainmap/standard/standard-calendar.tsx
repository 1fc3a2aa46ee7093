import { useMemo } from 'react';
import { localTime } from '../../base/dates';
import { dateLanguage } from '../../base/languages';
import { STANDARD_ORDER_LABELS } from '../../content/texts/standard-order-labels';
import type { ElementEntry } from '../../model/edit/element-index';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { Chip } from '../../ui/pieces/chip';
import { Choice } from '../../ui/pieces/choice';
import { useToday } from '../../ui/use-minute';
import { CALENDAR_VIEWS, type CalendarView, calendarDays, countDays, stepCalendar } from './calendar-cells';

interface StandardCalendarProps {
  /** The selected day, YYYY-MM-DD. */
  day: string;
  view: CalendarView;
  onDay: (day: string) => void;
  onView: (view: CalendarView) => void;
  entries: readonly ElementEntry[];
}

const LONG_DAY = { day: 'numeric', month: 'long', year: 'numeric' } as const;

/** Turns through days, weeks and months, and says how much each day holds. */
export function StandardCalendar({ day, view, onDay, onView, entries }: StandardCalendarProps) {
  const { p, locale } = useLocale();
  const today = useToday();
  const days = useMemo(() => calendarDays(day, view), [day, view]);
  const counts = useMemo(() => countDays(entries, days, today), [entries, days, today]);
  const formats = useMemo(
    () => ({
      day: new Intl.DateTimeFormat(dateLanguage(locale), LONG_DAY),
      month: new Intl.DateTimeFormat(dateLanguage(locale), { month: 'long', year: 'numeric' }),
      full: new Intl.DateTimeFormat(dateLanguage(locale), { dateStyle: 'full' }),
      weekday: new Intl.DateTimeFormat(dateLanguage(locale), { weekday: 'short' }),
      number: new Intl.NumberFormat(locale),
    }),
    [locale],
  );
  const noon = (date: string) => localTime(date, '12:00');
  return (
    <section className="calendar" aria-label={formats[view === 'month' ? 'month' : 'day'].format(noon(day))}>
      <header>
        <IconButton
          name="return"
          label={p(STANDARD_ORDER_LABELS.previous)}
          onClick={() => onDay(stepCalendar(day, view, -1))}
        />
        <h2 aria-live="polite">{formats[view === 'month' ? 'month' : 'day'].format(noon(day))}</h2>
        <IconButton
          name="forward"
          label={p(STANDARD_ORDER_LABELS.next)}
          onClick={() => onDay(stepCalendar(day, view, 1))}
        />
      </header>
      <div className="views">
        <Chip aria-pressed={day === today} onClick={() => onDay(today)}>
          {p(STANDARD_ORDER_LABELS.today)}
        </Chip>
        <Choice
          label={p(STANDARD_ORDER_LABELS.date)}
          options={CALENDAR_VIEWS.map((value) => ({ value, label: p(STANDARD_ORDER_LABELS[value]) }))}
          value={view}
          onChange={onView}
        />
      </div>
      {days.length > 0 && (
        <div className="cells" data-view={view}>
          {view === 'month' &&
            days.slice(0, 7).map((date) => (
              // Each day says its whole name.
              <small key={`weekday ${date}`} aria-hidden="true">
                {formats.weekday.format(noon(date))}
              </small>
            ))}
          {days.map((date) => {
            const count = counts.get(date) ?? 0;
            return (
              <button
                key={date}
                type="button"
                aria-label={`${formats.full.format(noon(date))}${count > 0 ? ` · ${formats.number.format(count)}` : ''}`}
                aria-current={date === today ? 'date' : undefined}
                aria-pressed={date === day}
                data-outside={view === 'month' && date.slice(0, 7) !== day.slice(0, 7)}
                onClick={() => {
                  onDay(date);
                  onView('day');
                }}
              >
                {view === 'week' && <small>{formats.weekday.format(noon(date))}</small>}
                <span>{formats.number.format(Number(date.slice(8)))}</span>
                {count > 0 && <b>{formats.number.format(count)}</b>}
              </button>
            );
          })}
        </div>
      )}
    </section>
  );
}
