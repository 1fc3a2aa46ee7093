import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { boardOf } from '../../testing/boards';
import { show } from '../../testing/show';
import { CaptureForm } from './entry-forms';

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
  const nothing = () => {};
  const form = { day: '', isFocused: true, onSaved: nothing, onClose: nothing, onReopen: nothing };
  show(<CaptureForm category="links" onChange={onChange} {...form} />);
  const field = page.getByLabelText('Titel');
  if (way === 'typed') await field.fill(address);
  else {
    await field.fill(name);
    const clipboardData = new DataTransfer();
    clipboardData.setData('text/plain', address);
    field.element().dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }));
    await expect.element(field).toHaveValue(title);
  }
  await userEvent.keyboard('{Enter}');
  expect(root.nodes).toMatchObject([{ text: title, url: address }]);
});
