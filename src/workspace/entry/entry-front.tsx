import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { isInsideApp } from '../../shell/initial-element';
import { useLocale } from '../../shell/locale';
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

  const follow = useEffectEvent((event: PopStateEvent) => {
    if (isInside === isInsideApp()) return;
    event.stopImmediatePropagation();
    // The app can't be ended within a page.
    if (isInside) location.reload();
    else setIsInside(true);
  });
  useEffect(() => {
    const listener = (event: PopStateEvent) => follow(event);
    window.addEventListener('popstate', listener);
    return () => window.removeEventListener('popstate', listener);
  }, []);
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
