import { type ComponentType, lazy, Suspense, useEffect } from 'react';
import { ElementEditor } from '../../elements';
import { lazyScreen } from '../../ui/lazy-screen';
import type { TilesViewProps } from '../../ui/tiles-view-props';
import { whenIdle } from '../../ui/when-idle';
import { FunctionalView } from '../../workspace';
import { useTutorial } from './use-tutorial';

const MainMap = lazyScreen(() => import('../../mainmap').then((module) => module.MainMap));

const OnboardingTutorial = lazyScreen(() => import('../../mainmap').then((module) => module.OnboardingTutorial));

/** Animates between workspace and map, so it belongs to neither. Without a connection, the app works without it. */
const FlightOverlay = lazy<ComponentType<{ active: boolean }>>(() =>
  import('../../ui/motion/flight-overlay').then(
    (module) => ({ default: module.FlightOverlay }),
    () => ({ default: () => null }),
  ),
);

/** The open project: the workspace for the root, a map for every other board, and the editor above both. */
export function TilesView(given: TilesViewProps) {
  const { props, ...tutorial } = useTutorial(given);
  const { trail, board, rootBoard } = props;
  useEffect(() => whenIdle(MainMap.prepare), []);
  return (
    <>
      {trail.length > 1 ? (
        <MainMap key={board.id} {...props} onClose={() => props.onOpenOrder('')} onInteraction={tutorial.closeOffer} />
      ) : (
        <FunctionalView key={`workspace:${rootBoard.id}`} {...props} />
      )}
      <ElementEditor key={`editor:${rootBoard.id}`} {...props} />
      <Suspense>
        <FlightOverlay active={!tutorial.isOpen} />
      </Suspense>
      {tutorial.isOpen && <OnboardingTutorial motion={props.motion} onDismiss={tutorial.dismiss} />}
    </>
  );
}
