import { flushSync } from 'react-dom';
import { expect, test } from 'vitest';
import { boardOf, element } from '../../../testing/boards';
import { show } from '../../../testing/show';
import { createStudio } from '../../core/studio';
import { StudioContext } from '../../view/studio-context';
import { CaptureForm } from './capture-form';

test('what is typed becomes a card, and stays in the field when the board is full', () => {
  const studio = createStudio();
  const cards = Array.from({ length: 198 }, (_, at) => element(`card-${at}`));
  studio.store.setRoot(boardOf('root', cards));
  studio.store.setState({ viewMode: 'canvas', phase: 'ready' });
  const { place } = show(
    <StudioContext value={{ studio, onImport: () => {}, onFullscreen: () => {}, motion: false, onMotion: () => {} }}>
      <CaptureForm />
    </StudioContext>,
  );
  const write = (capture: string) => {
    flushSync(() => studio.store.setState({ capture }));
    flushSync(() => place.querySelector('form')!.requestSubmit());
    return place.querySelector('input')!.value;
  };
  expect(write('Brot')).toBe('');
  expect(write('Milch')).toBe('Milch');
  expect(studio.store.getRoot().nodes.map(({ text }) => text)).toEqual([...cards.map(({ text }) => text), 'Brot']);
});
