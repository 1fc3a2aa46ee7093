import { studioLabel } from '../../content/texts/studio-labels';
import { useLocale } from '../../shell/locale';
import { Sheet } from '../../ui/overlay/sheet';
import { Row } from '../../ui/pieces/row';
import { TileArt } from '../../ui/tiles/tile-art';
import { Inert } from './inert';
import { useStudio, useStudioState } from './studio-context';

/** A sheet with the export formats for the project. */
export function ExportPanel({ open, onClose }: { open: boolean; onClose(): void }) {
  const { locale } = useLocale();
  const { studio, onImport } = useStudio();
  const { store, files } = studio;
  const { root, tasks } = useStudioState((state) => state);
  const nameOf = ({ title }: { title: string }) => ({ name: title || studioLabel('untitled', locale) });
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={studioLabel('export', locale)}
      className="vx-panel export-panel"
      long
      side
    >
      <Inert inert={tasks > 0}>
        <ul className="k-list full">
          <Row
            title={studioLabel('completeProject', locale)}
            note={studioLabel('completeProjectHint', locale, nameOf(root))}
            start={<TileArt plane="order" name="package" />}
            onClick={() => void files.exportWorld()}
          />
          <Row
            title={studioLabel('exportRUV', locale)}
            note={studioLabel('exportRUVHint', locale, nameOf(store.getBoard()))}
            start={<TileArt plane="order" name="order" />}
            onClick={() => void files.exportBoard()}
          />
          <Row
            title={studioLabel('import', locale)}
            note={studioLabel('importHint', locale)}
            start={<TileArt plane="order" name="import" />}
            onClick={onImport}
          />
        </ul>
      </Inert>
      <p className="k-small">{studioLabel('exportHint', locale)}</p>
    </Sheet>
  );
}
