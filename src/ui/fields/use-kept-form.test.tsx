import { type ReactNode, useRef } from 'react';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { moveElementsToOrder } from '../../model/edit/move-elements';
import { lastingKey } from '../../model/element/kept-refs';
import { PROJECT_KEY } from '../../shell/open-project';
import { boardOf, element } from '../../testing/boards';
import { show } from '../../testing/show';
import { KeptForm } from './kept-form';
import { inOneLine } from './one-line';
import { forgetForm, keptTexts, useKeptFields, useKeptForm } from './use-kept-form';
import { renameFormerForms, useKeptState } from './use-kept-state';

interface Stored {
  title: string;
  place: string;
  lists: readonly string[];
}

function Form({ title, place, lists }: Stored) {
  const form = useRef<HTMLFormElement>(null);
  const { isChanged, keepFields } = useKeptFields('test', form);
  return (
    <form ref={form} onInput={keepFields} data-changed={isChanged}>
      <input name="title" aria-label="Titel" defaultValue={title} />
      <input name="place" aria-label="Ort" defaultValue={place} />
      {['Garten', 'Küche'].map((list) => (
        <label key={list}>
          <input type="checkbox" name="list" value={list} defaultChecked={lists.includes(list)} />
          {list}
        </label>
      ))}
    </form>
  );
}

const values = () => [...new FormData(document.querySelector('form')!)].map(([, value]) => value);

test('a form shows what was typed when it opens again, until that is forgotten', async () => {
  const place = show(null);
  const open = (stored: Stored) => {
    place.update(null);
    place.update(<Form {...stored} />);
  };
  const beet = { title: 'Beet', place: 'Hof', lists: ['Garten'] };
  open(beet);
  await page.getByLabelText('Titel').fill('');
  await page.getByLabelText('Küche').click();

  // The place is changed elsewhere.
  const moved = { ...beet, place: 'Dach' };
  open(moved);
  expect(values()).toEqual(['', 'Dach', 'Garten', 'Küche']);
  expect(document.querySelector('form')!.dataset.changed).toBe('true');
  await page.getByLabelText('Garten').click();
  open(moved);
  expect(values()).toEqual(['', 'Dach', 'Küche']);

  forgetForm('test');
  open(moved);
  expect(values()).toEqual(['Beet', 'Dach', 'Garten']);
});

test('a kept form is empty again when it was saved or given up, is saved once, and never keeps a password', async () => {
  const place = show(null);
  let isTaken = false;
  const save = vi.fn(() => isTaken);
  const open = () => {
    place.update(null);
    place.update(
      <KeptForm name="sign-in" onSave={save}>
        <input name="name" aria-label="Name" />
        <input name="password" type="password" aria-label="Passwort" />
        <button type="reset">Abbrechen</button>
        <button type="submit">Speichern</button>
      </KeptForm>,
    );
  };
  const press = (name: string) => page.getByRole('button', { name }).click();
  open();
  await page.getByLabelText('Passwort').fill('geheim');
  await page.getByLabelText('Name').fill('Ada');
  expect(JSON.stringify(sessionStorage)).not.toContain('geheim');
  await press('Speichern');
  open();
  expect(values()).toEqual(['Ada', '']);
  isTaken = true;
  save.mockClear();
  await press('Speichern');
  await press('Speichern');
  expect(save).toHaveBeenCalledOnce();
  open();
  expect(values()).toEqual(['', '']);
  await page.getByLabelText('Name').fill('Bo');
  await press('Abbrechen');
  open();
  expect(values()).toEqual(['', '']);
});

function Note({ about }: { about: string }) {
  const [text, write] = useKeptState(`note:${about}`, '');
  return <input aria-label="Notiz" value={text} onChange={({ target }) => write(target.value)} />;
}

test('what was typed about one element doesn’t stand in the field of the next one', async () => {
  const place = show(<Note about="Rose" />);
  const field = page.getByLabelText('Notiz');
  await field.fill('gießen');
  place.update(<Note about="Nelke" />);
  await expect.element(field).toHaveValue('');
  await field.fill('düngen');
  place.update(<Note about="Rose" />);
  await expect.element(field).toHaveValue('gießen');
});

test('each project has its own forms', async () => {
  const place = show(null);
  const openIn = (project: string) => {
    sessionStorage.setItem(PROJECT_KEY, project);
    place.update(
      <>
        <Note about="Rose" />
        <Form key={project} title="" place="" lists={[]} />
      </>,
    );
  };
  openIn('garden');
  await page.getByLabelText('Notiz').fill('gießen');
  await page.getByLabelText('Titel').fill('Beet');
  openIn('house');
  await expect.element(page.getByLabelText('Notiz')).toHaveValue('');
  expect(values()).toEqual(['', '']);
  openIn('garden');
  await expect.element(page.getByLabelText('Notiz')).toHaveValue('gießen');
  expect(values()).toEqual(['Beet', '']);
});

interface NoteFormProps {
  text: string;
  onSave(changes: unknown): boolean;
}

const FORMS: Readonly<Record<string, (props: NoteFormProps) => ReactNode>> = {
  'that keeps itself': ({ text, onSave }) => (
    <KeptForm name="note" stored={{ text }} onSave={(_, changes) => onSave(changes)}>
      <textarea name="text" aria-label="Text" defaultValue={text} />
      <button type="submit">Speichern</button>
    </KeptForm>
  ),
  'whose screen keeps it': function Form({ text, onSave }) {
    const { keptValue, keepForm, changesIn } = useKeptForm('screen', { text });
    return (
      <form
        onInput={({ currentTarget }) => keepForm(currentTarget)}
        onSubmit={(event) => {
          event.preventDefault();
          onSave(changesIn(event.currentTarget));
        }}
      >
        <textarea name="text" aria-label="Text" defaultValue={keptValue('text') ?? text} />
        <button type="submit">Speichern</button>
      </form>
    );
  },
};

test.each(Object.entries(FORMS))(
  'what another window has written into the same text since a form opened %s is saved with it',
  async (_, Form) => {
    const place = show(null);
    const save = vi.fn(() => true);
    const open = (text: string) => place.update(<Form text={text} onSave={save} />);
    open('Ebbe.');
    await page.getByLabelText('Text').fill('Ebbe. Flut.');
    open('Nach der Ebbe.');
    // A step back closes it, and it opens with what was typed.
    place.update(null);
    open('Bald nach der Ebbe.');
    await expect.element(page.getByLabelText('Text')).toHaveValue('Ebbe. Flut.');
    await page.getByRole('button', { name: 'Speichern' }).click();
    expect(save).toHaveBeenLastCalledWith({ text: 'Bald nach der Ebbe. Flut.' });
  },
);

test.each([
  ['Einkauf', 'Einkauf'],
  ['Milch Brot Eier Salz', 'Milch\nBrot\nEier Salz'],
  ['Milch Eier', 'Milch\nEier'],
])('a title of several lines becomes “%s” in a field of one line, without other changes', async (typed, text) => {
  const save = vi.fn((_form: FormData, _changes: unknown) => false);
  const title = 'Milch\nBrot\nEier';
  show(
    <KeptForm name={`card:${typed}`} stored={{ title }} onSave={save}>
      <input name="title" aria-label="Titel" defaultValue={inOneLine(title)} />
      <button type="submit">Speichern</button>
    </KeptForm>,
  );
  const press = () => page.getByRole('button', { name: 'Speichern' }).click();
  await press();
  expect(save.mock.lastCall![1]).toEqual({});
  await page.getByLabelText('Titel').fill(typed);
  await press();
  expect(save.mock.lastCall![1]).toEqual({ title: text });
});

test('what was typed about an element before the app was updated waits in its form, and never in that of its copy', () => {
  const root = boardOf(
    'home',
    [element('toBed', { submapId: 'bed' }, 'map'), element('toCopy', { submapId: 'copy' }, 'map')],
    {
      maps: [boardOf('bed', [element('rose')]), boardOf('copy', [element('rose')])],
    },
  );
  // The copied rose has the place that the name of the other one looks like.
  const { root: home } = moveElementsToOrder(root, [{ boardId: 'copy', nodeId: 'rose' }], 'home');
  sessionStorage.setItem(PROJECT_KEY, 'home');
  const rose = lastingKey(home, { boardId: 'bed', nodeId: 'rose' });
  const forms = { 'element:["bed","rose"]': `element:${rose}`, 'inner-website:bed:rose': `inner-website:${rose}` };
  for (const former of Object.keys(forms)) sessionStorage.setItem(`korvo_form:home:${former}`, '{"title":"Rose"}');
  for (let starts = 0; starts < 2; starts += 1) renameFormerForms(home);
  for (const name of Object.values(forms)) {
    expect(keptTexts(name).texts).toEqual(['Rose']);
    forgetForm(name);
  }
});
