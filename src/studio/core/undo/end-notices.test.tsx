import { expect, test, vi } from 'vitest';
import { noStep } from '../../../ui/change-project';
import { noticeInSight, notices } from '../../../ui/notices/notices';
import { offerUndo } from '../../../ui/notices/offer-undo';
import { createStudio } from '../studio';

test('the way back stays while the app or another window changes something, and ends with the next step', async () => {
  const studio = createStudio();
  const stop = studio.start(document.body);
  const { store } = studio;
  await vi.waitFor(() => expect(store.getState().phase).toBe('ready'));
  const change = (title: string, key?: string) => store.changeBoard({ ...store.getBoard(), title }, key);
  const offered = () => noticeInSight(notices.getState())?.text;
  change('Mine');
  offerUndo('Renamed', store.undo);
  change('From the other window', noStep());
  expect(offered()).toBe('Renamed');
  change('Mine again');
  expect(offered()).toBeUndefined();
  stop();
});
