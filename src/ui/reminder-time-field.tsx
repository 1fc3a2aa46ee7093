import { useState, useSyncExternalStore } from 'react';
import { localDateOf, localDateTimeOf, momentOrStart, timeOf, utcText } from '../base/dates';
import { momentFormat } from '../base/moment-format';
import { REMINDER_TEXTS as TEXTS } from '../content/texts/reminder-texts';
import type { BoardNode } from '../model/board/types';
import { useLocale } from '../shell/language/locale';
import { lastReminderError, planReminder, watchReminderError } from '../shell/native/reminders';
import { hasNativeBridge } from '../shell/native/router';
import { DateInput } from './fields/date-input';
import { PanelField } from './fields/panel-field';
import { CheckButton } from './pieces/check-button';

interface ReminderTimeFieldProps {
  node: BoardNode;
  /** Id of the project. */
  scope: string;
  patch(changes: Partial<BoardNode>): void;
  /** The local day of the new time, or "origin" when the time was removed. */
  onTime(day: string): void;
}

/** The due time of an element, and the switch for its reminder. */
export function ReminderTimeField({ node, scope, patch, onTime }: ReminderTimeFieldProps) {
  const { p, locale } = useLocale();
  const syncError = useSyncExternalStore(watchReminderError, lastReminderError);
  const [planError, setPlanError] = useState('');
  const [isPlanning, setPlanning] = useState(false);
  const hasBridge = hasNativeBridge();
  const isOn = node.reminderEnabled === true;
  const error = isOn ? syncError : planError;
  const isDisabled = node.locked || isPlanning;

  const setTime = (value: string) => {
    setPlanError('');
    if (!value) {
      patch({ moment: '', start: '', end: '', reminderEnabled: false });
      onTime('origin');
      return;
    }
    const time = timeOf(value);
    if (Number.isNaN(time)) return;
    const start = localDateOf(time);
    patch({ moment: utcText(time), start, end: '', reminderEnabled: isOn && time > Date.now() });
    onTime(start);
  };

  const setReminder = async (wanted: boolean) => {
    setPlanError('');
    if (!wanted) {
      patch({ reminderEnabled: false });
      return;
    }
    setPlanning(true);
    const body = momentFormat(locale).format(timeOf(node.moment));
    const { ok, reason } = await planReminder(scope, node, p(TEXTS.reminder), body);
    setPlanning(false);
    if (ok) patch({ reminderEnabled: true });
    else setPlanError(reason || 'schedule');
  };

  return (
    <div className="vx-time-field">
      <PanelField
        label={p(TEXTS.moment)}
        hint={node.moment ? p(hasBridge ? TEXTS.reminderTiming : TEXTS.reminderAndroid) : undefined}
      >
        <DateInput
          type="datetime-local"
          value={localDateTimeOf(momentOrStart(node))}
          disabled={isDisabled}
          onChange={setTime}
        />
      </PanelField>
      {/* biome-ignore lint/a11y/noLabelWithoutControl: the button is inside */}
      <label className="k-set">
        <span>{p(TEXTS.remindAt)}</span>
        <CheckButton
          label={p(TEXTS.reminder)}
          checked={isOn}
          disabled={isDisabled || !hasBridge || !(timeOf(node.moment) > Date.now())}
          onChange={(wanted) => void setReminder(wanted)}
        />
      </label>
      {error && (
        <p className="k-wrong" role="alert">
          {p(error === 'permission' ? TEXTS.reminderDenied : TEXTS.reminderFailed)}
        </p>
      )}
    </div>
  );
}
