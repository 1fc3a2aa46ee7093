import { flushSync } from 'react-dom';
import { expect, onTestFinished, test, vi } from 'vitest';
import { installAndroid } from '../../../platform/android/stand-in';
import { removeNodesEverywhere } from '../../model/edit/removing/remove-nodes';
import { setStandardRecord } from '../../model/element/standard-record';
import { boardOf, element } from '../../testing/boards';
import { show } from '../../testing/show';
import { createStudioStore, type StudioStore } from '../core/store';
import { useReminderSync } from './use-reminder-sync';

function Page({ store }: { store: StudioStore }) {
  useReminderSync(store);
  return null;
}

test('changed reminders are sent to the device within a second', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  window.__PLEXA_ANDROID__ = true;
  const { requests, reminders } = installAndroid();
  const at = Date.now() + 3_600_000;
  const bread = element('bread', { text: 'Brot', moment: new Date(at).toISOString(), reminderEnabled: true });
  const store = createStudioStore(boardOf('blank', []));
  show(<Page store={store} />);
  flushSync(() => {
    store.setRoot(boardOf('home', [bread]));
    store.setState({ phase: 'ready' });
  });
  await vi.advanceTimersByTimeAsync(1000);
  const items = [{ id: 'bread', at, title: 'Brot', body: expect.any(String) }];
  // The code for it is loaded with the first one.
  await vi.waitFor(() => expect(reminders.get('home')).toEqual(items));
  expect(requests).toMatchObject([{ type: 'reminder-sync', scope: 'home', items }]);

  // A reminder of a deleted element must not fire when the app is closed right after the change.
  flushSync(() => store.commit(removeNodesEverywhere(store.getRoot(), [{ boardId: 'home', nodeId: 'bread' }])));
  document.dispatchEvent(new Event('visibilitychange'));
  expect(requests).toHaveLength(2);
  await vi.waitFor(() => expect(reminders.get('home')).toEqual([]));
});

test('an app that stays open plans what repeats anew each day', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'], now: new Date('2027-03-01T07:00') });
  onTestFinished(() => void vi.useRealTimers());
  window.__PLEXA_ANDROID__ = true;
  const { reminders } = installAndroid();
  const moment = new Date('2027-03-01T08:00').toISOString();
  const pills = element('pills', { text: 'Tabletten', start: '2027-03-01', moment, reminderEnabled: true });
  const ref = { boardId: 'home', nodeId: 'pills' };
  const store = createStudioStore(setStandardRecord(boardOf('home', [pills]), ref, { recurrence: 'daily' }));
  show(<Page store={store} />);
  flushSync(() => store.setState({ phase: 'ready' }));
  const planned = () => reminders.get('home')?.map(({ at }) => new Date(at).getDate());
  await vi.advanceTimersByTimeAsync(1000);
  await vi.waitFor(() => expect(planned()?.[0]).toBe(1));

  vi.setSystemTime(new Date('2027-03-02T09:00'));
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.advanceTimersByTimeAsync(1000);
  expect(planned()?.[0]).toBe(3);
});
