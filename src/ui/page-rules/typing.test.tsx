import { type FormEvent, useState } from 'react';
import { beforeAll, expect, test, vi } from 'vitest';
import { cdp, page, userEvent } from 'vitest/browser';
import { show } from '../../testing/show';
import { NumberInput } from '../fields/number-input';
import { noticeInSight, notices } from '../notices/notices';
import { Dialog } from '../overlay/dialog';
import { completeAddresses } from './complete-addresses';
import { leaveComposingKeys } from './composing-keys';
import { expectFourDigitYears } from './four-digit-years';
import { nameMissingFields } from './name-missing-fields';
import { tellCutPastes } from './tell-cut-pastes';
import { acceptTypedNumbers } from './typed-numbers';

beforeAll(acceptTypedNumbers);

const field = () => page.getByLabelText('Feld');

function AmountField({ onReport }: { onReport: (amount: number | null) => void }) {
  const [amount, setAmount] = useState<number | null>(1);
  const report = (next: number | null) => {
    onReport(next);
    setAmount(next);
  };
  return <NumberInput aria-label="Feld" value={amount} onChange={report} />;
}

test.each([
  ['-86,40', -86.4],
  ['٨٦٫٤', 86.4],
  ['۱۲', 12],
  ['1.250,50', 1250.5],
  ['1.250.000', 1250000],
  ['1,250.50', 1250.5],
])('%s is typed or dictated into a number field in every browser', async (text, amount) => {
  const report = vi.fn();
  show(<AmountField onReport={report} />);
  await field().click();
  await userEvent.keyboard(`{Control>}a{/Control}${text}{Enter}{Control>}a{/Control}0{Enter}{Control>}a{/Control}`);
  await cdp().send('Input.insertText', { text: `${text} €` });
  await userEvent.keyboard('{Enter}');
  expect(report.mock.calls).toEqual([[amount], [0], [amount]]);
});

test('a number that a keyboard composes is read as a whole', async () => {
  const report = vi.fn();
  show(<AmountField onReport={report} />);
  await field().click();
  await userEvent.keyboard('{Control>}a{/Control}{Delete}');
  for (const text of ['8', '86', '86,', '86,4']) {
    await cdp().send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length });
  }
  await cdp().send('Input.insertText', { text: '86,4' });
  await userEvent.keyboard('{Enter}');
  expect(report.mock.calls).toEqual([[86.4]]);
});

test('a number that comes without keys is reported when it is finished', async () => {
  const report = vi.fn();
  show(<AmountField onReport={report} />);
  await field().click();
  (field().element() as HTMLInputElement).select();
  for (const digit of '86') document.execCommand('insertText', false, digit);
  expect(report).not.toHaveBeenCalled();
  await userEvent.keyboard('{Tab}');
  expect(report.mock.calls).toEqual([[86]]);
});

function AddressForm({ onSend }: { onSend: (address: string) => void }) {
  const [address, setAddress] = useState('');
  return (
    <form
      noValidate
      onSubmit={(event) => {
        event.preventDefault();
        onSend(address);
      }}
    >
      <input aria-label="Feld" type="url" value={address} onChange={(event) => setAddress(event.target.value)} />
    </form>
  );
}

test.each([
  ['example.org/a?b=c', 'https://example.org/a?b=c'],
  ['http://example.org', 'http://example.org'],
  ['ada@example.org', 'ada@example.org'],
  ['file:notes.txt', 'file:notes.txt'],
])('the web address %s is completed to %s before Enter sends it', async (typed, sent) => {
  completeAddresses();
  const report = vi.fn();
  show(<AddressForm onSend={report} />);
  await field().click();
  await userEvent.keyboard(`${typed}{Enter}`);
  expect(report.mock.calls).toEqual([[sent]]);
});

test('a date and its time are typed in one go', async () => {
  expectFourDigitYears();
  show(<input aria-label="Feld" type="datetime-local" />);
  await userEvent.keyboard('{Tab}122920260815AM');
  expect(field().element()).toHaveValue('2026-12-29T08:15');
});

test('a pasted text that is too long is reported with what is missing', async () => {
  const listening = new AbortController();
  tellCutPastes(listening.signal);
  show(<textarea aria-label="Feld" maxLength={10} defaultValue="Brief" />);
  const paste = (text: string) => {
    const clipboardData = new DataTransfer();
    clipboardData.setData('text/plain', text);
    (field().element() as HTMLTextAreaElement).setSelectionRange(0, 2);
    field()
      .element()
      .dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true }));
  };
  // This fills the field to its last character.
  paste('1943\r\n12');
  paste('1943\r\n1234');
  await vi.waitFor(() => expect(noticeInSight(notices.getState())?.more).toContain(': 2.'));
  listening.abort();
});

test.each([
  ['text', { required: true }, '', 'Das fehlt noch.'],
  ['text', { required: true, pattern: '.*\\S.*' }, '  ', 'Das fehlt noch.'],
  ['email', {}, 'ada', 'sieht so aus: name@example.org'],
  ['url', {}, 'a b', 'Die Adresse muss mit http:// oder https:// beginnen.'],
  ['password', { minLength: 10 }, 'kurz', 'Zu kurz. Zeichen mindestens: 10'],
  ['number', { min: 5 }, '2', 'Möglich ab: 5'],
  ['date', { max: '2026-12-29', defaultValue: '2026-12-31' }, '', 'Möglich bis: 29. Dez. 2026'],
])('a field of the type %s with %o says below it why "%s" is wrong', async (type, attributes, typed, advice) => {
  document.documentElement.lang = 'de';
  const listening = new AbortController();
  nameMissingFields(listening.signal);
  const send = vi.fn((event: FormEvent) => event.preventDefault());
  show(
    <form onSubmit={send}>
      <label className="k-field">
        Feld
        <input type={type} {...attributes} />
      </label>
      <input aria-label="Danach" required />
      <button type="submit">Speichern</button>
    </form>,
  );
  await field().click();
  if (typed) await userEvent.keyboard(typed);
  await page.getByRole('button').click();
  await expect.element(page.getByRole('alert')).toHaveTextContent(advice);
  expect(page.getByRole('alert').all()).toHaveLength(1);
  await expect.element(field()).toHaveFocus();
  await userEvent.keyboard(type === 'date' ? '1' : '9');
  expect(page.getByRole('alert').all()).toHaveLength(0);
  expect(send).not.toHaveBeenCalled();
  listening.abort();
});

function SearchInDialog({ onClose, onSearch }: { onClose(): void; onSearch(): void }) {
  return (
    <Dialog open onClose={onClose} title="Suche">
      <input aria-label="Feld" onKeyDown={({ key }) => key === 'Enter' && onSearch()} />
    </Dialog>
  );
}

test('the keyboard has its keys for itself while it offers words, but the Enter key of a phone is for the app', async () => {
  leaveComposingKeys();
  const close = vi.fn();
  const search = vi.fn();
  show(<SearchInDialog onClose={close} onSearch={search} />);
  await field().click();
  const press = (key: string, keyCode: number) =>
    field()
      .element()
      .dispatchEvent(
        new KeyboardEvent('keydown', { key, keyCode, isComposing: true, bubbles: true, cancelable: true }),
      );
  press('Enter', 229);
  press('Escape', 229);
  expect([search, close].map(({ mock }) => mock.calls.length)).toEqual([0, 0]);
  press('Enter', 13);
  press('Escape', 27);
  expect([search, close].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});

test('below a day that doesn’t exist stands why, until it is another one', async () => {
  document.documentElement.lang = 'de';
  const listening = new AbortController();
  nameMissingFields(listening.signal);
  show(
    <form>
      <input aria-label="Feld" type="date" />
      <button type="submit">Speichern</button>
    </form>,
  );
  await userEvent.keyboard('{Tab}02312027{Enter}');
  await expect.element(page.getByRole('alert')).toHaveTextContent('diesen Tag gibt es nicht');
  await userEvent.keyboard('{ArrowLeft}{ArrowLeft}02282027');
  expect(page.getByRole('alert').all()).toHaveLength(0);
  listening.abort();
});
