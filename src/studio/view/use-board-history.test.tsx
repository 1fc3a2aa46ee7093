import { expect, test, vi } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import { show } from '../../testing/show';
import { withMapEntry } from '../../ui/links/map-entry';
import { pageHistory } from '../../ui/overlay/history';
import { createStudio, type Studio } from '../core/studio';
import { useBoardHistory } from './use-board-history';

function Page({ studio }: { studio: Studio }) {
  useBoardHistory(studio);
  return null;
}

test('a step back while photos are read leaves the map when they are in', async () => {
  const studio = createStudio();
  const { store } = studio;
  store.setRoot(boardOf('home', [element('order', { submapId: 'map' })], { maps: [boardOf('map', [])] }));
  store.setState({ phase: 'ready' });
  show(<Page studio={studio} />);
  store.openBoard('map');

  let finish = () => {};
  const photos = new Promise<void>((resolve) => {
    finish = resolve;
  });
  const reading = store.whileBusy(() => photos);
  const arrived = new Promise((resolve) => window.addEventListener('popstate', resolve, { once: true }));
  history.back();
  await arrived;
  expect(store.getBoard().id).toBe('map');
  // The map shows the first photo.
  pageHistory.push(withMapEntry(pageHistory.current().state, { board: 'map' }));
  finish();
  await reading;
  await vi.waitFor(() => expect(store.getBoard().id).toBe('home'));
});
