import { useLocale } from '../../../shell/language/locale';
import { IconButton } from '../../../ui/icons/icon';
import { keepClearOfNotices } from '../../../ui/notices/notice-place';
import { isPaired } from '../../camera/current-view';
import { undoLocal } from '../../operations/local-undo';
import { openArrange, openPanel } from '../../operations/places/panels';
import { openMe, showElementsPlane } from '../../operations/places/planes';
import { openCreate } from '../../operations/places/search-results';
import { useMap, useMapState } from '../../state/map-context';
import { ARRANGE, ARRANGE_PAGES, COLLECT, ORGANIZE } from './plane-words';

/** What one does with the plane on show. Below a panel it is only transparent, so that the focus can return to it. */
export function ContextTools() {
  const map = useMap();
  const { p, locale } = useLocale();
  const level = useMapState((state) => state.level);
  const isShown = useMapState(
    (state, host) =>
      !host.practice && !isPaired(state, host) && state.selection.length === 0 && state.openItemId === null,
  );
  const isCovered = useMapState(({ toolPanel }) => toolPanel !== null);
  const isPicking = useMapState(({ designPicking }) => designPicking);
  const canUndo = useMapState(({ undoAvailable }, host) => undoAvailable || host.canUndo);
  if (!isShown) return null;
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms
    <div
      ref={keepClearOfNotices}
      className="vx-context-tools"
      role="group"
      lang="de"
      aria-label="Ordnungswerkzeuge"
      hidden={isPicking}
      data-covered={isCovered || undefined}
      data-vx-control
    >
      <IconButton className="main" name="plus" label="Element hinzufügen" onClick={() => openCreate(map)} />
      <button
        type="button"
        className="k-button"
        lang={locale}
        aria-label={p(ARRANGE_PAGES)}
        onClick={() => openArrange(map)}
      >
        {p(ARRANGE)}
      </button>
      <button
        type="button"
        className="k-button"
        lang={locale}
        onClick={() => (level === 0 ? showElementsPlane(map) : openMe(map))}
      >
        {p(level === 0 ? COLLECT : ORGANIZE)}
      </button>
      {canUndo && <IconButton name="undo" label="Rückgängig" onClick={() => undoLocal(map)} />}
      <IconButton name="more" label="Weitere Werkzeuge" onClick={() => openPanel(map, 'more')} />
    </div>
  );
}
