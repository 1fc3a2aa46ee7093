import { afterEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { type AndroidControls, installAndroid } from '../../../platform/android/stand-in';
import { localTime, utcText } from '../../base/dates';
import type { BoardNode } from '../../model/board/types';
import { boardOf, element } from '../../testing/boards';
import { startAt } from '../../testing/history-steps';
import { show } from '../../testing/show';
import { createPracticeProject, practiceView } from '../onboarding/practice-project';
import { openReminderDialog } from '../operations/tiles/reminder';
import { MapContext } from '../state/map-context';
import { createMapHandle } from '../state/map-handle';
import { ReminderDialog } from './reminder-dialog';

afterEach(() => {
  delete window.KorvoNative;
  delete window.__PLEXA_ANDROID__;
});

/** The dialog for a holiday of three days. */
async function openDialog(fields: Partial<BoardNode>) {
  await startAt();
  const holiday = element('holiday', { text: 'Urlaub', start: '2099-07-01', end: '2099-07-03', ...fields });
  const root = boardOf('home', [holiday]);
  const project = createPracticeProject('de');
  project.setState({ root, path: [] });
  const view = { practice: false, motion: false, interactive: true };
  const map = createMapHandle({ ...project.actions, ...practiceView(project.getState()), ...view });
  show(
    <MapContext value={map}>
      <ReminderDialog />
    </MapContext>,
  );
  openReminderDialog(map, { id: 'holiday', title: 'Urlaub', motif: 'note', node: root.nodes[0]!, board: root });
  await page.getByLabelText('Erinnerungszeit').fill('2099-07-10T09:00');
  await page.getByRole('button', { name: 'Übernehmen' }).click();
  return { before: root.nodes[0], stored: () => project.getState().root.nodes[0] };
}

const moved = {
  start: '2099-07-10',
  end: '2099-07-12',
  moment: utcText(localTime('2099-07-10', '09:00')),
};

test.each([true, false])(
  'a browser moves what lasts some days as a whole, and leaves its reminder: %s',
  async (isOn) => {
    const { stored } = await openDialog({ reminderEnabled: isOn });
    await vi.waitFor(() => expect(stored()).toMatchObject({ ...moved, reminderEnabled: isOn }));
  },
);

test.each<[AndroidControls['reminding'], string?]>([
  ['planned'],
  ['permission', 'Korvo Ruv darf keine Benachrichtigungen zeigen'],
])('on a phone it only moves when the device will remind of it: %s', async (reminding, problem) => {
  window.__PLEXA_ANDROID__ = true;
  installAndroid().reminding = reminding;
  const { before, stored } = await openDialog({});
  if (!problem) {
    await vi.waitFor(() => expect(stored()).toMatchObject({ ...moved, reminderEnabled: true }));
    return;
  }
  await expect.element(page.getByRole('dialog')).toHaveTextContent(problem);
  expect(stored()).toBe(before);
});
