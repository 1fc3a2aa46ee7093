import { fillText } from '../../base/text';
import { shownTitle } from '../../model/board/shown-title';
import { useLocale } from '../../shell/language/locale';
import { lazyScreen } from '../../ui/lazy-screen';
import { Sheet } from '../../ui/overlay/sheet';
import { Row } from '../../ui/pieces/row';
import { TileArt } from '../../ui/tiles/tile-art';
import { Inert } from './inert';
import { PROJECTS_LABELS } from './projects-labels';
import { useStudio, useStudioState } from './studio-context';

const loadCanvasExport = () => import('../panels/canvas-export');
const PictureRows = lazyScreen(() => loadCanvasExport().then((module) => module.PictureRows));
const CanvasExport = lazyScreen(() => loadCanvasExport().then((module) => module.CanvasExport));

/** A sheet with the export formats for the project. */
export function ExportPanel({ open, onClose }: { open: boolean; onClose(): void }) {
  const { locale, p } = useLocale();
  const { studio, onImport } = useStudio();
  const { store, files } = studio;
  const { root, tasks, viewMode } = useStudioState((state) => state);
  const isCanvas = viewMode === 'canvas';
  const nameOf = ({ title }: { title: string }) => ({ name: shownTitle(title, locale) });
  return (
    <Sheet open={open} onClose={onClose} title={p(PROJECTS_LABELS.export)} className="vx-panel export-panel" long side>
      <Inert inert={tasks > 0}>
        <ul className="k-list full">
          <Row
            title={p(PROJECTS_LABELS.completeProject)}
            note={fillText(p(PROJECTS_LABELS.completeProjectHint), nameOf(root))}
            start={<TileArt plane="order" name="package" />}
            onClick={() => void files.exportWorld()}
          />
          <Row
            title={p(PROJECTS_LABELS.exportRUV)}
            note={fillText(p(PROJECTS_LABELS.exportRUVHint), nameOf(store.getBoard()))}
            start={<TileArt plane="order" name="order" />}
            onClick={() => void files.exportBoard()}
          />
          {isCanvas && <PictureRows />}
          <Row
            title={p(PROJECTS_LABELS.import)}
            note={p(PROJECTS_LABELS.importHint)}
            start={<TileArt plane="order" name="import" />}
            onClick={onImport}
          />
        </ul>
      </Inert>
      <p className="k-small">{p(PROJECTS_LABELS.exportHint)}</p>
      {isCanvas && <CanvasExport onClose={onClose} />}
    </Sheet>
  );
}
