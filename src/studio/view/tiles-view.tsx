import type { TilesViewProps } from '../../ui/tiles-view-props';
import { FunctionalView } from '../../workspace';

/** The screens of the open project. */
export function TilesView(props: TilesViewProps) {
  return <FunctionalView key={props.rootBoard.id} {...props} />;
}
