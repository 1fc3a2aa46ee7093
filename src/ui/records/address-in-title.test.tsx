import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { entryToday } from '../../model/element/due';
import { setStandardRecord, standardRecordOf } from '../../model/element/standard-record';
import { boardOf, element } from '../../testing/boards';
import { show } from '../../testing/show';
import { CaptureForm, EditForm } from './entry-forms';

const nothing = () => {};
const form = { onSaved: nothing, onClose: nothing, onReopen: nothing };
const PAGE = `https://example.org/rezepte/${'lasagne-'.repeat(20)}`;

test.each([
  ['typed', '', 'https://example.org/rezepte', 'example.org'],
  ['pasted, and longer than a title', '', PAGE, 'example.org'],
  ['pasted behind a name', 'Lasagne', PAGE, 'Lasagne'],
])('the address in the title of a new link is its address: %s', async (way, name, address, title) => {
  let root = boardOf('root', []);
  const onChange = (operation: (now: typeof root) => typeof root) => {
    root = operation(root);
    return true;
  };
  show(<CaptureForm {...{ ...form, onChange }} category="links" day="" isFocused />);
  const field = page.getByLabelText('Titel');
  if (way === 'typed') {
    await field.fill(address);
    // To correct it
    await field.click();
    await expect.element(field).toHaveValue(address);
  } else {
    await field.fill(name);
    const clipboardData = new DataTransfer();
    clipboardData.setData('text/plain', address);
    field.element().dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }));
    await expect.element(field).toHaveValue(title);
  }
  await userEvent.keyboard('{Enter}');
  expect(root.nodes).toMatchObject([{ text: title, url: address }]);
});

test('a note that is an address keeps it when it leaves the list of links, whose field isn’t saved then', async () => {
  const note = { boardId: 'root', nodeId: 'note' };
  const address = 'https://example.org/rezepte';
  let root = setStandardRecord(boardOf('root', [element('note', { text: address })]), note, { categories: ['links'] });
  const onChange = (operation: (now: typeof root) => typeof root) => {
    root = operation(root);
    return true;
  };
  const project = { getRoot: () => root, onDocumentChange: () => undefined as never };
  const entry = entryToday(root, note)!;
  show(<EditForm {...{ ...form, root, entry, project, onChange }} category="links" />);
  await page.getByText('Zuordnungen').click();
  await page.getByRole('checkbox', { name: 'Links' }).click();
  await page.getByRole('button', { name: 'Speichern' }).click();
  expect(standardRecordOf(root, note).categories).not.toContain('links');
  expect(root.nodes).toMatchObject([{ text: address }]);
});
