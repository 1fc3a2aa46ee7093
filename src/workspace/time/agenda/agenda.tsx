import { type MouseEvent, useEffect, useEffectEvent, useMemo, useState } from 'react';
import { flushSync } from 'react-dom';
import { localClockOf } from '../../../base/dates';
import { STANDARD_ORDER_LABELS } from '../../../content/texts/standard-order-labels';
import { shownTitle } from '../../../model/board/shown-title';
import { completeStandardElement } from '../../../model/element/done';
import { type AgendaRow, buildAgendaModel, compareAgendaRows } from '../../../model/order-table/agenda-rows';
import { type ElementKey, elementKey } from '../../../model/records/element-ref';
import { useLocale } from '../../../shell/language/locale';
import { changeProject } from '../../../ui/change-project';
import { keepInPlace } from '../../../ui/motion/keep-in-place';
import { offerUndo } from '../../../ui/notices/offer-undo';
import { useOverlayStack } from '../../../ui/overlay/use-overlay-stack';
import { Chip } from '../../../ui/pieces/chip';
import { Empty } from '../../../ui/pieces/empty';
import { LongList } from '../../../ui/pieces/long-list';
import { TICK_PAUSE } from '../../../ui/records/use-project-changes';
import { useElementState } from '../../../ui/use-element-state';
import { useMinute, useToday } from '../../../ui/use-minute';
import type { WorkspacePageProps } from '../../page-props';
import './agenda.css';
import { timeFormats } from '../../../base/time-formats';
import { type AgendaDraft, agendaKey } from './agenda-draft';
import { AgendaEditor } from './agenda-editor';
import { AgendaLine } from './agenda-line';
import { agendaLines, dayTitle, foldOverdue, type AgendaLine as Line, tasksFarBelow } from './agenda-lines';
import { AGENDA_LABELS } from './agenda-texts';

/** Upcoming entries by day, followed by open tasks. */
export function Agenda(props: WorkspacePageProps) {
  const { root, preview, onOpen } = props;
  const { locale, p } = useLocale();
  const formats = timeFormats(locale);
  const today = useToday();
  const clock = localClockOf(useMinute());
  const [ticked, setTicked] = useState<readonly AgendaRow[]>([]);
  const rows = useMemo(() => withTicked(buildAgendaModel(root, today).agenda, ticked), [root, today, ticked]);
  const lines = useMemo(
    () => agendaLines(rows, today, clock, (day) => (day ? dayTitle(day, today, formats) : p(AGENDA_LABELS.undated))),
    [rows, today, clock, formats, p],
  );
  const [isUnfolded, setIsUnfolded] = useState(false);
  const { folded, older, newer } = foldOverdue(lines, today);
  const undated = tasksFarBelow(newer);
  /** The entry to scroll to: one that was just written, or the first without a day, which then gets the focus. */
  const [aim, setAim] = useElementState<{ key: ElementKey; takesFocus?: boolean } | undefined>(root, undefined);
  const isAim = (line: Line) => line.part === 'row' && line.row.item.key === aim?.key;
  if (!isUnfolded && older.some(isAim)) setIsUnfolded(true);
  const [message, setMessage] = useState('');
  const editor = useOverlayStack<AgendaDraft>(root, agendaKey(root.id), !preview);

  const complete = (row: AgendaRow) => {
    const { item } = row;
    setMessage('');
    if (ticked.includes(row)) return;
    const completed = changeProject(props, (newest) => completeStandardElement(newest, item.ref));
    if (!completed) return;
    setTicked([...ticked, row]);
    offerUndo(`${p(AGENDA_LABELS.done)} · ${shownTitle(item.title, locale)}`, completed.step);
  };
  const removeTicked = useEffectEvent(() => {
    // The focused row must be gone before another one can get the focus.
    flushSync(() => setTicked([]));
    focusNeighbour(rows, ticked);
  });
  useEffect(() => {
    if (ticked.length === 0) return undefined;
    const timer = setTimeout(() => removeTicked(), TICK_PAUSE);
    return () => clearTimeout(timer);
  }, [ticked]);
  const press = ({ item, kind, personal }: AgendaRow) => {
    if (!personal) return onOpen(item.ref);
    setMessage('');
    editor.open({ kind, key: item.key });
  };
  /** The older entries unfold upwards, so that one still sees the newest ones and today. */
  const fold = ({ currentTarget }: MouseEvent) => {
    const newest = currentTarget.parentElement!.nextElementSibling!;
    keepInPlace(newest, () => setIsUnfolded(!isUnfolded));
  };
  const arrive = () => {
    if (aim?.takesFocus) focusRow(aim.key);
    setAim(undefined);
  };
  const list = (shown: readonly Line[]) => (
    <LongList items={shown} aim={shown.find(isAim)} onAimed={arrive}>
      {(line) => (
        <AgendaLine
          key={line.key}
          line={line}
          today={today}
          disabled={preview}
          isTicked={line.part === 'row' && ticked.includes(line.row)}
          onDone={complete}
          onPress={press}
        />
      )}
    </LongList>
  );
  return (
    <div className="kfw-agenda">
      <section className="k-agenda" data-order-agenda="timeline">
        {isUnfolded && older.length > 0 && list(older)}
        {(folded || undated.length > 0) && (
          <div className="ways" data-thread={isUnfolded && folded ? 'runs' : undefined}>
            {folded && (
              <Chip aria-expanded={isUnfolded} disabled={preview} onClick={fold}>
                {p(STANDARD_ORDER_LABELS.overdue)} · {folded}
              </Chip>
            )}
            {undated.length > 0 && (
              <Chip disabled={preview} onClick={() => setAim({ key: undated[0]!.item.key, takesFocus: true })}>
                {p(AGENDA_LABELS.undated)} · {undated.length}
              </Chip>
            )}
          </div>
        )}
        {rows.length > 0 ? list(newer) : <Empty motif="appointment">{p(AGENDA_LABELS.empty)}</Empty>}
      </section>
      {message && !editor.active && (
        <p className="message" role="alert">
          {message}
        </p>
      )}
      <AgendaEditor
        {...props}
        editor={editor}
        onSaved={(entry) => setAim({ key: elementKey(entry) })}
        onMessage={setMessage}
      />
    </div>
  );
}

/** The rows with those that were just ticked off, where they were. What repeats already has its next date by then. */
function withTicked(rows: readonly AgendaRow[], ticked: readonly AgendaRow[]): readonly AgendaRow[] {
  if (ticked.length === 0) return rows;
  const keys = new Set(ticked.map(({ item }) => item.key));
  return [...rows.filter(({ item }) => !keys.has(item.key)), ...ticked].sort(compareAgendaRows);
}

/** The focused row disappears, so the next one gets the focus: its tick, if it has one. */
function focusNeighbour(rows: readonly AgendaRow[], gone: readonly AgendaRow[]): void {
  const isLeft = (row: AgendaRow) => !gone.includes(row);
  const place = rows.indexOf(gone.at(-1)!);
  const { key } = (rows.slice(place).find(isLeft) ?? rows.slice(0, place).findLast(isLeft))?.item ?? {};
  if (!key || document.activeElement !== document.body) return;
  focusRow(key);
}

const focusRow = (key: ElementKey) => rowOf(key)?.querySelector('button')?.focus({ preventScroll: true });

/** Rows that are far from sight aren't in the page. */
const rowOf = (key: string) => document.querySelector(`[data-order-key="${CSS.escape(key)}"]`)?.parentElement;
