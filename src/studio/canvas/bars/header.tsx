import { CONNECTION_LABELS } from '../../../content/texts/kinds/connection-labels';
import { studioLabel } from '../../../content/texts/studio-labels';
import { WORDS } from '../../../content/texts/words';
import { translatedTitle } from '../../../model/board/shown-title';
import { useLocale } from '../../../shell/language/locale';
import { Icon, IconButton } from '../../../ui/icons/icon';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { useStudioState } from '../../view/studio-context';
import { CANVAS_LABELS } from '../canvas-labels';
import { leaveStudio, showTiles } from '../commands/leave';
import { togglePanel } from '../commands/panels';
import { useBoard, useCanvas, useCanvasState } from '../use-canvas';

export function KorvoButton() {
  const canvas = useCanvas();
  const { p } = useLocale();
  return (
    <button
      type="button"
      className="vx-korvo-button"
      aria-label={p(CANVAS_LABELS.backKorvo)}
      title={p(CANVAS_LABELS.backKorvo)}
      onClick={() => void leaveStudio(canvas)}
    >
      korvo<span>.</span>
    </button>
  );
}

/** The ways out of the canvas, the projects, and undo for fingers. */
export function CanvasHeader() {
  const canvas = useCanvas();
  const { locale, p } = useLocale();
  const saveState = useStudioState((state) => state.saveState);
  const canUndo = useStudioState(({ history }) => history.past.length > 0);
  const isOpen = useCanvasState(({ openPanel }) => openPanel === 'boards');
  const title = translatedTitle(
    useBoard((board) => board.title),
    locale,
  );
  return (
    <>
      <button type="button" className="vx-return-tiles bar" onClick={() => showTiles(canvas)}>
        <MotifIcon name="grid" />
        {p(CONNECTION_LABELS.tiles)}
      </button>
      <header className="vx-canvas-chrome bar">
        <IconButton name="undo" label={p(WORDS.undo)} disabled={!canUndo} onClick={canvas.store.undo} />
        <span className="vx-canvas-home">
          <KorvoButton />
          <button
            type="button"
            className={`k-tool vx-world-button vx-save-${saveState}`}
            aria-label={`Korvo Ruv · ${studioLabel('boards', locale)}`}
            title={`Korvo Ruv · ${title} · ${studioLabel(saveState, locale)}`}
            aria-expanded={isOpen}
            onClick={() => togglePanel(canvas, 'boards')}
          >
            <span className="vx-world-dot" />
          </button>
        </span>
        <button
          type="button"
          className="k-tool vx-minimize-button"
          aria-label={p(CANVAS_LABELS.minimize)}
          title={p(CANVAS_LABELS.minimize)}
          onClick={() => void leaveStudio(canvas)}
        >
          <Icon name="minus" />
        </button>
      </header>
    </>
  );
}
