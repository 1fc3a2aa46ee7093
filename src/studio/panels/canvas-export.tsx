import { useLocale } from '../../shell/language/locale';
import { CheckField } from '../../ui/fields/check-field';
import { pageHistory } from '../../ui/overlay/history';
import { Row } from '../../ui/pieces/row';
import { TileArt } from '../../ui/tiles/tile-art';
import { CANVAS_LABELS as C } from '../canvas/canvas-labels';
import { exportPicture } from '../canvas/commands/export-picture';
import { startPresentation } from '../canvas/commands/presentation';
import { useBoard, useCanvas, useCanvasState, useSelection } from '../canvas/use-canvas';

/** The rows for pictures in the panel "Exportieren", on the canvas. */
export function PictureRows() {
  const canvas = useCanvas();
  const { p } = useLocale();
  const selection = useSelection();
  return (
    <>
      <Row
        title={p(C.exportPNG)}
        note={p(C.exportPNGHint)}
        start={<TileArt plane="order" name="image" />}
        onClick={() => void exportPicture(canvas)}
      />
      {selection.length > 0 && (
        <Row
          title={p(C.exportSelection)}
          note={p(C.exportSelectionHint)}
          start={<TileArt plane="order" name="image" />}
          onClick={() => void exportPicture(canvas, selection)}
        />
      )}
    </>
  );
}

/** The rest of what the panel offers there. */
export function CanvasExport({ onClose }: { onClose(): void }) {
  const canvas = useCanvas();
  const { p } = useLocale();
  const minimap = useCanvasState((state) => state.minimap);
  const hasMaps = useBoard(({ maps = [] }) => maps.length > 0);
  const present = () => {
    onClose();
    pageHistory.afterStep(() => startPresentation(canvas));
  };
  return (
    <div className="vx-canvas-export">
      {hasMaps && <p className="k-small">{p(C.submapExport)}</p>}
      <button type="button" className="k-button quiet" onClick={present}>
        {p(C.present)}
      </button>
      <CheckField
        label={p(C.minimap)}
        checked={minimap}
        onChange={(isOn) => canvas.state.setState({ minimap: isOn })}
      />
    </div>
  );
}
