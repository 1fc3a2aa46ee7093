import { useEffect } from 'react';
import { editWork } from '../../../elements';
import { followRefs, keepRefs } from '../../../model/element/kept-refs';
import type { ElementRef } from '../../../model/records/element-ref';
import { EditElement, ElementPanel } from '../../../opened';
import { useElementState } from '../../../ui/use-element-state';
import { useStudioState } from '../../view/studio-context';
import { useCanvas, useCanvasState } from '../use-canvas';

/** An opened card with all that it holds, and what was opened from there. Each step back closes one of them. */
export function OpenedCards() {
  const canvas = useCanvas();
  const { store } = canvas;
  const root = useStudioState((state) => state.root);
  const opened = followRefs(
    root,
    useCanvasState((state) => state.opened),
  );
  const [edited, setEdited] = useElementState<ElementRef | undefined>(root, undefined);
  // A tapped reminder leaves the canvas whatever is open, and it may be shown again later.
  useEffect(() => () => canvas.state.setState({ opened: [] }), [canvas]);
  const show = (next: readonly ElementRef[]) => canvas.state.setState({ opened: keepRefs(root, next) });
  const project = canvas.studio.host;
  return (
    <>
      <ElementPanel
        {...{ root, project }}
        element={opened.at(-1)}
        hasHistory
        onOpen={(ref) => show([...opened, ref])}
        onClose={() => show(opened.slice(0, -1))}
        onOpenMap={(boardId) => {
          show([]);
          store.openBoard(boardId);
        }}
        onEdit={(ref, isWork) => (isWork ? editWork(ref) : setEdited(ref))}
      />
      {edited && (
        <EditElement
          {...{ root, ...project }}
          element={edited}
          onClose={() => setEdited(undefined)}
          onReopen={() => setEdited(edited)}
        />
      )}
    </>
  );
}
