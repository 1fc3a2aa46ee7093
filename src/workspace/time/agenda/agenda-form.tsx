import { type ComponentProps, type FormEvent, useEffect, useRef, useState } from 'react';
import { clockOfNode, composeMoment, dateOfNode, localTime } from '../../../base/dates';
import { ownValue } from '../../../base/lookup';
import { mergeTexts } from '../../../base/merge-texts';
import { REFUSAL_TEXTS } from '../../../content/texts/refusal-texts';
import { REMINDER_TEXTS } from '../../../content/texts/reminder-texts';
import { STANDARD_ORDER_LABELS } from '../../../content/texts/standard-order-labels';
import type { AgendaKind } from '../../../content/vocabulary/agenda-kinds';
import type { BoardDocument } from '../../../model/board/types';
import { entryRef } from '../../../model/edit/element-index';
import { formName } from '../../../model/edit/naming';
import { type DatedEntry, entryToday } from '../../../model/element/due';
import { editStandardElement } from '../../../model/element/edit-element';
import { lastingKey } from '../../../model/element/kept-refs';
import { recurrenceOf } from '../../../model/element/standard-record';
import { createDayPlanEntry } from '../../../model/order-table/day-plan';
import type { ElementRef } from '../../../model/records/element-ref';
import { useLocale } from '../../../shell/language/locale';
import { hasNativeBridge } from '../../../shell/native/bridge';
import { changeProject } from '../../../ui/change-project';
import { CheckField } from '../../../ui/fields/check-field';
import { FormFoot } from '../../../ui/fields/form-foot';
import { inOneLine, typedIntoLines } from '../../../ui/fields/one-line';
import { PanelField } from '../../../ui/fields/panel-field';
import { forgetForm, useKeptForm } from '../../../ui/fields/use-kept-form';
import { confirmStored } from '../../../ui/notices/confirm-stored';
import type { NoticeAction } from '../../../ui/notices/notices';
import { helpAgainst } from '../../../ui/notices/refusal-text';
import { EarlierDates } from '../../../ui/records/earlier-dates';
import { recordFacts } from '../../../ui/records/entry-meta';
import { GoneElement } from '../../../ui/records/known-element';
import { LockNote } from '../../../ui/records/lock-note';
import { useToday } from '../../../ui/use-minute';
import { useReminder } from '../../../ui/use-reminder';
import type { WorkspacePageProps } from '../../page-props';
import { QUICK_ENTRY_LABELS } from '../timeline/timeline-texts';
import { AGENDA_LABELS } from './agenda-texts';
import { remindsTooLate } from './reminds-too-late';

export interface AgendaFormProps extends Pick<WorkspacePageProps, 'getRoot' | 'onDocumentChange'> {
  kind: AgendaKind;
  /** The edited entry. Without one, or if it was deleted, a new one is created. */
  edited: DatedEntry | undefined;
  onClose(): void;
  onReopen(): void;
  onSaved(entry: ElementRef): void;
  /** Shows a message after the form has closed. */
  onMessage(text: string): void;
}

type Field = 'name' | 'day' | 'time';
type InputAttributes = ComponentProps<'input'> & { 'data-autofocus'?: boolean };

/** The reason why the entry can't be saved. */
interface Fault {
  field?: Field;
  text: string;
  help?: NoticeAction;
}

export function AgendaForm({ kind, edited, onClose, onReopen, onSaved, onMessage, ...project }: AgendaFormProps) {
  const { p, t, locale } = useLocale();
  const remind = useReminder(project);
  // When the element is removed elsewhere, its last values stay in the form.
  const [node, setNode] = useState(edited?.node);
  if (edited && edited.node !== node) setNode(edited.node);
  const [key] = useState(edited ? lastingKey(project.getRoot(), entryRef(edited)) : '');
  const form = `agenda:${kind}:${key}`;
  const { kept, keep, opened } = useKeptForm(form, { name: node && formName(node, locale) });
  // Only the fields that the person has changed. The others follow the element, which may be edited elsewhere too.
  const [changes, setChanges] = useState<Partial<Record<Field | 'notifies', string>>>(kept);
  // A form may stay open for days.
  const today = useToday();
  const initialDay = kind === 'task' ? '' : today;
  const entryOf = (stored = node): Record<Field, string> => ({
    name: changes.name ?? (stored ? formName(stored, locale) : ''),
    day: changes.day ?? (stored ? dateOfNode(stored) : initialDay),
    time: changes.time ?? (stored ? clockOfNode(stored) : ''),
  });
  const entry = entryOf();
  const notifies = changes.notifies ? changes.notifies === 'true' : !!node?.reminderEnabled;
  const [fault, setFault] = useState<Fault>();
  const canRemind = hasNativeBridge();
  // Elsewhere one doesn't see the switch.
  const reminds = kind === 'reminder' || (canRemind && notifies);

  // Focused if nothing else is: the button that chose the kind has disappeared.
  const first = useRef<HTMLInputElement>(null);
  useEffect(() => {
    if (document.activeElement === document.body) first.current!.focus();
  }, []);

  const change = (name: keyof typeof changes, value: string) => {
    const next = { ...changes, [name]: value };
    keep(next);
    setChanges(next);
    setFault(undefined);
  };
  /** Nothing of what was typed is needed any more. */
  const close = () => {
    forgetForm(form);
    onClose();
  };
  const write = (root: BoardDocument) => {
    const former = ref && entryToday(root, ref)?.node;
    const { name, day, time } = entryOf(former);
    const text = name.trim();
    if (former) {
      // Where the device can't remind, one doesn't see whether another one does.
      const reminderEnabled = canRemind ? reminds : former.reminderEnabled;
      const merged = mergeTexts(opened.name ?? '', formName(former, locale), name).trim();
      const fields = { text: merged, ...composeMoment(day, time, former), reminderEnabled };
      return { root: editStandardElement(root, ref, fields), ref };
    }
    const added = createDayPlanEntry(root, kind, text, '', day, time);
    if (!reminds || !canRemind) return added;
    return { ...added, root: editStandardElement(added.root, added.ref, { reminderEnabled: true }) };
  };
  const save = async (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    if (reminds && remindsTooLate(kind, entry, edited)) {
      setFault({ field: 'time', text: p(AGENDA_LABELS.future) });
      return;
    }
    const done = p((edited ? STANDARD_ORDER_LABELS : QUICK_ENTRY_LABELS).saved);
    const saved = changeProject(project, write, {
      onSaving: confirmStored(`${done} · ${entry.name.trim()}`, project),
      onRefused: (code, refusal) =>
        setFault({
          text: p(ownValue(REFUSAL_TEXTS, code) ?? AGENDA_LABELS.failed),
          help: helpAgainst(refusal, project, () => setFault(undefined)),
        }),
    });
    if (!saved) return;
    close();
    onSaved(saved.ref);
    const isAhead = localTime(entry.day, entry.time) > Date.now();
    if (reminds && isAhead && canRemind) onMessage((await remind(saved.ref)) ?? '');
  };
  const ref = edited && entryRef(edited);
  const [rhythm] = edited ? recordFacts({ recurrence: recurrenceOf(edited) }, locale) : [];

  const field = (name: Field, label: string, attributes: InputAttributes) => (
    <PanelField label={label} wrong={fault?.field === name ? fault.text : undefined}>
      <input
        {...attributes}
        // Without the message below it, which the field's label holds too
        aria-label={label}
        name={name}
        readOnly={edited?.node.locked}
        value={inOneLine(entry[name])}
        onChange={({ target }) => change(name, typedIntoLines(entry[name], target.value))}
      />
    </PanelField>
  );
  return (
    <form className="k-form" onSubmit={(event) => void save(event)}>
      {ref && <LockNote root={project.getRoot()} element={ref} project={project} />}
      {field('name', p(AGENDA_LABELS.title), {
        ref: first,
        // Tasks of the free canvas may have more, which one must be able to correct.
        maxLength: Math.max(120, node?.text.length ?? 0),
        pattern: '.*\\S.*',
        required: true,
        dir: 'auto',
        'data-autofocus': true,
      })}
      <div className="pair">
        {field('day', p(AGENDA_LABELS.date), {
          type: 'date',
          required: kind !== 'task' || reminds || !!entry.time,
        })}
        {field('time', p(AGENDA_LABELS.time), { type: 'time', required: reminds })}
      </div>
      {rhythm && (
        <p className="k-small">
          {rhythm}. {p(AGENDA_LABELS.laterOnes)}
        </p>
      )}
      <EarlierDates entry={edited} day={entry.day} />
      {canRemind && kind !== 'reminder' && (
        <CheckField
          label={p(AGENDA_LABELS.notify)}
          checked={notifies}
          onChange={(checked) => change('notifies', `${checked}`)}
        />
      )}
      {!canRemind && kind === 'reminder' && <p className="k-small">{p(REMINDER_TEXTS.reminderAndroid)}</p>}
      {node && !edited && <GoneElement />}
      <FormFoot
        save={t('save')}
        onBack={close}
        again={{ form, open: onReopen }}
        trouble={fault?.field ? undefined : fault?.text}
        help={fault?.help}
      />
    </form>
  );
}
