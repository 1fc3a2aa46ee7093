import { type ReactNode, useEffect, useRef, useState } from 'react';
import { useLocale } from '../../shell/language/locale';
import { darkPaper } from '../../ui/dark-paper';
import { prefersReducedMotion } from '../../ui/media-query';
import { useFolding } from '../../ui/motion/use-folding';
import { EntryPage, entryAddress } from './entry-page';

interface EntryFrontProps {
  /** Renders the app. */
  children(): ReactNode;
}

/** The home of the atlas, onto which the front page opens. */
const ATLAS_HOME_SELECTOR = '[data-atlas-surface="atlas"]';
/** Milliseconds until the page gives way even when the atlas is still missing, and the length of its zoom. */
const PATIENCE = 2400;
const ZOOM = 540;

type Phase = 'home' | 'entering' | 'zooming' | 'inside';

/**
 * The front page as a page of its own, which the app replaces. On the way into the atlas it stays until that has
 * appeared, and zooms into it; a pinch leads to the person's elements.
 */
export function EntryFront({ children }: EntryFrontProps) {
  const [phase, setPhase] = useState<Phase>('home');
  const enter = (address: string, zooms: boolean) => {
    try {
      history.pushState(null, '', address);
      setPhase(zooms && !prefersReducedMotion() ? 'entering' : 'inside');
    } catch {
      location.assign(address);
    }
  };
  useEffect(() => {
    if (phase === 'zooming') {
      const timer = setTimeout(() => setPhase('inside'), ZOOM);
      return () => clearTimeout(timer);
    }
    if (phase === 'inside') {
      // The page around it has a name.
      const page = document.querySelector(ATLAS_HOME_SELECTOR)?.closest<HTMLElement>('section[tabindex]');
      page?.focus({ preventScroll: true });
    }
    if (phase !== 'entering') return;
    const end = Date.now() + PATIENCE;
    const timer = setInterval(() => {
      if (document.querySelector(ATLAS_HOME_SELECTOR) || Date.now() > end) setPhase('zooming');
    }, 50);
    return () => clearInterval(timer);
  }, [phase]);
  const isOnTop = phase !== 'inside';
  return (
    <>
      {phase !== 'home' && (
        <div className="entry-behind" inert={isOnTop}>
          {children()}
        </div>
      )}
      {isOnTop && <Front phase={phase} onEnter={enter} />}
    </>
  );
}

interface FrontProps {
  phase: Phase;
  onEnter(address: string, zooms: boolean): void;
}

function Front({ phase, onEnter }: FrontProps) {
  const { link } = useLocale();
  const surface = useRef<HTMLElement>(null);
  useFolding({
    surface,
    faces: '[data-elements-entry-target="homepage"]',
    canPinch: () => phase === 'home',
    onFolded: () => onEnter(link(entryAddress('elements')), false),
  });
  return (
    <main
      ref={surface}
      className="k k-place entry-alone"
      data-plane="atlas"
      data-phase={phase}
      inert={phase !== 'home'}
      {...darkPaper('atlas')}
    >
      <EntryPage
        onEnter={(address) => {
          if (document.fullscreenEnabled && !document.fullscreenElement) {
            document.documentElement.requestFullscreen({ navigationUI: 'hide' }).catch(() => {});
          }
          if (phase === 'home') onEnter(address, true);
        }}
      />
    </main>
  );
}
