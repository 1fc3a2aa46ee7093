/*
 * Edits the date and reminder of an element, offers its size and layout fields and lets an image
 * be added. The date shown comes from entryToday, which looks the element up in the root board for
 * the current day, whereas the lock and the reminder flag are read from the element itself.
 * Switching a reminder on first stores the flag and then waits for the planning, whose answer may
 * be a problem to show.
 */
import { useState } from 'react';
import { entryToday } from '../../../../model/element/due';
import { useLocale } from '../../../../shell/language/locale';
import { hasNativeBridge } from '../../../../shell/native/bridge';
import { MomentFields } from '../../../../ui/fields/moment-fields';
import { Icon } from '../../../../ui/icons/icon';
import { CheckButton } from '../../../../ui/pieces/check-button';
import { EarlierDates } from '../../../../ui/records/earlier-dates';
import { useToday } from '../../../../ui/use-minute';
import { useReminder } from '../../../../ui/use-reminder';
import { addFiles } from '../../../operations/tiles/add-node';
import { patchItem, setItemMoment } from '../../../operations/tiles/patch-item';
import { useMap, useMapState } from '../../../state/map-context';
import { LINE_LABELS } from '../../line-labels';
import type { EditorCardProps } from './editor-cards';
import { LineSizeFields } from './line-size-fields';

/** When an element is due, and how its tile and its line are laid out. */
export function DateCard({ node, board }: EditorCardProps) {
  const map = useMap();
  const { p } = useLocale();
  const remind = useReminder(map.host());
  const root = useMapState((_, host) => host.rootBoard);
  // May find nothing, which is why the date fields fall back to an empty object and the reminder
  // button reads the moment with `?.`. The current day is an input, so the entry is looked up anew
  // when the day changes.
  const entry = entryToday(root, { boardId: board.id, nodeId: node.id }, useToday());
  const [problem, setProblem] = useState('');
  // True while a reminder is being planned; the button is disabled for that time, so a second
  // change cannot overtake the first.
  const [isPlanning, setPlanning] = useState(false);

  // The order matters: an old problem is removed first, then the flag is stored, and only then is
  // the reminder planned. Switching off ends after the flag is stored.
  const setReminder = async (reminderEnabled: boolean) => {
    setProblem('');
    patchItem(map, { node, board }, { reminderEnabled });
    if (!reminderEnabled) return;
    setPlanning(true);
    // A result of null or undefined means there is nothing to report and leaves the message empty;
    // text is shown as an alert.
    setProblem((await remind({ boardId: board.id, nodeId: node.id })) ?? '');
    setPlanning(false);
  };

  // A reminder can be switched only on an unlocked element whose entry has a moment, with the
  // native bridge present and no planning under way. A day without a moment is not enough. An
  // unset flag counts as off.
  return (
    <div className="k-card" data-vx-control>
      <MomentFields
        key={node.id}
        dated={entry?.node ?? {}}
        disabled={node.locked}
        onChange={(day, moment) => setItemMoment(map, { node, board }, day, moment)}
      />
      <EarlierDates entry={entry} day="" />
      {/* biome-ignore lint/a11y/noLabelWithoutControl: the button is inside */}
      <label className="k-set">
        <span>{p(LINE_LABELS.remind)}</span>
        <CheckButton
          label={p(LINE_LABELS.remind)}
          checked={node.reminderEnabled === true}
          disabled={node.locked || isPlanning || !entry?.node.moment || !hasNativeBridge()}
          onChange={(wanted) => void setReminder(wanted)}
        />
      </label>
      {problem && (
        <p className="k-wrong" role="alert">
          {problem}
        </p>
      )}
      <LineSizeFields node={node} board={board} />
      <button type="button" className="k-button quiet" onClick={() => addFiles(map, 'image')}>
        <Icon name="image" />
        {p(LINE_LABELS.attach)}
      </button>
    </div>
  );
}
