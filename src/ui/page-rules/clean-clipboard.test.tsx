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

  const field = page.getByLabelText('Feld').element() as HTMLInputElement;
  field.focus();
  field.setSelectionRange(4, 4);
  send(field, 'paste', 'post@\u00adhaus.example');
  expect(field).toHaveValue('An: post@haus.example');
  listening.abort();
});
