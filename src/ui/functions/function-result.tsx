import type { BoardNode } from '../../model/board/types';
import { lazyScreen } from '../lazy-screen';

const FunctionControls = lazyScreen(() => import('./function-controls').then((module) => module.FunctionControls));

/** What an element's function block has found out, for places that only show it. */
export const FunctionResult = ({ node }: { node: BoardNode }) => node.operation && <FunctionControls node={node} />;
