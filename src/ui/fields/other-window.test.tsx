import { useState } from 'react';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { show } from '../../testing/show';
import { PanelField } from './panel-field';
import { TextArea, TextInput } from './text-input';

interface Stored {
  text: string;
  /** As another window does. */
  write(text: string): void;
}

function Chapter({ stored }: { stored: Stored }) {
  const [text, setText] = useState(stored.text);
  Object.assign(stored, { text, write: setText });
  return (
    <PanelField label="Feld">
      <TextArea value={text} onChange={setText} />
    </PanelField>
  );
}

/** It is stored without spaces around it, and never empty. */
function Name({ stored, type }: { stored: Stored; type?: 'url' }) {
  const [text, setText] = useState(stored.text);
  Object.assign(stored, { text, write: setText });
  return (
    <PanelField label="Feld">
      <TextInput type={type} value={text} onChange={(next) => next.trim() !== '' && setText(next.trim())} />
    </PanelField>
  );
}

/** At once, so that another window can write before the text is reported, however slow the machine is. */
const typeAtOnce = (text: string) => document.execCommand('insertText', false, text);

test('what another window writes while one types into the same text stays', async () => {
  const stored: Stored = { text: 'Morgen.', write() {} };
  show(<Chapter stored={stored} />);
  const field = page.getByLabelText('Feld');
  await field.click();
  await userEvent.keyboard('{Control>}{End}{/Control}');
  typeAtOnce(' Ab');
  stored.write('Morgen. Mittag.');
  await userEvent.keyboard('end.');
  await expect.poll(() => stored.text).toBe('Morgen. Mittag. Abend.');
  await userEvent.keyboard(' Nacht.');
  await expect.poll(() => stored.text).toBe('Morgen. Mittag. Abend. Nacht.');
  await expect.element(field).toHaveValue('Morgen. Mittag. Abend. Nacht.');
});

test('neither a last space nor a refused text hides what another window writes', async () => {
  const stored: Stored = { text: 'Beet', write() {} };
  show(<Name stored={stored} />);
  const field = page.getByLabelText('Feld');
  const isReported = () => expect.element(field).not.toHaveAttribute('data-draft');
  await field.click();
  await userEvent.keyboard('{End} ');
  await isReported();
  stored.write('Beet im Hof');
  await expect.element(field).toHaveValue('Beet im Hof');
  await userEvent.keyboard('{End}!');
  await expect.poll(() => stored.text).toBe('Beet im Hof!');

  await userEvent.keyboard('{Control>}a{/Control}{Delete}');
  await new Promise((done) => setTimeout(done, 400));
  stored.write('Beet im Hof! Morgen.');
  await userEvent.keyboard('Dach');
  await expect.poll(() => stored.text).toBe('Dach Morgen.');
});

test('the caret stays between the same letters when a name gets the words of another window', async () => {
  const stored: Stored = { text: 'Hof', write() {} };
  show(<Name stored={stored} />);
  await page.getByLabelText('Feld').click();
  await userEvent.keyboard('{Home}');
  typeAtOnce('Bee ');
  stored.write('Großer Hof hinten');
  await userEvent.keyboard('{ArrowLeft}');
  await expect.poll(() => stored.text).toBe('Großer Bee Hof hinten');
  await userEvent.keyboard('t');
  await expect.poll(() => stored.text).toBe('Großer Beet Hof hinten');
  stored.write('Sehr großer Beet Hof hinten');
  await expect.element(page.getByLabelText('Feld')).toHaveValue('Sehr großer Beet Hof hinten');
  await userEvent.keyboard('e');
  await expect.poll(() => stored.text).toBe('Sehr großer Beete Hof hinten');
});

test('of two addresses the last one counts, since both together lead nowhere', async () => {
  const stored: Stored = { text: 'https://hof.example', write() {} };
  show(<Name stored={stored} type="url" />);
  await page.getByLabelText('Feld').click();
  await userEvent.keyboard('{Control>}a{/Control}');
  typeAtOnce('https://beet.example');
  stored.write('https://dach.example');
  await expect.poll(() => stored.text).toBe('https://beet.example');
});

test('a field of one line shows a name of several lines with spaces, and keeps its line breaks', async () => {
  const stored: Stored = { text: 'Milch\nBrot\nEier', write() {} };
  show(<Name stored={stored} />);
  const field = page.getByLabelText('Feld');
  await expect.element(field).toHaveValue('Milch Brot Eier');
  await field.click();
  await userEvent.keyboard('{End}!{Tab}');
  expect(stored.text).toBe('Milch\nBrot\nEier!');
  await expect.element(field).toHaveValue('Milch Brot Eier!');
  await field.fill('Einkauf');
  await expect.poll(() => stored.text).toBe('Einkauf');
});
