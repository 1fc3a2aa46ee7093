import { type ComponentType, lazy, type ReactNode, Suspense, useDeferredValue, useEffect, useState } from 'react';
import { ElementEditor } from '../../elements';
import { lazyScreen } from '../../ui/lazy-screen';
import { loadAhead } from '../../ui/load-ahead';
import { FunctionalView } from '../../workspace';
import type { ScreenProps } from './use-tiles-props';
import { useTutorial } from './use-tutorial';

const MapView = lazyScreen(() => import('./map-view').then((module) => module.MapView));

const OnboardingTutorial = lazyScreen(() => import('./map-view').then((module) => module.OnboardingTutorial));

/** Animates between workspace and map, so it belongs to neither. Without a connection, the app works without it. */
const FlightOverlay = lazy<ComponentType<{ active: boolean }>>(() =>
  loadAhead(() => import('../../ui/motion/flight-overlay')).then(
    (module) => ({ default: module.FlightOverlay }),
    () => ({ default: () => null }),
  ),
);

/** No map is one press away from the first page. Sooner, in ms, its code would only keep a phone busy. */
const QUIET = 3000;

/** The open project: the workspace for the root, a map for every other board, and the editor above both. */
export function TilesView(given: ScreenProps) {
  const { props, ...tutorial } = useTutorial(given);
  const { trail, board, rootBoard } = props;
  useEffect(() => {
    const life = new AbortController();
    const timer = setTimeout(MapView.prepare, QUIET);
    // Most ways to a map lead through the overview.
    window.addEventListener('korvo-workspace-overlay', MapView.prepare, { signal: life.signal });
    return () => {
      clearTimeout(timer);
      life.abort();
    };
  }, []);
  const [isCovered, setIsCovered] = useState(false);
  return (
    <>
      <ScreenBelow isCovered={isCovered}>
        {trail.length > 1 ? (
          <MapView
            key={board.id}
            {...props}
            onClose={() => props.onOpenOrder('')}
            onInteraction={tutorial.closeOffer}
          />
        ) : (
          <FunctionalView key={`workspace:${rootBoard.id}`} {...props} />
        )}
      </ScreenBelow>
      <ElementEditor key={`editor:${rootBoard.id}`} {...props} onCover={setIsCovered} />
      <Suspense>
        <FlightOverlay active={!tutorial.isOpen} />
      </Suspense>
      {tutorial.isOpen && <OnboardingTutorial motion={props.motion} onDismiss={tutorial.dismiss} />}
    </>
  );
}

/** Nobody sees it below the editor, so it follows a change when there is time. Typed letters would wait for it. */
function ScreenBelow({ isCovered, children }: { isCovered: boolean; children: ReactNode }) {
  const later = useDeferredValue(isCovered && children);
  return (isCovered && later) || children;
}
