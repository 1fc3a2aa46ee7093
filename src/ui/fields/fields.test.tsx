import { type FormEvent, type ReactNode, useState } from 'react';
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { dateKeys } from '../../testing/date-keys';
import { show } from '../../testing/show';
import { flushPendingChanges } from '../pending-changes';
import { ColourInput } from './colour-input';
import { DateInput } from './date-input';
import { FieldLabel } from './field-label';
import { NumberInput } from './number-input';
import { PanelField, RangeField } from './panel-field';
import { SearchInput } from './search-input';
import { selectUsualName } from './select-text';
import { NameInput, TextInput } from './text-input';
import { UndoRedoButtons } from './undo-redo-buttons';

/** Stores the reported values of a field, and logs each report. */
function Kept<Value>({
  start,
  report,
  children,
}: {
  start: Value;
  report: (value: Value) => unknown;
  children: (value: Value, set: (value: Value) => unknown) => ReactNode;
}) {
  const [value, setValue] = useState(start);
  return (
    <PanelField label="Feld">
      {children(value, (next) => {
        const answer = report(next);
        if (answer !== false) setValue(next);
        return answer;
      })}
    </PanelField>
  );
}

const field = () => page.getByLabelText('Feld');
const input = () => field().element() as HTMLInputElement;
/** Simulates a picker or a key synchronously, so that no timer runs in between. */
const enter = (value: string) => {
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(input(), value);
  input().dispatchEvent(new Event('input', { bubbles: true }));
};
const leave = () => userEvent.keyboard('{Tab}');
const hidePage = () => {
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  document.dispatchEvent(new Event('visibilitychange', { bubbles: true }));
  vi.restoreAllMocks();
};

describe('a text', () => {
  const showText = (report: (text: string) => unknown) =>
    show(
      <Kept start="Garten" report={report}>
        {(text, set) => <TextInput value={text} onChange={set} />}
      </Kept>,
    );

  test('is reported after a pause, not with every key', async () => {
    const report = vi.fn();
    showText(report);
    for (const text of ['Bal', 'Balk', 'Balkon']) {
      enter(text);
      await Promise.resolve();
    }
    expect(input()).toHaveAttribute('data-draft');
    expect(report).not.toHaveBeenCalled();
    await vi.waitFor(() => expect(report.mock.calls).toEqual([['Balkon']]));
    await vi.waitFor(() => expect(input()).not.toHaveAttribute('data-draft'));
  });

  test('is reported every four seconds while one types without a pause', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
    onTestFinished(() => void vi.useRealTimers());
    const report = vi.fn();
    showText(report);
    for (let letters = 1; letters <= 90; letters++) {
      enter('x'.repeat(letters));
      await vi.advanceTimersByTimeAsync(100);
    }
    expect(report.mock.calls.map(([text]) => text.length)).toEqual([40, 80]);
  });

  test.each([
    ['on leaving the field', leave],
    ['when the page is hidden', hidePage],
    ['before the page is left', flushPendingChanges],
  ])('is reported at once %s', async (_, end) => {
    const report = vi.fn();
    showText(report);
    await userEvent.fill(field(), 'Balkon');
    await end();
    expect(report.mock.calls).toEqual([['Balkon']]);
  });

  test('is reported when its panel closes', async () => {
    const report = vi.fn();
    const { update } = showText(report);
    await userEvent.fill(field(), 'Balkon');
    update(null);
    expect(report.mock.calls).toEqual([['Balkon']]);
  });

  test('that is a name and was deleted letter by letter is again what the person found', async () => {
    const report = vi.fn();
    const named = (name: string) => <NameInput aria-label="Feld" value={name} onChange={rename} />;
    // The main map shows a change a moment later.
    let shown = Promise.resolve();
    const rename = (name: string) => {
      report(name);
      shown = new Promise((resolve) => setTimeout(() => resolve(update(named(name))), 10));
    };
    const { update } = show(named('Bad'));
    await field().click();
    for (const left of ['Ba', 'B', '']) {
      enter(left);
      await vi.waitFor(() => expect(input()).not.toHaveAttribute('data-draft'));
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
    expect(report.mock.calls.at(-1)).toEqual(['Bad']);
    expect(input().value, 'empty while one is there').toBe('');
    await leave();
    expect(input().value).toBe('Bad');
    await field().click();
    await userEvent.fill(field(), 'Flur');
    await leave();
    expect(report.mock.calls.at(-1)).toEqual(['Flur']);
    await shown;
  });

  test('gives way to what another window stores, although its field has the focus', async () => {
    // Stored texts have no space at their end, which the person still needs.
    const store = (text: string) => update(<TextInput aria-label="Feld" value={text.trim()} onChange={store} />);
    const { update } = show(<TextInput aria-label="Feld" value="" onChange={(text) => store(text)} />);
    await userEvent.fill(field(), 'Es schneite ');
    await vi.waitFor(() => expect(input()).not.toHaveAttribute('data-draft'));
    expect(input()).toHaveValue('Es schneite ');
    store('Es schneite. Otto lachte.');
    await expect.element(field()).toHaveValue('Es schneite. Otto lachte.');
  });

  test('stays in its field when it is refused', async () => {
    showText(() => false);
    await userEvent.fill(field(), 'Balkon');
    await leave();
    expect(input()).toHaveValue('Balkon');
    expect(input()).toHaveAttribute('data-draft');
  });
});

describe('a number', () => {
  const showNumber = (report: (value: number | null) => unknown) =>
    show(
      <Kept<number | null> start={200} report={report}>
        {(value, set) => <NumberInput min={24} max={4000} value={value} onChange={set} />}
      </Kept>,
    );

  test.each([
    ['a new value', '400', [[400]], '400'],
    ['the same value', '200', [], '200'],
    ['too small a value', '20', [], '200'],
    ['what is no number', '1e', [], '200'],
    ['nothing', '{Backspace}', [[null]], ''],
  ])('reports %s once it is finished', async (_, keys, reports, shown) => {
    const report = vi.fn();
    showNumber(report);
    input().select();
    await userEvent.keyboard(keys);
    expect(report).not.toHaveBeenCalled();
    await leave();
    expect(report.mock.calls).toEqual(reports);
    expect(input().value).toBe(shown);
  });

  test.each(['20', '{Backspace}'])(
    'that is required has its former value again after %s, and follows undo',
    async (keys) => {
      const report = vi.fn();
      const size = (value: number) => (
        <NumberInput aria-label="Feld" min={24} required value={value} onChange={report} />
      );
      const { update } = show(size(200));
      input().select();
      await userEvent.keyboard(keys);
      await leave();
      expect(input().value).toBe('200');
      update(size(300));
      expect(input().value).toBe('300');
      expect(report).not.toHaveBeenCalled();
    },
  );

  test('is reported with Enter, and with every step of an arrow key', async () => {
    const report = vi.fn();
    showNumber(report);
    input().select();
    await userEvent.keyboard('300{Enter}{ArrowUp}');
    expect(report.mock.calls).toEqual([[300], [301]]);
  });

  test('is reported when the page is hidden, and one can go on typing', async () => {
    const report = vi.fn();
    showNumber(report);
    input().select();
    await userEvent.keyboard('40');
    hidePage();
    expect(report.mock.calls).toEqual([[40]]);
    await userEvent.keyboard('0');
    await leave();
    expect(report.mock.calls).toEqual([[40], [400]]);
  });
});

describe('a date', () => {
  const showDate = (report: (day: string) => unknown) =>
    show(
      <Kept start="2025-12-26" report={report}>
        {(day, set) => <DateInput value={day} onChange={set} />}
      </Kept>,
    );

  test('is never reported with the year 2 while 2026 is typed', async () => {
    const report = vi.fn();
    showDate(report);
    input().focus();
    await userEvent.keyboard(dateKeys('2026-03-09'));
    expect(input()).toHaveValue('2026-03-09');
    expect(report).not.toHaveBeenCalled();
    input().blur();
    expect(report.mock.calls).toEqual([['2026-03-09']]);
  });

  test('that is partly deleted shows the stored day again', async () => {
    const report = vi.fn();
    showDate(report);
    input().focus();
    await userEvent.keyboard('{Backspace}');
    expect(input()).toHaveValue('');
    input().blur();
    await expect.element(field()).toHaveValue('2025-12-26');
    expect(report).not.toHaveBeenCalled();
  });

  test('that is incomplete survives re-rendering and the loss of focus', async () => {
    const report = vi.fn();
    const begun = (hint: string) => (
      <PanelField label="Feld" hint={hint}>
        <DateInput value="" onChange={report} />
      </PanelField>
    );
    const { update } = show(begun('09:30'));
    input().focus();
    await userEvent.keyboard('03');
    update(begun('09:31'));
    expect(input().validity.badInput).toBe(true);
    input().blur();
    expect(input().validity.badInput).toBe(false);
    expect(report).not.toHaveBeenCalled();
  });

  test('that doesn’t exist keeps the form from being sent, also when the field was left', async () => {
    const save = vi.fn((event: Event) => event.preventDefault());
    const { place } = show(
      <form>
        <PanelField label="Feld">
          <DateInput required value="2026-12-29" onChange={vi.fn()} />
        </PanelField>
        <button type="submit">Speichern</button>
      </form>,
    );
    place.querySelector('form')!.addEventListener('submit', save);
    input().focus();
    await userEvent.keyboard(`${dateKeys('2027-02-31')}{Enter}`);
    await page.getByRole('button').click();
    expect(save).not.toHaveBeenCalled();
    input().focus();
    await userEvent.keyboard(`${dateKeys('2027-02-28')}{Enter}`);
    expect(save).toHaveBeenCalledOnce();
  });

  test('from the picker is reported at once', () => {
    const report = vi.fn();
    showDate(report);
    enter('2026-01-02');
    expect(report.mock.calls).toEqual([['2026-01-02']]);
  });
});

test('a colour is reported while it is chosen, once per frame', async () => {
  const report = vi.fn();
  show(
    <Kept start="#000000" report={report}>
      {(colour, set) => <ColourInput value={colour} onChange={set} />}
    </Kept>,
  );
  for (const colour of ['#111111', '#222222', '#333333']) enter(colour);
  expect(report).not.toHaveBeenCalled();
  await vi.waitFor(() => expect(report.mock.calls).toEqual([['#333333']]));
  expect(input()).toHaveValue('#333333');
});

test('a label belongs to one control, or to the group of several', async () => {
  show(
    <>
      <FieldLabel name="Breite">
        <NumberInput value={1} onChange={() => {}} />
      </FieldLabel>
      <FieldLabel name="Rand">
        <button type="button">Dünn</button>
        <button type="button">Dick</button>
      </FieldLabel>
      <RangeField label="Ecken" min={0} max={1} step={0.01} value={0.33333} onChange={() => {}} />
    </>,
  );
  await expect.element(page.getByRole('spinbutton', { name: 'Breite', exact: true })).toBeInTheDocument();
  await expect.element(page.getByRole('group', { name: 'Rand' })).toBeInTheDocument();
  await expect.element(page.getByRole('button', { name: 'Dünn', exact: true })).toBeInTheDocument();
  await expect.element(page.getByRole('slider', { name: 'Ecken', exact: true })).toBeInTheDocument();
  await expect.element(page.getByRole('status')).toHaveTextContent(/^0.33$/);
});

test('undo and redo are shown with a callback, and disabled when nothing can be undone', () => {
  const { place, update } = show(<UndoRedoButtons />);
  const buttons = () => Array.from(place.querySelectorAll('button'), (button) => [button.textContent, button.disabled]);
  expect(buttons()).toEqual([]);
  update(<UndoRedoButtons onUndo={() => {}} onRedo={() => {}} canRedo={false} />);
  expect(buttons()).toEqual([
    ['Rückgängig', false],
    ['Wiederholen', true],
  ]);
});

test('Enter in a search field doesn’t send the form around it', async () => {
  const onSubmit = vi.fn((event: FormEvent) => event.preventDefault());
  show(
    <form onSubmit={onSubmit}>
      <SearchInput label="Symbole" query="" onQuery={() => {}} />
      <button type="submit">Sichern</button>
    </form>,
  );
  await page.getByRole('searchbox').click();
  await userEvent.keyboard('{Enter}');
  expect(onSubmit).not.toHaveBeenCalled();
});

test.each([
  ['Ohne Titel 2', 'Bad'],
  ['Küche und ', 'Küche und Bad'],
])('what is typed into the name "%s" makes it "%s"', async (name, typed) => {
  show(
    <Kept start={name} report={() => {}}>
      {(value, set) => <TextInput value={value} onFocus={selectUsualName} onChange={set} />}
    </Kept>,
  );
  const field = page.getByRole('textbox');
  await field.click();
  await userEvent.keyboard('Bad');
  await expect.element(field).toHaveValue(typed);
});
