import { type ReactNode, useRef, useState } from 'react';
import { useLocale } from '../../shell/language/locale';
import { useFolding } from '../../ui/motion/use-folding';
import { EntryPage, entryAddress } from './entry-page';

interface EntryFrontProps {
  /** Renders the app. */
  children(): ReactNode;
}

/** The front page as a page of its own, which the app replaces. A pinch leads to the person's elements. */
export function EntryFront({ children }: EntryFrontProps) {
  const [isInside, setIsInside] = useState(false);
  const enter = (address: string) => {
    try {
      history.pushState(null, '', address);
      setIsInside(true);
    } catch {
      location.assign(address);
    }
  };
  return isInside ? children() : <Front onEnter={enter} />;
}

function Front({ onEnter }: { onEnter(address: string): void }) {
  const { link } = useLocale();
  const surface = useRef<HTMLElement>(null);
  useFolding({
    surface,
    faces: '[data-elements-entry-target="homepage"]',
    canPinch: () => true,
    onFolded: () => onEnter(link(entryAddress('elements'))),
  });
  return (
    <main ref={surface} className="k k-place entry-alone" data-plane="atlas">
      <EntryPage
        onEnter={(address) => {
          if (document.fullscreenEnabled && !document.fullscreenElement) {
            document.documentElement.requestFullscreen({ navigationUI: 'hide' }).catch(() => {});
          }
          onEnter(address);
        }}
      />
    </main>
  );
}
