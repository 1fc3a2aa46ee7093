import { type FormEvent, useState } from 'react';
import { beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import { cdp, page, userEvent } from 'vitest/browser';
import { dateKeys } from '../../testing/date-keys';
import { show } from '../../testing/show';
import { NumberInput } from '../fields/number-input';
import { noticeInSight, notices } from '../notices/notices';
import { Dialog } from '../overlay/dialog';
import { cleanClipboard } from './clean-clipboard';
import { completeAddresses } from './complete-addresses';
import { leaveComposingKeys } from './composing-keys';
import { expectFourDigitYears } from './four-digit-years';
import { nameMissingFields } from './name-missing-fields';
import { sendByKeys } from './send-by-keys';
import { tellFullFields } from './tell-full-fields';
import { acceptTypedNumbers } from './typed-numbers';

beforeAll(acceptTypedNumbers);

const field = () => page.getByLabelText('Feld');

/** Long enough for a notice that must not come. */
const pause = () => new Promise((resolve) => setTimeout(resolve, 100));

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
  await userEvent.keyboard(`{Tab}${dateKeys('2026-12-29T08:15')}`);
  expect(field().element()).toHaveValue('2026-12-29T08:15');
});

/** What the notice about a full field says, once for each time that it is shown. */
function fieldNotices(): string[] {
  const said: string[] = [];
  const forget = notices.subscribe((state, before) => {
    const notice = noticeInSight(state);
    if (notice && notice !== noticeInSight(before)) said.push(`${notice.text} ${notice.more ?? ''}`);
  });
  onTestFinished(forget);
  return said;
}

function followRule(rule: (signal: AbortSignal) => void): void {
  const listening = new AbortController();
  rule(listening.signal);
  onTestFinished(() => listening.abort());
}

test('a pasted text that is too long is cut between two words, and what is missing is counted', async () => {
  followRule(cleanClipboard);
  const said = fieldNotices();
  show(<textarea aria-label="Feld" maxLength={10} defaultValue="Brief" />);
  const paste = (text: string) => {
    const clipboardData = new DataTransfer();
    clipboardData.setData('text/plain', text);
    const area = field().element() as HTMLTextAreaElement;
    area.focus();
    area.setSelectionRange(0, 2);
    area.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }));
  };
  // This would fill the field to its last character, and is left to the browser.
  paste('1943\r\n12');
  expect(field().element()).toHaveValue('Brief');
  paste('1943\r\n1234');
  expect(field().element()).toHaveValue('1943ief');
  await vi.waitFor(() => expect(said).toEqual([expect.stringContaining(': 5.')]));
  // A whole line is copied with its end.
  paste('12 34\n');
  expect(field().element()).toHaveValue('12 3443ief');
});

test('a full field says so once, however one writes, and again when somebody comes back to it', async () => {
  followRule(tellFullFields);
  const said = fieldNotices();
  show(
    <form onSubmit={(event) => event.preventDefault()}>
      <input aria-label="Feld" maxLength={8} />
      <input aria-label="Danach" />
    </form>,
  );
  const write = (text: string) => cdp().send('Input.insertText', { text });
  const compose = (text: string) =>
    cdp().send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length });
  await field().click();
  await userEvent.keyboard('12345678{Enter}');
  await pause();
  expect(said, 'all letters have arrived').toEqual([]);
  await userEvent.keyboard('90{Backspace}');
  await vi.waitFor(() => expect(said).toHaveLength(1));

  await write('👨‍👩‍👧');
  await vi.waitFor(() => expect(said).toHaveLength(2));
  expect(field().element(), 'not a part of the family').toHaveValue('1234567');

  await page.getByLabelText('Danach').click();
  await field().click();
  for (const word of ['8', '89', '890']) await compose(word);
  await write('890');
  await vi.waitFor(() => expect(said).toHaveLength(3));
  await pause();
  expect(said).toHaveLength(3);
  expect(new Set(said).size).toBe(1);
});

test('a field for a currency doesn’t tell people to write in another place', async () => {
  followRule(tellFullFields);
  const said = fieldNotices();
  show(<input aria-label="Feld" maxLength={3} defaultValue="EUR" />);
  await field().click();
  await userEvent.keyboard('{End}O');
  await pause();
  expect(said).toEqual([]);
});

test('a long text says once that its end is near', async () => {
  followRule(tellFullFields);
  const said = fieldNotices();
  show(<textarea aria-label="Feld" maxLength={2000} defaultValue={'x'.repeat(1898)} />);
  await field().click();
  await userEvent.keyboard('{Control>}{End}{/Control}ab');
  await pause();
  expect(said).toEqual([]);
  await userEvent.keyboard('cd');
  await vi.waitFor(() => expect(said).toEqual([expect.stringContaining(': 99')]));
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
  await userEvent.keyboard(`{Tab}${dateKeys('2027-02-31')}{Enter}`);
  await expect.element(page.getByRole('alert')).toHaveTextContent('diesen Tag gibt es nicht');
  await userEvent.keyboard(`{Shift>}{Tab}{Tab}{/Shift}${dateKeys('2027-02-28')}`);
  expect(page.getByRole('alert').all()).toHaveLength(0);
  listening.abort();
});

test('Ctrl+Enter sends the form of a long text, unless its button is disabled; Enter begins a line', async () => {
  const life = new AbortController();
  onTestFinished(() => life.abort());
  sendByKeys(life.signal);
  const send = vi.fn((event: FormEvent) => event.preventDefault());
  const form = (isOff: boolean) => (
    <form onSubmit={send}>
      <textarea aria-label="Feld" />
      <button type="submit" disabled={isOff}>
        Speichern
      </button>
    </form>
  );
  const { update } = show(form(true));
  await field().click();
  await userEvent.keyboard('Eins{Control>}{Enter}{/Control}');
  expect(send).not.toHaveBeenCalled();
  update(form(false));
  await userEvent.keyboard('{Enter}Zwei{Control>}{Enter}{/Control}');
  expect(send).toHaveBeenCalledOnce();
  await expect.element(field()).toHaveValue('Eins\nZwei');
});
