import { expect, test } from 'vitest';
import { boardOf } from '../../../testing/boards';
import { studioFor } from '../../../testing/studio-for';
import { noStep } from '../../../ui/change-project';
import { noticeInSight, notices } from '../../../ui/notices/notices';
import { offerUndo } from '../../../ui/notices/offer-undo';
import { endNotices } from './end-notices';

test('the way back stays while the app or another window changes something, and ends with the next step', () => {
  const store = studioFor(boardOf('root', [], { title: 'Before' }));
  const stop = endNotices(store);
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
