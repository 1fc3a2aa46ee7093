import { useRef } from 'react';
import { useLocale } from '../../shell/locale';
import { useFolding } from '../../ui/motion/use-folding';
import { EntryPage, entryAddress } from './entry-page';

/** The front page as a page of its own. A pinch leads to the person's elements. */
export function EntryFront() {
  const { link } = useLocale();
  const surface = useRef<HTMLElement>(null);
  useFolding({
    surface,
    faces: '[data-elements-entry-target="homepage"]',
    canPinch: () => true,
    onFolded: () => location.assign(link(entryAddress('elements'))),
  });
  return (
    <main ref={surface} className="k k-place entry-alone" data-plane="atlas">
      <EntryPage />
    </main>
  );
}
