import { afterEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { elementEntries } from '../../model/edit/element-index';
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
  show(<SendButton entry={entry!} />);
  await page.getByRole('button', { name: 'Teilen' }).click();
  await expect.poll(() => share.mock.calls).toEqual([[{ title: 'Rezept', text: expect.stringContaining('Mehl') }]]);
  await expect.poll(() => noticeInSight(notices.getState())?.text).toBe(notice);
});
