import { expect, onTestFinished, test, vi } from 'vitest';
import { openEntryStore } from '../model/store/databases';
import { continueLastPage } from './drafts';

test('what comes back after the browser was killed is copied again, since that may happen anew', async () => {
  const copy = 'korvo_draft:note';
  const database = await openEntryStore();
  onTestFinished(async () => {
    localStorage.clear();
    sessionStorage.clear();
    await database.clear('entries');
  });
  await database.put('entries', { text: 'Sattel bestellen', count: 1000, at: 0 }, copy);
  await continueLastPage();
  expect(sessionStorage.getItem('note')).toBe('Sattel bestellen');
  await vi.waitFor(async () => expect(await database.get('entries', copy)).not.toMatchObject({ at: 0 }));
});
