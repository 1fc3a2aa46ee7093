import { expect, onTestFinished, test, vi } from 'vitest';
import { openEntryStore } from '../model/store/databases';
import { continueLastPage } from './drafts';

test('what comes back after the browser was killed is copied again, since that may happen anew', async () => {
  const database = await openEntryStore();
  onTestFinished(async () => {
    localStorage.clear();
    sessionStorage.clear();
    await database.clear('entries');
  });
  // Earlier versions of the app didn't note the page.
  const drafts = { note: 'korvo_draft:note', list: 'korvo_draft:page-1:list' };
  for (const [text, copy] of Object.entries(drafts)) await database.put('entries', { text, count: 1000, at: 0 }, copy);
  await continueLastPage();
  for (const [key, copy] of Object.entries(drafts)) {
    expect(sessionStorage.getItem(key)).toBe(key);
    const own = `korvo_draft:${sessionStorage.getItem('korvo_page')}:${key}`;
    await vi.waitFor(async () => expect(await database.get('entries', own)).toMatchObject({ text: key }));
    expect(await database.get('entries', copy)).toMatchObject({ text: null });
  }
});

test('what somebody is typing in another window stays there', async () => {
  let close = () => {};
  void navigator.locks.request(
    'korvo-open:page-2',
    () =>
      new Promise<void>((done) => {
        close = done;
      }),
  );
  onTestFinished(() => {
    close();
    localStorage.clear();
  });
  localStorage.setItem('korvo_draft:page-2:letter', 'Lieber');
  await continueLastPage();
  expect([localStorage.getItem('korvo_draft:page-2:letter'), sessionStorage.getItem('letter')]).toEqual([
    'Lieber',
    null,
  ]);
});
