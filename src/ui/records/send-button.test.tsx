import { afterEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { elementEntries } from '../../model/edit/element-index';
import { entryOn } from '../../model/element/due';
import { wordsToSend } from '../../model/element/text/words-to-send';
import { projectOf } from '../../testing/boards';
import { show } from '../../testing/show';
import { noticeInSight, notices } from '../notices/notices';
import { SendButton } from './send-button';

afterEach(() => {
  notices.setState({ waiting: [], passing: undefined });
  vi.unstubAllGlobals();
});

test.each([
  ['NotAllowedError', 'Das hat nicht geklappt. Versuche es noch einmal.'],
  ['AbortError', undefined],
])('a text that could not be sent is no fault of the project: %s', async (name, notice) => {
  const share = vi.fn().mockRejectedValue(new DOMException('', name));
  vi.stubGlobal('navigator', { share });
  const [entry] = elementEntries(projectOf({ note: { node: { text: 'Rezept', body: 'Mehl' } } }));
  show(<SendButton entry={entryOn('2031-01-01', entry!)} />);
  await page.getByRole('button', { name: 'Teilen' }).click();
  await expect.poll(() => share.mock.calls).toEqual([[{ title: 'Rezept', text: expect.stringContaining('Mehl') }]]);
  await expect.poll(() => noticeInSight(notices.getState())?.text).toBe(notice);
});

test.each([
  ['https://seminar.example/raum', 'Webseminar\n5. März 2031\nhttps://seminar.example/raum'],
  ['https://ada:geheim@seminar.example/raum', 'Webseminar\n5. März 2031'],
])('an appointment says when it is and where one finds it: %s', (url, words) => {
  const node = { text: 'Webseminar', start: '2031-03-05', url };
  const [entry] = elementEntries(projectOf({ note: { node } }));
  expect(wordsToSend(entryOn('2031-01-01', entry!), 'de')).toBe(words);
});
