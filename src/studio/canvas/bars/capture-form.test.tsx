import { flushSync } from 'react-dom';
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { boardOf, element } from '../../../testing/boards';
import { show } from '../../../testing/show';
import { createStudio } from '../../core/studio';
import { StudioContext } from '../../view/studio-context';
import { CaptureForm } from './capture-form';

test('what is typed becomes a card, and stays in the field when the board is full', async () => {
  const studio = createStudio();
  const cards = Array.from({ length: 198 }, (_, at) => element(`card-${at}`));
  studio.store.setRoot(boardOf('root', cards));
  studio.store.setState({ viewMode: 'canvas', phase: 'ready', capture: 'searched on the map' });
  const { place } = show(
    <StudioContext value={{ studio, onImport: () => {}, onFullscreen: () => {}, motion: false, onMotion: () => {} }}>
      <CaptureForm />
    </StudioContext>,
  );
  const field = place.querySelector('input')!;
  const write = async (text: string) => {
    await userEvent.fill(field, text);
    flushSync(() => place.querySelector('form')!.requestSubmit());
    return field.value;
  };
  expect(field.value).toBe('');
  expect(await write('Brot')).toBe('');
  expect(await write('Milch')).toBe('Milch');
  expect(studio.store.getRoot().nodes.map(({ text }) => text)).toEqual([...cards.map(({ text }) => text), 'Brot']);
});
