import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { show } from '../../testing/show';
import { cleanClipboard } from './clean-clipboard';

test('signs that nobody sees don’t come along when an address is copied or pasted', () => {
  const listening = new AbortController();
  cleanClipboard(listening.signal);
  show(
    <>
      <p>post@{'\u200b'}haus.example</p>
      <p>
        Milch <a href="https://example.org/">und mehr</a>
      </p>
      <ul>
        <li>
          <button type="button" aria-label="Öffnen · Brot">
            Brot
          </button>
        </li>
      </ul>
      <input aria-label="Feld" defaultValue="An: " />
    </>,
  );
  const send = (target: Element, type: 'copy' | 'paste', text = '') => {
    const clipboardData = new DataTransfer();
    clipboardData.setData('text/plain', text);
    target.dispatchEvent(new ClipboardEvent(type, { clipboardData, bubbles: true, cancelable: true }));
    return clipboardData.getData('text/plain');
  };
  const words = page.getByText('haus.example').element();
  getSelection()!.selectAllChildren(words);
  expect(send(words, 'copy')).toBe('post@haus.example');

  getSelection()!.selectAllChildren(page.getByText('Milch').element());
  expect(send(words, 'copy'), 'the browser copies links').toBe('');
  getSelection()!.selectAllChildren(page.getByRole('listitem').element());
  expect(send(words, 'copy'), 'only what one sees').toBe('Brot');

  const field = page.getByLabelText('Feld').element() as HTMLInputElement;
  field.focus();
  field.setSelectionRange(4, 4);
  send(field, 'paste', 'post@\u00adhaus.example');
  expect(field).toHaveValue('An: post@haus.example');
  listening.abort();
});
