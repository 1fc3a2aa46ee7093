import { EDITORIAL_COVERS } from '../../content/looks/editorial-covers';
import { MAP_LABELS } from '../../content/texts/map-labels';
import { SEARCH_PANEL_TEXTS } from '../../content/texts/search-panel-texts';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { Fold } from '../../ui/pieces/fold';
import { useTask } from '../../ui/use-task';
import './editorial-cover-picker.css';

interface EditorialCoverPickerProps {
  /** Rejects when the picture can't become the cover. */
  onChoose(image: string, title: string): Promise<unknown>;
}

/** A collection of illustrations as covers. */
export function EditorialCoverPicker({ onChoose }: EditorialCoverPickerProps) {
  const { p } = useLocale();
  const { isBusy, hasFailed, run } = useTask();
  return (
    <Fold title={p(SEARCH_PANEL_TEXTS.cover)} className="vx-cover-picker">
      <p className="k-small">{p(SEARCH_PANEL_TEXTS.optional)}</p>
      <div className="covers">
        {EDITORIAL_COVERS.map((cover) => (
          <button
            key={cover.slug}
            type="button"
            disabled={isBusy}
            onClick={() => run(() => onChoose(cover.image, p(cover.title)))}
          >
            <img src={resolveAssetUrl(cover.image)} alt="" loading="lazy" draggable={false} />
            {p(cover.title)}
          </button>
        ))}
      </div>
      {hasFailed && (
        <p className="k-wrong" role="alert">
          {p(MAP_LABELS.error)}
        </p>
      )}
    </Fold>
  );
}
