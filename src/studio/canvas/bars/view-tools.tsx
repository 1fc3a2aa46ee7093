import { useLocale } from '../../../shell/language/locale';
import { IconButton } from '../../../ui/icons/icon';
import { useStudio } from '../../view/studio-context';
import { CANVAS_LABELS } from '../canvas-labels';
import { fitToView, zoomBy } from '../commands/camera';
import { togglePanel } from '../commands/panels';
import { useCanvas, useCanvasState } from '../use-canvas';

export function ViewTools() {
  const canvas = useCanvas();
  const { onFullscreen } = useStudio();
  const { p } = useLocale();
  const zoom = useCanvasState((state) => state.zoom);
  const isHelpOpen = useCanvasState(({ openPanel }) => openPanel === 'help');
  const fit = () => fitToView(canvas);
  return (
    <div className="vx-view-tools bar">
      <IconButton name="minus" label={`${p(CANVAS_LABELS.zoom)} −`} onClick={() => zoomBy(canvas, 0.8)} />
      <button type="button" className="share k-num" title={p(CANVAS_LABELS.fit)} onClick={fit}>
        {Math.round(zoom * 100)}%
      </button>
      <IconButton name="plus" label={`${p(CANVAS_LABELS.zoom)} +`} onClick={() => zoomBy(canvas, 1.25)} />
      <IconButton name="fit" label={p(CANVAS_LABELS.fit)} onClick={fit} />
      <IconButton name="fullscreen" label={p(CANVAS_LABELS.fullscreen)} onClick={onFullscreen} />
      <IconButton
        name="help"
        label={p(CANVAS_LABELS.help)}
        active={isHelpOpen}
        onClick={() => togglePanel(canvas, 'help')}
      />
    </div>
  );
}
