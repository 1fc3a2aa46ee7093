import { FunctionalView } from '../../workspace';
import type { StudioProps } from './use-tiles-props';

/** The screens of the open project. */
export function TilesView(props: StudioProps) {
  return <FunctionalView key={props.rootBoard.id} {...props} />;
}
