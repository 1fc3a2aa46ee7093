import { useState } from 'react';
import { flushSync } from 'react-dom';
import { expect, test, vi } from 'vitest';
import { boardOf } from '../../testing/boards';
import { show } from '../../testing/show';
import { requestBack } from '../../ui/overlay/layers';
import { createStudio, type Studio } from '../core/studio';
import { ProjectsPanel } from './projects-panel';
import { StudioContext } from './studio-context';

function Page({ studio }: { studio: Studio }) {
  const [isOpen, setOpen] = useState(false);
  return (
    <StudioContext value={{ studio, onImport: () => {}, onFullscreen: () => {}, motion: true, onMotion: () => {} }}>
      <button type="button" onClick={() => setOpen(true)}>
        open
      </button>
      <ProjectsPanel open={isOpen} onClose={() => setOpen(false)} />
    </StudioContext>
  );
}

test('back closes the panel and restores the focus', async () => {
  const studio = createStudio();
  studio.store.setRoot(boardOf('garden', [], { title: 'Garten' }));
  const { place } = show(<Page studio={studio} />);
  const opener = place.querySelector('button')!;
  opener.focus();
  flushSync(() => opener.click());
  await vi.waitFor(() => expect(place.querySelector('dialog button:focus')).not.toBeNull());

  expect(requestBack()).toBe(true);
  await vi.waitFor(() => expect([place.querySelector('dialog'), document.activeElement]).toEqual([null, opener]));
});
