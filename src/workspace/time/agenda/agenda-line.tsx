import { timeOf } from '../../../base/dates';
import { shortDay, timeFormats } from '../../../base/time-formats';
import { STANDARD_ORDER_LABELS } from '../../../content/texts/standard-order-labels';
import { shownTitle } from '../../../model/board/shown-title';
import type { AgendaRow } from '../../../model/order-table/agenda-rows';
import { useLocale } from '../../../shell/language/locale';
import { Icon } from '../../../ui/icons/icon';
import { AgendaKindIcon } from '../../../ui/icons/system-icon';
import { isDayInTitle, type AgendaLine as Line } from './agenda-lines';
import { AGENDA_LABELS } from './agenda-texts';

interface AgendaLineProps {
  line: Line;
  today: string;
  disabled: boolean;
  /** Just ticked off. */
  isTicked: boolean;
  onDone(row: AgendaRow): void;
  onPress(row: AgendaRow): void;
}

/** A line of the agenda: an entry, the heading of a day, or the marker of the current time. */
export function AgendaLine({ line, ...entry }: AgendaLineProps) {
  const { thread } = line;
  if (line.part === 'now') {
    return (
      <li className="now" aria-hidden="true" data-thread={thread}>
        <i className="k-sun" />
      </li>
    );
  }
  if (line.part === 'day') {
    return (
      <li className="day" data-thread={thread}>
        <h2>{line.title}</h2>
      </li>
    );
  }
  return (
    <li data-thread={thread} data-loose={!thread || undefined}>
      <Entry row={line.row} {...entry} />
    </li>
  );
}

function Entry({ row, ...props }: Omit<AgendaLineProps, 'line'> & { row: AgendaRow }) {
  const { today, disabled, isTicked, onDone, onPress } = props;
  const { locale, p } = useLocale();
  const { item, kind, day, clock } = row;
  const title = shownTitle(item.title, locale);
  return (
    <>
      {kind === 'event' ? (
        <span className="k-knot">
          <AgendaKindIcon kind={kind} />
        </span>
      ) : (
        <button
          type="button"
          className={`k-knot ${kind}`}
          aria-label={`${p(AGENDA_LABELS.done)} · ${title}`}
          aria-pressed={isTicked}
          disabled={disabled}
          onClick={() => onDone(row)}
        >
          {/* The icon of a task contains a check mark and would look done. */}
          {isTicked ? <Icon name="tick" /> : kind === 'reminder' && <AgendaKindIcon kind={kind} />}
        </button>
      )}
      <button type="button" className="what" disabled={disabled} onClick={() => onPress(row)} data-order-key={item.key}>
        <span className="k-hidden">{p(AGENDA_LABELS[kind])} · </span>
        <b>
          <bdi>{title}</bdi>
        </b>
        {day && <When {...{ day, clock, today }} isLate={kind !== 'event' && day < today} />}
      </button>
    </>
  );
}

function When({ day, clock, today, isLate }: { day: string; clock: string; today: string; isLate: boolean }) {
  const { locale, p } = useLocale();
  const time = clock && timeOf(`${day}T${clock}`);
  const isKnown = isDayInTitle(day, today);
  return (
    <time dateTime={clock ? `${day}T${clock}` : day}>
      {isLate && <em>{p(STANDARD_ORDER_LABELS.overdue)}</em>}
      {isLate && <span className={isKnown && !time ? 'k-hidden' : undefined}> · </span>}
      {/* Whoever sees the entry sees the day above it. */}
      <span className={isKnown ? 'k-hidden' : undefined}>
        {shortDay(day, today, locale)}
        {time && ' · '}
      </span>
      {time && timeFormats(locale).clock.format(time)}
    </time>
  );
}
