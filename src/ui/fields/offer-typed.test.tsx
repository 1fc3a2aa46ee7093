import { useState } from 'react';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { show } from '../../testing/show';
import { NoticeRegion } from '../notices/notice-region';
import { pageHistory } from '../overlay/history';
import { FormFoot } from './form-foot';
import { KeptForm } from './kept-form';

const LONG = 'Die Linsen über Nacht einweichen, dann mit kaltem Wasser aufsetzen.';

function Note() {
  const [isOpen, setOpen] = useState(true);
  return (
    <>
      <NoticeRegion />
      {isOpen && (
        <KeptForm name="note" onSave={() => true}>
          <textarea name="text" aria-label="Notiz" />
          <FormFoot
            save="Speichern"
            onBack={() => setOpen(false)}
            again={{ form: 'note', open: () => setOpen(true) }}
          />
        </KeptForm>
      )}
      {!isOpen && (
        <button type="button" onClick={() => setOpen(true)}>
          Neue Notiz
        </button>
      )}
    </>
  );
}

const note = page.getByLabelText('Notiz', { exact: true });
const press = (name: string) => page.getByRole('button', { name }).click();

test('a longer text that was given up comes back, a few words don’t, and nothing does on another page', async () => {
  document.documentElement.lang = 'de';
  show(<Note />);
  await note.fill('Linsen');
  await press('Abbrechen');
  await press('Neue Notiz');
  await expect.element(note).toHaveValue('');
  expect(page.getByRole('button', { name: 'Rückgängig' }).elements()).toEqual([]);

  await note.fill(LONG);
  await press('Abbrechen');
  await expect.element(page.getByRole('status')).toHaveTextContent('Verworfen · Die Linsen über…');
  await press('Rückgängig');
  await expect.element(note).toHaveValue(LONG);

  await press('Abbrechen');
  await expect.element(page.getByRole('button', { name: 'Rückgängig' })).toBeVisible();
  pageHistory.push({}, '?map=agenda');
  await expect.element(page.getByRole('status')).not.toBeInTheDocument();
  await press('Neue Notiz');
  await expect.element(note).toHaveValue('');
});
