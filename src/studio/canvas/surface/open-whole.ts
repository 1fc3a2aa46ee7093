import { readWork } from '../../../elements';
import { keepRefs } from '../../../model/element/kept-refs';
import { openingOf } from '../../../model/pages/opening';
import type { Canvas } from '../canvas';

/** Shows a card of the open board with all that it holds; a work in the editor. */
export function openWhole({ store, state }: Canvas, nodeId: string): void {
  const ref = { boardId: store.getBoard().id, nodeId };
  if (openingOf(store.getRoot(), ref)?.in === 'editor') readWork(ref);
  else state.setState({ opened: keepRefs(store.getRoot(), [ref]) });
}
