import { type FormEvent, useState } from 'react';
import { clockOfNode, dateOfNode, timeOf, utcText } from '../../base/dates';
import { localizedText } from '../../base/languages';
import { momentFormat } from '../../base/moment-format';
import { DESIGN_LABELS } from '../../content/texts/design-labels';
import { MAP_LABELS } from '../../content/texts/map-labels';
import { REMINDER_TEXTS } from '../../content/texts/reminder-texts';
import { type DatedEntry, entryToday } from '../../model/element/due';
import { lastingKey } from '../../model/element/kept-refs';
import { useLocale } from '../../shell/language/locale';
import { hasNativeBridge } from '../../shell/native/bridge';
import { planReminder } from '../../shell/native/reminders';
import { FormFoot } from '../../ui/fields/form-foot';
import { PanelField } from '../../ui/fields/panel-field';
import { useKeptState } from '../../ui/fields/use-kept-state';
import { Sheet } from '../../ui/overlay/sheet';
import { EarlierDates } from '../../ui/records/earlier-dates';
import { type MapItem, refOfItem } from '../items/map-item';
import { say } from '../operations/say';
import { closeReminderDialog, scheduleItem } from '../operations/tiles/reminder';
import { useMap, useMapState } from '../state/map-context';
import type { MapHandle } from '../state/map-handle';
import { CONTROL_TEXTS } from './control-texts';

/** An element has one time. Who wants to be reminded the evening before would lose the appointment. */
const MOVES = localizedText(
  'Das wird auch der neue Termin.',
  'This becomes its new date, too.',
  'Ce sera aussi sa nouvelle date.',
  'سيصبح هذا موعده الجديد أيضًا.',
  'Bu, yeni tarihi de olur.',
  'Esta será también su nueva fecha.',
);

function entryOfItem(map: MapHandle, item: MapItem): DatedEntry | undefined {
  const ref = refOfItem(item);
  return ref && entryToday(map.host().getRoot(), ref);
}

/** The time that an element has already, for the field. */
function ownTime(map: MapHandle, item: MapItem): string {
  const { node } = entryOfItem(map, item) ?? {};
  const day = node && dateOfNode(node);
  return day ? `${day}T${clockOfNode(node) || '12:00'}` : '';
}

/** Asks when to remind of a tile that was dropped on the time. */
export function ReminderDialog() {
  const map = useMap();
  const { p } = useLocale();
  const item = useMapState(({ reminderItem }) => reminderItem);
  return (
    <Sheet
      open={item !== null}
      onClose={() => closeReminderDialog(map)}
      title={p(CONTROL_TEXTS.whenToRemind)}
      source="korvo:map-reminder"
    >
      {item && <ReminderForm item={item} />}
    </Sheet>
  );
}

function ReminderForm({ item }: { item: MapItem }) {
  const map = useMap();
  const { p, locale } = useLocale();
  const [own] = useState(() => ownTime(map, item));
  const ref = refOfItem(item);
  const [time, setTime] = useKeptState(`reminder:${ref ? lastingKey(map.host().getRoot(), ref) : item.id}`, own);
  const [problem, setProblem] = useState('');
  const [isPlanning, setPlanning] = useState(false);

  const save = async () => {
    const moment = timeOf(time);
    if (!(moment > Date.now())) {
      setProblem(p(REMINDER_TEXTS.future));
      return;
    }
    const reminds = hasNativeBridge() && !item.node?.locked;
    if (reminds && !(await plan(moment))) return;
    if (!scheduleItem(map, item, moment, reminds)) return;
    setTime(own);
    closeReminderDialog(map);
    if (reminds) say(DESIGN_LABELS.applied);
  };
  /** Asks the device first, so that nothing has moved when it refuses. Returns whether the form still waits for that. */
  const plan = async (at: number): Promise<boolean> => {
    const root = map.host().getRoot();
    // What is no element yet becomes one when the device has accepted.
    const element = ref ?? { boardId: map.host().board.id, nodeId: item.id };
    setPlanning(true);
    const { ok, reason } = await planReminder(
      root,
      element,
      { text: item.title, moment: utcText(at) },
      p(REMINDER_TEXTS.reminder),
      momentFormat(locale).format(at),
    );
    setPlanning(false);
    if (!ok) setProblem(p(reason === 'permission' ? REMINDER_TEXTS.reminderDenied : MAP_LABELS.error));
    return ok && map.store.getState().reminderItem === item && map.host().getRoot().id === root.id;
  };
  const submit = (event: FormEvent) => {
    event.preventDefault();
    void save();
  };
  return (
    <form className="k-form" onSubmit={submit}>
      <p dir="auto">{item.title}</p>
      <PanelField label={<span lang="de">Erinnerungszeit</span>} hint={own && p(MOVES)} wrong={problem}>
        <input
          type="datetime-local"
          value={time}
          required
          data-autofocus
          onChange={({ target }) => {
            setTime(target.value);
            setProblem('');
          }}
        />
      </PanelField>
      <EarlierDates entry={entryOfItem(map, item)} day={time.slice(0, 10)} />
      <FormFoot
        save={p(DESIGN_LABELS.apply)}
        onBack={() => {
          setTime(own);
          closeReminderDialog(map);
        }}
        back={p(MAP_LABELS.close)}
        isOff={isPlanning}
      />
    </form>
  );
}
