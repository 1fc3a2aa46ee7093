import { useLocale } from '../../../shell/language/locale';
import { Icon, IconButton } from '../../../ui/icons/icon';
import { keepClearOfNotices } from '../../../ui/notices/notice-place';
import { useStudio } from '../../view/studio-context';
import { CANVAS_LABELS } from '../canvas-labels';
import { stepPresentation } from '../commands/presentation';
import { useBoard, useCanvas, useCanvasState } from '../use-canvas';

export function PresentationControls() {
  const canvas = useCanvas();
  const { onFullscreen } = useStudio();
  const { p } = useLocale();
  const index = useCanvasState(({ presentationIndex }) => presentationIndex);
  const frames = useBoard(({ nodes }) => nodes.filter(({ kind }) => kind === 'frame').length);
  return (
    <div className="vx-presentation-controls bar" ref={keepClearOfNotices}>
      <button type="button" className="exit" onClick={() => canvas.state.setState({ presenting: false })}>
        <Icon name="close" size={18} />
        {p(CANVAS_LABELS.exit)}
      </button>
      <button
        type="button"
        className="k-tool back"
        aria-label={p(CANVAS_LABELS.previous)}
        onClick={() => stepPresentation(canvas, -1)}
      >
        <Icon name="forward" />
      </button>
      <span className="k-num" role="status">
        {index + 1} / {Math.max(1, frames)}
      </span>
      <button
        type="button"
        className="k-tool"
        aria-label={p(CANVAS_LABELS.next)}
        onClick={() => stepPresentation(canvas, 1)}
      >
        <Icon name="forward" />
      </button>
      <IconButton name="fullscreen" label={p(CANVAS_LABELS.fullscreen)} onClick={onFullscreen} />
    </div>
  );
}
