import { fillText } from '../../../base/text';
import { DESIGN_LABELS } from '../../../content/texts/design-labels';
import { isStorageFrame } from '../../../model/edit/storage-boards';
import { useLocale } from '../../../shell/language/locale';
import { IconButton } from '../../../ui/icons/icon';
import { keepClearOfNotices } from '../../../ui/notices/notice-place';
import { frameSelection } from '../../core/adding/additions';
import { CANVAS_LABELS } from '../canvas-labels';
import { openPanel } from '../commands/panels';
import { deleteSelection, duplicateSelection, toggleLock } from '../commands/selection';
import { useCanvas, useSelectedEdge, useSelectedNodes } from '../use-canvas';

/** What can be done with the selected cards or the selected connection. */
export function SelectionToolbar() {
  const canvas = useCanvas();
  const { p } = useLocale();
  const edge = useSelectedEdge();
  const selected = useSelectedNodes();
  const [first] = selected;
  if (!edge && !first) return null;
  // Storage boards belong to the root, and their frames can't be changed.
  const canChange = first && !selected.every(isStorageFrame);
  return (
    <div className="vx-selection-toolbar bar" ref={keepClearOfNotices}>
      <span>{fillText(p(CANVAS_LABELS.selected), { count: edge ? 1 : selected.length })}</span>
      <IconButton name="design" label={p(DESIGN_LABELS.design)} onClick={() => openPanel(canvas, 'design')} />
      {!edge && canChange && (
        <>
          <IconButton
            name="duplicate"
            label={p(CANVAS_LABELS.duplicate)}
            data-once
            onClick={() => duplicateSelection(canvas)}
          />
          {selected.length > 1 && (
            <IconButton
              name="group"
              label={p(CANVAS_LABELS.frameSelection)}
              data-once
              onClick={() => frameSelection(canvas.studio)}
            />
          )}
          <IconButton
            name={first.locked ? 'unlock' : 'lock'}
            label={p(first.locked ? CANVAS_LABELS.unlock : CANVAS_LABELS.lock)}
            onClick={() => toggleLock(canvas)}
          />
        </>
      )}
      {(edge || canChange) && (
        <IconButton name="remove" label={p(CANVAS_LABELS.remove)} onClick={() => deleteSelection(canvas)} />
      )}
    </div>
  );
}
