import type { ReactNode } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { onTestFinished } from 'vitest';

/** Renders into the page until the test ends. `update` replaces the content. */
export function show(content: ReactNode): { place: HTMLElement; update(content: ReactNode): void } {
  const place = document.body.appendChild(document.createElement('div'));
  const root = createRoot(place);
  const update = (next: ReactNode) => flushSync(() => root.render(next));
  onTestFinished(() => {
    root.unmount();
    place.remove();
  });
  update(content);
  return { place, update };
}
