import { useMemo, useState } from 'react';
import { localClockOf } from '../../../base/dates';
import { completeStandardElement } from '../../../model/element/done';
import { type AgendaRow, buildAgendaModel } from '../../../model/order-table/agenda-rows';
import type { ElementKey } from '../../../model/records/element-ref';
import { useLocale } from '../../../shell/language/locale';
import { changeProject } from '../../../ui/change-project';
import { offerUndo } from '../../../ui/notices/offer-undo';
import { useOverlayStack } from '../../../ui/overlay/use-overlay-stack';
import { Empty } from '../../../ui/pieces/empty';
import { LongList } from '../../../ui/pieces/long-list';
import { useMinute, useToday } from '../../../ui/use-minute';
import type { WorkspacePageProps } from '../../page-props';
import './agenda.css';
import { timeFormats } from '../../../base/time-formats';
import { type AgendaDraft, agendaKey } from './agenda-draft';
import { AgendaEditor } from './agenda-editor';
import { AgendaLine } from './agenda-line';
import { agendaLines, dayTitle } from './agenda-lines';
import { AGENDA_LABELS } from './agenda-texts';

/** Upcoming entries by day, followed by open tasks. */
export function Agenda(props: WorkspacePageProps) {
  const { root, preview, onOpen, onUndo } = props;
  const { locale, p } = useLocale();
  const formats = timeFormats(locale);
  const today = useToday();
  const clock = localClockOf(useMinute());
  const rows = useMemo(() => buildAgendaModel(root, today).agenda, [root, today]);
  const lines = useMemo(
    () => agendaLines(rows, today, clock, (day) => dayTitle(day, today, formats)),
    [rows, today, clock, formats],
  );
  const [message, setMessage] = useState('');
  const editor = useOverlayStack<AgendaDraft>(agendaKey(root.id), !preview);

  const complete = ({ item }: AgendaRow) => {
    setMessage('');
    if (!changeProject(props, (newest) => completeStandardElement(newest, item.ref))) return;
    offerUndo(`${p(AGENDA_LABELS.done)} · ${item.title}`, onUndo);
    focusNeighbour(rows, item.key);
  };
  const press = ({ item, kind, personal }: AgendaRow) => {
    if (!personal) return onOpen(item.ref);
    setMessage('');
    editor.open({ kind, key: item.key });
  };
  return (
    <div className="kfw-agenda">
      <section className="k-agenda" aria-label={p(AGENDA_LABELS.agenda)} data-order-agenda="timeline">
        {rows.length > 0 ? (
          <LongList items={lines}>
            {(line) => (
              <AgendaLine
                key={line.key}
                line={line}
                today={today}
                disabled={preview}
                onDone={complete}
                onPress={press}
              />
            )}
          </LongList>
        ) : (
          <Empty motif="appointment">{p(AGENDA_LABELS.empty)}</Empty>
        )}
      </section>
      {message && !editor.active && (
        <p className="message" role="alert">
          {message}
        </p>
      )}
      <AgendaEditor {...props} editor={editor} onMessage={setMessage} />
    </div>
  );
}

/** The focused row disappears, so the next one gets the focus: its tick, if it has one. */
function focusNeighbour(rows: readonly AgendaRow[], gone: ElementKey): void {
  const place = rows.findIndex(({ item }) => item.key === gone);
  const { key } = (rows[place + 1] ?? rows[place - 1])?.item ?? {};
  setTimeout(() => {
    if (!key || document.activeElement !== document.body) return;
    const row = document.querySelector(`[data-order-key="${CSS.escape(key)}"]`)?.parentElement;
    row?.querySelector('button')?.focus({ preventScroll: true });
  });
}
