import { lazyScreen } from '../../ui/lazy-screen';
import type { TilesViewProps } from '../../ui/tiles-view-props';
import { FunctionalView } from '../../workspace';

const MainMap = lazyScreen(() => import('../../mainmap').then((module) => module.MainMap));

/** The open project: the workspace for the whole of it, a map for each board in it. */
export function TilesView(props: TilesViewProps) {
  if (props.trail.length > 1) return <MainMap key={props.board.id} {...props} />;
  return <FunctionalView key={props.rootBoard.id} {...props} />;
}
