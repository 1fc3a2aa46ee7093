import { type FormEvent, type ReactNode, useEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { clockOfNode, composeMoment, dateOfNode, localDateOf, localTime } from '../../../base/dates';
import { ownValue } from '../../../base/lookup';
import { REFUSAL_TEXTS } from '../../../content/texts/refusal-texts';
import { REMINDER_TEXTS } from '../../../content/texts/reminder-texts';
import type { AgendaKind } from '../../../content/vocabulary/agenda-kinds';
import type { BoardTreeEntry } from '../../../model/board/tree';
import type { BoardDocument } from '../../../model/board/types';
import { updateElementFields } from '../../../model/edit/element-fields';
import { findElement, refOf } from '../../../model/edit/element-index';
import { createDayPlanEntry } from '../../../model/order-table/day-plan';
import { useLocale } from '../../../shell/language/locale';
import { hasNativeBridge } from '../../../shell/native/router';
import { changeProject } from '../../../ui/change-project';
import { confirmStored } from '../../../ui/confirm-stored';
import { CheckField } from '../../../ui/fields/check-field';
import { useKeptForm } from '../../../ui/fields/use-kept-form';
import { useReminder } from '../../../ui/use-reminder';
import type { WorkspacePageProps } from '../../page-props';
import { QUICK_ENTRY_LABELS } from '../timeline/timeline-texts';
import { AGENDA_LABELS } from './agenda-texts';

export interface AgendaFormProps extends Pick<WorkspacePageProps, 'getRoot' | 'onDocumentChange' | 'onUndo'> {
  kind: AgendaKind;
  /** The edited entry. Without one, or if it was deleted, a new one is created. */
  edited: BoardTreeEntry | undefined;
  onClose(): void;
  /** Shows a message after the form has closed. */
  onMessage(text: string): void;
}

/** The values of the fields. */
interface Entry {
  name: string;
  day: string;
  time: string;
}

/** The reason why the entry can't be saved. */
interface Fault {
  field?: keyof Entry;
  text: string;
}

export function AgendaForm({ kind, edited, onClose, onMessage, onUndo, ...project }: AgendaFormProps) {
  const { p, t } = useLocale();
  const remind = useReminder(project);
  const { node } = edited ?? {};
  const { keptValue, keepForm } = useKeptForm(`agenda:${project.getRoot().id}:${kind}:${node?.id ?? ''}`);
  const time = keptValue('time') ?? (node && clockOfNode(node));
  const [notifies, setNotifies] = useState((keptValue('notifies') ?? `${!!node?.reminderEnabled}`) === 'true');
  const [hasTime, setHasTime] = useState(!!time);
  const [fault, setFault] = useState<Fault>();
  const reminds = kind === 'reminder' || notifies;
  const canRemind = hasNativeBridge();

  // Focused if nothing else is: the button that chose the kind has disappeared.
  const first = useRef<HTMLInputElement>(null);
  useEffect(() => {
    if (document.activeElement === document.body) first.current!.focus();
  }, []);

  const write = (root: BoardDocument, { name, day, time }: Entry) => {
    const reminderEnabled = reminds && canRemind;
    const ref = edited && refOf(edited);
    const former = ref && findElement(root, ref)?.node;
    if (former) {
      const changes = { text: name, ...composeMoment(day, time, former), reminderEnabled };
      return { root: updateElementFields(root, ref, changes), ref };
    }
    const added = createDayPlanEntry(root, kind, name, '', day, time);
    if (!reminderEnabled) return added;
    return { ...added, root: updateElementFields(added.root, added.ref, { reminderEnabled }) };
  };
  const save = async (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    const fields = new FormData(event.currentTarget);
    const read = (name: keyof Entry) => `${fields.get(name) ?? ''}`.trim();
    const entry = { name: read('name'), day: read('day'), time: read('time') };
    if (reminds && !(localTime(entry.day, entry.time) > Date.now())) {
      setFault({ field: 'time', text: p(AGENDA_LABELS.future) });
      return;
    }
    const saved = changeProject(project, (newest) => write(newest, entry), {
      onSaving: confirmStored(edited ? undefined : `${p(QUICK_ENTRY_LABELS.saved)} · ${entry.name}`, {
        ...project,
        onUndo,
      }),
      onRefused: (code) => setFault({ text: p(ownValue(REFUSAL_TEXTS, code) ?? AGENDA_LABELS.failed) }),
    });
    if (!saved) return;
    onClose();
    if (reminds && canRemind) onMessage((await remind(saved.ref)) ?? '');
  };
  /** Shows the browser's validation message, which some hosts of the page don't display. */
  const tellInvalid = (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    const field = event.target as HTMLInputElement;
    if (event.currentTarget.querySelector(':invalid') !== field) return;
    setFault({ field: field.name as keyof Entry, text: field.validationMessage });
    field.focus();
  };

  const field = (name: keyof Entry, label: string, input: ReactNode) => (
    // biome-ignore lint/a11y/noLabelWithoutControl: the control is inside
    <label className="k-field" data-wrong={fault?.field === name || undefined}>
      <span>{label}</span>
      {input}
    </label>
  );
  return (
    <form
      onSubmit={(event) => void save(event)}
      onInvalid={tellInvalid}
      onInput={(event) => {
        keepForm(event.currentTarget);
        setFault(undefined);
      }}
    >
      {field(
        'name',
        p(AGENDA_LABELS.title),
        <input
          ref={first}
          name="name"
          defaultValue={keptValue('name') ?? node?.text}
          maxLength={120}
          pattern=".*\S.*"
          required
          dir="auto"
          data-autofocus
        />,
      )}
      <div className="moment">
        {field(
          'day',
          p(AGENDA_LABELS.date),
          <input
            name="day"
            type="date"
            defaultValue={
              keptValue('day') ?? (node ? dateOfNode(node) : kind === 'task' ? '' : localDateOf(Date.now()))
            }
            required={kind !== 'task' || reminds || hasTime}
          />,
        )}
        {field(
          'time',
          p(AGENDA_LABELS.time),
          <input
            name="time"
            type="time"
            defaultValue={time}
            required={reminds}
            onChange={(event) => setHasTime(event.target.value !== '')}
          />,
        )}
      </div>
      <input type="hidden" name="notifies" value={`${notifies}`} />
      {fault && (
        <p className="k-wrong" role="alert">
          {fault.text}
        </p>
      )}
      {canRemind && kind !== 'reminder' && (
        <CheckField
          label={p(AGENDA_LABELS.notify)}
          checked={notifies}
          onChange={(checked) => {
            flushSync(() => setNotifies(checked));
            keepForm(first.current!.form!);
          }}
        />
      )}
      {!canRemind && kind === 'reminder' && <p className="k-small">{p(REMINDER_TEXTS.reminderAndroid)}</p>}
      <button type="submit" className="k-button main">
        {t('save')}
      </button>
    </form>
  );
}
