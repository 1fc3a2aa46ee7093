import { useState } from 'react';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { show } from '../../testing/show';
import { PanelField } from './panel-field';
import { TextArea } from './text-input';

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

test('what another window writes while one types into the same text stays', async () => {
  const stored: Stored = { text: 'Morgen.', write() {} };
  show(<Chapter stored={stored} />);
  const field = page.getByLabelText('Feld');
  await field.click();
  await userEvent.keyboard('{Control>}{End}{/Control} Ab');
  stored.write('Morgen. Mittag.');
  await userEvent.keyboard('end.');
  await expect.poll(() => stored.text).toBe('Morgen. Mittag. Abend.');
  await userEvent.keyboard(' Nacht.');
  await expect.poll(() => stored.text).toBe('Morgen. Mittag. Abend. Nacht.');
  await expect.element(field).toHaveValue('Morgen. Mittag. Abend. Nacht.');
});
