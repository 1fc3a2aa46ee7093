import { expect, test, vi } from 'vitest';
import { boardOf, element } from '../../../testing/boards';
import { noStep } from '../../../ui/change-project';
import { noticeInSight, notices } from '../../../ui/notices/notices';
import { offerUndo } from '../../../ui/notices/offer-undo';
import { createStudio } from '../studio';
import { tellStep } from './tell-step';

test('the way back stays while the app or another window changes something, and ends with the next step', async () => {
  const studio = createStudio();
  const stop = studio.start(document.body);
  const { store } = studio;
  await vi.waitFor(() => expect(store.getState().phase).toBe('ready'));
  const change = (title: string, key?: string) => store.commit({ ...store.getRoot(), title }, key);
  const offered = () => noticeInSight(notices.getState())?.text;
  offerUndo('Renamed', change('Mine'));
  change('From the other window', noStep());
  expect(offered()).toBe('Renamed');
  change('Mine again');
  expect(offered()).toBeUndefined();
  stop();
});

test('undo names elements that are called the same only once, such as a bill and its payment', () => {
  const bill = ['file', 'payment', 'due date'].map((id) => element(id, { text: 'Rechnung' }));
  const [before, after] = [[...bill, element('Rad'), element('Helm')], []].map((nodes) => boardOf('root', nodes));
  tellStep({ direction: 'undo', before: before!, after: after!, reverse: () => {} });
  expect(noticeInSight(notices.getState())?.text).toBe('Removed again: Rechnung, Rad +1');
});
