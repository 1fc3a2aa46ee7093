import { useState } from 'react';
import { EDITORIAL_COVERS, type EditorialCover } from '../../content/looks/editorial-covers';
import { SEARCH_PANEL_TEXTS } from '../../content/texts/search-panel-texts';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { Fold } from '../../ui/pieces/fold';
import './editorial-cover-picker.css';

interface EditorialCoverPickerProps {
  /** Rejects when the picture can't become the cover. */
  onChoose(image: string, title: string): Promise<unknown>;
}

/** A collection of illustrations as covers. */
export function EditorialCoverPicker({ onChoose }: EditorialCoverPickerProps) {
  const { p } = useLocale();
  const [state, setState] = useState<'ready' | 'busy' | 'failed'>('ready');
  const choose = async ({ image, title }: EditorialCover) => {
    setState('busy');
    const ending = await onChoose(image, p(title)).then(
      () => 'ready' as const,
      () => 'failed' as const,
    );
    setState(ending);
  };
  return (
    <Fold title={p(SEARCH_PANEL_TEXTS.cover)} className="vx-cover-picker">
      <p className="k-small">{p(SEARCH_PANEL_TEXTS.optional)}</p>
      <div className="covers">
        {EDITORIAL_COVERS.map((cover) => (
          <button key={cover.slug} type="button" disabled={state === 'busy'} onClick={() => void choose(cover)}>
            <img src={resolveAssetUrl(cover.image)} alt="" loading="lazy" draggable={false} />
            {p(cover.title)}
          </button>
        ))}
      </div>
      {state === 'failed' && <p role="alert">{p(SEARCH_PANEL_TEXTS.retry)}</p>}
    </Fold>
  );
}
