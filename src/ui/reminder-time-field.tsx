import { useState, useSyncExternalStore } from 'react';
import { timeOf } from '../base/dates';
import { momentFormat } from '../base/moment-format';
import { REMINDER_TEXTS as TEXTS } from '../content/texts/reminder-texts';
import { storedDates } from '../model/board/stored-dates';
import type { BoardDocument, BoardNode } from '../model/board/types';
import { entryRef } from '../model/edit/element-index';
import { useLocale } from '../shell/language/locale';
import { hasNativeBridge } from '../shell/native/bridge';
import { lastReminderError, planReminder, watchReminderError } from '../shell/native/reminders';
import { MomentFields } from './fields/moment-fields';
import { CheckButton } from './pieces/check-button';

interface ReminderTimeFieldProps {
  root: BoardDocument;
  board: BoardDocument;
  node: BoardNode;
  patch(changes: Partial<BoardNode>): void;
  /** The local day of the new time, or "origin" when the time was removed. */
  onTime(day: string): void;
}

/** The due time of an element, and the switch for its reminder. */
export function ReminderTimeField({ root, board, node: stored, patch, onTime }: ReminderTimeFieldProps) {
  // The block calculates with this time.
  const node = storedDates(stored);
  const { p, locale } = useLocale();
  const syncError = useSyncExternalStore(watchReminderError, lastReminderError);
  const [planError, setPlanError] = useState('');
  const [isPlanning, setPlanning] = useState(false);
  const hasBridge = hasNativeBridge();
  const isOn = node.reminderEnabled === true;
  const error = isOn ? syncError : planError;
  const isDisabled = node.locked || isPlanning;

  const setTime = (start: string, moment: string) => {
    setPlanError('');
    // What lasts some days keeps its length.
    patch({ moment, start, ...(!start && { end: '' }) });
    onTime(start || 'origin');
  };

  const setReminder = async (wanted: boolean) => {
    setPlanError('');
    if (!wanted) {
      patch({ reminderEnabled: false });
      return;
    }
    setPlanning(true);
    const body = momentFormat(locale).format(timeOf(node.moment));
    const { ok, reason } = await planReminder(root, entryRef({ node: stored, board }), node, p(TEXTS.reminder), body);
    setPlanning(false);
    if (ok) patch({ reminderEnabled: true });
    else setPlanError(reason || 'schedule');
  };

  return (
    <div className="vx-time-field">
      <MomentFields dated={node} disabled={isDisabled} onChange={setTime} />
      {node.moment && <p className="k-small">{p(hasBridge ? TEXTS.reminderTiming : TEXTS.reminderAndroid)}</p>}
      {/* biome-ignore lint/a11y/noLabelWithoutControl: the button is inside */}
      <label className="k-set">
        <span>{p(TEXTS.remindAt)}</span>
        <CheckButton
          label={p(TEXTS.reminder)}
          checked={isOn}
          // What repeats also reminds after its first time.
          disabled={isDisabled || !hasBridge || !(isOn || timeOf(node.moment) > Date.now())}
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
