/*
 * Renders whole tools in a browser and operates them as a person would, by their German labels.
 * The first two groups run one scenario over several tools: typed text must outlive the tool's
 * unmounting, follow changes from another window, and come back after a reset is undone. The last
 * two use the tolerance tool to check when a result counts as saved and how a value beyond its
 * limit is reported. Drafts live in `localStorage`, which all tests here share.
 */
import { beforeEach, expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import type { PublicToolAction } from '../../content/projects/public-tools';
import { createBoard } from '../../model/board/create';
import { createStandardElement } from '../../model/standard-orders/standard-elements';
import { show } from '../../testing/show';
import { NoticeRegion } from '../../ui/notices/notice-region';
import { PublicTool } from './public-tool';

// Without this, a draft typed in one test would fill the fields of the next.
beforeEach(() => localStorage.clear());

/**
 * Stands in for both save callbacks where a test must not store anything, so an unexpected save
 * throws.
 */
const refuse = () => {
  throw new Error('not expected');
};
const open = (action: PublicToolAction) =>
  show(<PublicTool action={action} root={createBoard('')} onCollect={refuse} onCreate={refuse} />);

// The texts include ones that are no valid number, such as "x" and the empty text: a draft is kept
// as typed, not as parsed.
test.each<[action: PublicToolAction, label: string, text: string]>([
  ['supply', 'Bedarf', '1.000,5'],
  ['material', 'Woraus es besteht', 'Holz'],
  ['flow', 'Zufluss', '-1'],
  ['tolerance', 'Untere Grenze', 'x'],
  ['feedback', 'Wert am ersten Tag', ''],
  ['scenario', 'Szenario A', 'Sonne'],
  ['distribution', 'Gruppe · 2', 'Weststadt'],
  ['drift', 'Jetzt', '99999999999999'],
  ['language', 'Fall', 'Wald'],
  ['dopus', 'Titel', 'Amsel'],
])(
  '"%s" keeps what was typed into "%s", whatever it is, and shows what another window types',
  async (action, label, text) => {
    const field = () => page.getByLabelText(new RegExp(`^${label}`)).first();
    const first = open(action);
    await field().fill(text);
    first.update(null);
    open(action);
    await expect.element(field()).toHaveValue(text);

    // A copy of the stored draft before "7" overwrites it; below it plays the part of the other
    // window.
    const theirs = { ...localStorage };
    await field().fill('7');
    for (const [key, value] of Object.entries(theirs)) {
      localStorage.setItem(key, value);
      // Browsers send `storage` events only to other windows, so writing the keys here needs the
      // event sent by hand.
      dispatchEvent(new StorageEvent('storage', { key }));
    }
    await expect.element(field()).toHaveValue(text);
    // The tool must take over the foreign draft without writing something else back.
    expect({ ...localStorage }).toEqual(theirs);
  },
);

test.each<[action: PublicToolAction, label: string, button: string]>([
  ['flow', 'Zufluss', 'Beispiel zurücksetzen'],
  ['drift', 'Jetzt', 'Beispiel zurücksetzen'],
  ['distribution', 'Gruppe · 1', 'Entfernen · 1'],
  ['dopus', 'Minuten', 'Schritt entfernen'],
  ['dopus', 'Titel', 'Neuer Werkpass'],
  ['language', 'Fall', 'Leeren'],
  ['language', 'Ausdruck', 'Abbrechen'],
])(
  '"%s" brings back what was typed into "%s" after "%s", also when it was closed, but not over what is typed next',
  async (action, label, name) => {
    const field = () => page.getByLabelText(new RegExp(`^${label}`)).first();
    // `exact` matters: "Schritt" would otherwise also match "Schritt entfernen".
    const press = (button: string) => page.getByRole('button', { name: button, exact: true }).first().click();
    const back = page.getByRole('button', { name: 'Rückgängig' }).first();
    document.documentElement.lang = 'de';
    // Mounted apart from the tool, so the undo button is still there after the tool is unmounted.
    show(<NoticeRegion />);
    const first = open(action);
    // These fields are reached only after a step or a source word has been added.
    if (label === 'Minuten') await press('Schritt');
    if (action === 'language') await press('Ausgangswort');
    await field().fill('7');
    await press(name);
    const typed = Array.from(document.querySelectorAll('input'), ({ value }) => value);
    expect(typed).not.toContain('7');
    first.update(null);
    open(action);
    await back.click();
    await expect.element(field()).toHaveValue('7');

    // The same reset again, this time undone from the keyboard with the focus in a text field.
    await press(name);
    await page.getByRole('textbox').first().click();
    await userEvent.keyboard('{Control>}z{/Control}');
    await expect.element(field()).toHaveValue('7');
    await press(name);
    await page.getByRole('textbox').first().fill('8');
    // Typing "8" has removed the notice, so no undo is offered that would overwrite it.
    expect(document.querySelector('.k-notice')).toBeNull();
  },
);

test('a result is called saved when it is stored, and no longer when it was taken back', async () => {
  let store = () => {};
  // Stays pending until `store()` is called, which separates "written to the project" from
  // "stored".
  const stored = new Promise<void>((resolve) => {
    store = resolve;
  });
  const empty = createBoard('');
  const { root, ref } = createStandardElement(empty, 'knowledge', { text: 'Grenzwerte' });
  const tool = (shown = empty) => (
    <PublicTool action="tolerance" root={shown} onCollect={() => ({ ...ref, stored })} onCreate={refuse} />
  );
  const { update } = show(tool());
  const value = page.getByLabelText(/^Wert/);
  await value.fill('1.000');
  // The tool tells how it reads the ambiguous "1.000": as 1, not as a thousand.
  await expect.element(page.getByText('Zählt als 1', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: 'Als Element speichern' }).click();
  // The project now contains the element, yet the message has to wait for the promise.
  update(tool(root));
  await expect.element(page.getByText(/^Gespeichert/)).not.toBeInTheDocument();
  store();
  await expect.element(page.getByText(/^Gespeichert/)).toBeVisible();
  // A board without the element looks like an undo, so the message no longer holds.
  update(tool(empty));
  await expect.element(page.getByText(/^Gespeichert/)).not.toBeInTheDocument();
});

test('a value beyond its limit is named beside its field and above the buttons, which lead to it', async () => {
  open('tolerance');
  const upper = page.getByLabelText(/^Obere Grenze/);
  // 1.5 lies below the least allowed value of 2, so saving is blocked.
  await upper.fill('1,5');
  await expect.element(page.getByRole('status').first()).toHaveTextContent('Obere Grenze: Mindestens 2');
  await expect.element(page.getByRole('button', { name: 'Als Element speichern' })).toBeDisabled();
  await page.getByRole('button', { name: 'Zeigen' }).click();
  await expect.element(upper).toHaveFocus();
  await expect.element(page.getByRole('alert')).toHaveTextContent('Mindestens 2');
});
