import { type FormEvent, useEffect, useEffectEvent, useState } from 'react';
import { localDateTimeOf, timeOf, utcText } from '../../../base/dates';
import { ownValue } from '../../../base/lookup';
import { REFUSAL_TEXTS } from '../../../content/texts/refusal-texts';
import { REMINDER_TEXTS } from '../../../content/texts/reminder-texts';
import type { BoardDocument } from '../../../model/board/types';
import { editStandardElement } from '../../../model/element/edit-element';
import { nextFullHour } from '../../../model/time/time-range';
import { createTimelineEntry } from '../../../model/time/timeline-entry';
import { useLocale } from '../../../shell/language/locale';
import { hasNativeBridge } from '../../../shell/native/bridge';
import { changeProject } from '../../../ui/change-project';
import { DateInput } from '../../../ui/fields/date-input';
import { FormFoot } from '../../../ui/fields/form-foot';
import { PanelField } from '../../../ui/fields/panel-field';
import { forgetForm, useKeptForm } from '../../../ui/fields/use-kept-form';
import { SymbolIcon } from '../../../ui/icons/system-icon';
import { makeRoomAction } from '../../../ui/make-room';
import { closeConfirmation, confirmStored } from '../../../ui/notices/confirm-stored';
import { keepClearOfNotices } from '../../../ui/notices/notice-place';
import { FormSheet } from '../../../ui/overlay/form-sheet';
import { useOverlayStack } from '../../../ui/overlay/use-overlay-stack';
import type { ProjectAccess } from '../../../ui/project-access';
import { useMinute } from '../../../ui/use-minute';
import { useReminder } from '../../../ui/use-reminder';
import { QUICK_ENTRY_KINDS, QUICK_ENTRY_LABELS } from './timeline-texts';

interface QuickEntryProps extends ProjectAccess {
  root: BoardDocument;
  /** The time to which the person has moved the timeline; undefined for the present. */
  at(): number | undefined;
  /** Called with the time in the open form, and with undefined when it closes. */
  onAim(time: number | undefined): void;
  /** Scrolls to a time that was chosen or saved. */
  onShow(time: number): void;
}

interface Draft {
  kind: (typeof QUICK_ENTRY_KINDS)[number]['kind'];
  /** YYYY-MM-DDTHH:MM, local. Without one it's the present, also in a form that stays open for days. */
  time?: string;
}

/** What happens now is noted now, but nobody is reminded of it: a reminder begins with the next full hour. */
const usualTime = (kind: Draft['kind'], now: number): number => (kind === 'reminder' ? nextFullHour(now) : now);

/** Buttons and form for adding an entry at a time. */
export function TimelineQuickEntry({ root, at, onAim, onShow, ...project }: QuickEntryProps) {
  const { p } = useLocale();
  const remind = useReminder(project);
  /** Why the form wasn't saved. It is said in the form only, which a step back closes, too. */
  const [refusal, setRefusal] = useState<string>();
  /** Why the device won't remind of the new entry. */
  const [message, setMessage] = useState('');

  const { active: draft, open, close } = useOverlayStack<Draft>(root, `timeline-draft:${root.id}`);
  // Values from the history may be invalid.
  const entry = QUICK_ENTRY_KINDS.find(({ kind }) => kind === draft?.kind);
  const formName = `entry:${entry?.kind}`;

  const now = useMinute();
  const aim = useEffectEvent(onAim);
  const time = entry && (draft?.time ? timeOf(draft.time) : usualTime(entry.kind, now));
  useEffect(() => {
    aim(time);
    return () => aim(undefined);
  }, [time]);

  const discard = () => {
    forgetForm(formName);
    close();
  };
  const save = async (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    const fields = new FormData(event.currentTarget);
    const [title, when, note] = ['title', 'when', 'note'].map((name) => `${fields.get(name) ?? ''}`.trim());
    const [date = '', clock = ''] = when!.split('T');
    const reminds = entry!.kind === 'reminder';
    if (reminds && !(timeOf(when) > Date.now())) {
      setRefusal('future');
      return;
    }
    const created = changeProject(
      project,
      (newest) => {
        const made = createTimelineEntry(newest, entry!.kind, title!, note!, date, clock);
        if (!reminds || !hasNativeBridge()) return made;
        return { ...made, root: editStandardElement(made.root, made.ref, { reminderEnabled: true }) };
      },
      {
        onRefused: setRefusal,
        onSaving: confirmStored(`${p(QUICK_ENTRY_LABELS.saved)} · ${title}`, project),
      },
    );
    if (!created) return;

    discard();
    onShow(timeOf(when));
    if (reminds && hasNativeBridge()) setMessage((await remind(created.ref, note)) ?? '');
  };

  return (
    <div data-kfw-no-gesture>
      <div ref={keepClearOfNotices} className="quick" hidden={!!entry}>
        {message && !entry && <p role="alert">{message}</p>}
        <div>
          {QUICK_ENTRY_KINDS.map(({ kind, icon, label }) => (
            <button
              key={kind}
              type="button"
              data-quick-kind={kind}
              title={p(label)}
              onClick={() => {
                setRefusal(undefined);
                setMessage('');
                closeConfirmation();
                const chosen = at();
                const isOver = kind === 'reminder' && chosen! <= Date.now();
                open({ kind, ...(chosen && !isOver && { time: localDateTimeOf(utcText(chosen)) }) });
              }}
            >
              <span className="k-tool">
                <SymbolIcon name={icon} />
              </span>
              {p(label)}
            </button>
          ))}
        </div>
      </div>
      {entry && (
        <FormSheet title={p(entry.label)} onClose={close} source={`korvo:timeline-draft:${root.id}`}>
          <EntryForm
            key={entry.kind}
            name={formName}
            isReminder={entry.kind === 'reminder'}
            time={draft!.time || localDateTimeOf(utcText(time!))}
            refusal={refusal}
            onInput={() => setRefusal(undefined)}
            onTime={(value) => {
              open({ kind: entry.kind, time: value }, true);
              onShow(timeOf(value));
            }}
            onSave={save}
            onCancel={discard}
            onReopen={() => open(draft!)}
          />
        </FormSheet>
      )}
    </div>
  );
}

interface EntryFormProps {
  /** Under this name it keeps what was typed. */
  name: string;
  isReminder: boolean;
  time: string;
  /** The code with which it was refused. */
  refusal: string | undefined;
  onInput(): void;
  onTime(value: string): void;
  onSave(event: FormEvent<HTMLFormElement>): Promise<void>;
  onCancel(): void;
  onReopen(): void;
}

function EntryForm({ name, isReminder, time, refusal, onInput, onTime, onSave, onCancel, onReopen }: EntryFormProps) {
  const { p, t } = useLocale();
  const { keptValue, keepForm } = useKeptForm(name);
  const isOver = refusal === 'future';
  return (
    <form
      className="k-form"
      onInput={(event) => {
        onInput();
        keepForm(event.currentTarget);
      }}
      onSubmit={(event) => void onSave(event)}
    >
      <PanelField label={t('title')}>
        <input
          name="title"
          aria-label={t('title')}
          defaultValue={keptValue('title')}
          maxLength={120}
          required
          data-autofocus
        />
      </PanelField>
      <PanelField label={p(QUICK_ENTRY_LABELS.when)} wrong={isOver ? p(REMINDER_TEXTS.future) : undefined}>
        <DateInput
          name="when"
          aria-label={p(QUICK_ENTRY_LABELS.when)}
          type="datetime-local"
          value={time}
          onChange={onTime}
          required
        />
      </PanelField>
      <PanelField label={p(QUICK_ENTRY_LABELS.note)}>
        <textarea name="note" defaultValue={keptValue('note')} rows={1} maxLength={2000} />
      </PanelField>
      {isReminder && !hasNativeBridge() && <p className="k-small">{p(REMINDER_TEXTS.reminderAndroid)}</p>}
      <FormFoot
        save={t('save')}
        onBack={onCancel}
        again={{ form: name, open: onReopen }}
        trouble={
          refusal === undefined || isOver ? undefined : p(ownValue(REFUSAL_TEXTS, refusal) ?? QUICK_ENTRY_LABELS.failed)
        }
        help={makeRoomAction(refusal, onInput)}
      />
    </form>
  );
}
