import { lazy, Suspense } from 'react';
import { lazyScreen } from '../../ui/lazy-screen';
import type { TilesViewProps } from '../../ui/tiles-view-props';
import { FunctionalView } from '../../workspace';

const MainMap = lazyScreen(() => import('../../mainmap').then((module) => module.MainMap));

/** Flies between the two, so it belongs to neither. Nothing waits for it. */
const FlightOverlay = lazy(() =>
  import('../../ui/motion/flight-overlay').then((module) => ({ default: module.FlightOverlay })),
);

/** The open project: the workspace for the whole of it, a map for each board in it. */
export function TilesView(props: TilesViewProps) {
  return (
    <>
      {props.trail.length > 1 ? (
        <MainMap key={props.board.id} {...props} />
      ) : (
        <FunctionalView key={props.rootBoard.id} {...props} />
      )}
      <Suspense>
        <FlightOverlay active={props.interactive} />
      </Suspense>
    </>
  );
}
