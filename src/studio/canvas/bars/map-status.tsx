import { dateLanguage } from '../../../base/languages';
import { boardTrail } from '../../../model/board/board-path';
import { shownTitle } from '../../../model/board/shown-title';
import { BOARD_LIMITS } from '../../../model/records/limits';
import { useLocale } from '../../../shell/language/locale';
import { Icon } from '../../../ui/icons/icon';
import { useStudioState } from '../../view/studio-context';
import { CANVAS_LABELS } from '../canvas-labels';
import { filterByDate } from '../commands/dates';
import { focusCanvas } from '../commands/panels';
import { useBoard, useCanvas, useCanvasState } from '../use-canvas';

/** How full the board is, and which day it shows. */
export function MapStatus() {
  const canvas = useCanvas();
  const { locale } = useLocale();
  const cards = useBoard(({ nodes }) => nodes.length);
  const lines = useBoard(({ edges }) => edges.length);
  const day = useCanvasState(({ dateFilter }) => dateFilter);
  return (
    <p className="vx-map-status k-num">
      <span>
        {cards} / {BOARD_LIMITS.nodes}
      </span>
      <span>{lines} ↔</span>
      {day && (
        <button
          type="button"
          onClick={() => {
            filterByDate(canvas, '');
            focusCanvas(canvas);
          }}
        >
          {new Date(`${day}T12:00`).toLocaleDateString(dateLanguage(locale), { day: 'numeric', month: 'short' })}
          <Icon name="close" size={14} />
        </button>
      )}
    </p>
  );
}

/** The way from the uppermost board to this one. */
export function Breadcrumbs() {
  const { store } = useCanvas();
  const { locale, p } = useLocale();
  const trail = useStudioState((state) => state.trail);
  const root = useStudioState((state) => state.root);
  if (trail.length === 0) return null;
  const boards = boardTrail(root, trail);
  return (
    <nav className="vx-map-breadcrumbs bar" aria-label={p(CANVAS_LABELS.mapPath)}>
      <button
        type="button"
        className="k-tool"
        aria-label={p(CANVAS_LABELS.parentMap)}
        title={p(CANVAS_LABELS.parentMap)}
        onClick={() => store.openBoard(boards.at(-2)!.id)}
      >
        <Icon name="earlier" />
      </button>
      {boards.map(({ id, title }, depth) => (
        <button
          key={id}
          type="button"
          className="place"
          dir="auto"
          aria-current={depth === trail.length ? 'page' : undefined}
          onClick={() => store.openBoard(id)}
        >
          {shownTitle(title, locale)}
        </button>
      ))}
    </nav>
  );
}
