import { localizedText } from '../../../base/languages';
import { DESIGN_LABELS } from '../../../content/texts/design-labels';
import { UNDO_LABELS } from '../../../content/texts/undo-labels';
import { useLocale } from '../../../shell/locale';
import { IconButton } from '../../../ui/icons/icon';
import { keepClearOfNotices } from '../../../ui/notice-place';
import { isPaired } from '../../camera/view-keys';
import { undoLocal } from '../../operations/local-undo';
import { openArrange, openPanel } from '../../operations/places/panels';
import { openMe, showElementsPlane } from '../../operations/places/planes';
import { openCreate } from '../../operations/places/search-results';
import { useMap, useMapState } from '../../state/map-context';
import { hasPanel } from '../panel-ids';
import { COLLECT, ORGANIZE } from './plane-words';

const TEXTS = {
  tools: localizedText(
    'Ordnungswerkzeuge',
    'Order tools',
    'Outils de l’ordre',
    'أدوات الترتيب',
    'Düzen araçları',
    'Herramientas del orden',
  ),
  add: localizedText(
    'Element hinzufügen',
    'Add element',
    'Ajouter un élément',
    'إضافة عنصر',
    'Öğe ekle',
    'Añadir elemento',
  ),
  arrange: localizedText(
    'Seiten gestalten',
    'Arrange pages',
    'Organiser les pages',
    'ترتيب الصفحات',
    'Sayfaları düzenle',
    'Organizar páginas',
  ),
  more: localizedText(
    'Weitere Werkzeuge',
    'More tools',
    'Autres outils',
    'أدوات أخرى',
    'Diğer araçlar',
    'Más herramientas',
  ),
};

/** What one does with the plane on show. While a panel is open it only hides, so that the focus can return to it. */
export function ContextTools() {
  const map = useMap();
  const { p } = useLocale();
  const level = useMapState((state) => state.level);
  const isShown = useMapState(
    (state, host) =>
      !host.practice && !isPaired(state, host) && state.selection.length === 0 && state.openItemId === null,
  );
  const isCovered = useMapState(({ toolPanel, designPicking }) => toolPanel !== null || designPicking);
  const canUndo = useMapState(({ undoAvailable }, host) => undoAvailable || host.canUndo);
  if (!isShown) return null;
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms
    <div
      ref={keepClearOfNotices}
      className="vx-context-tools"
      role="group"
      aria-label={p(TEXTS.tools)}
      hidden={isCovered}
      data-vx-control
    >
      {hasPanel('add') && (
        <IconButton className="main" name="plus" label={p(TEXTS.add)} onClick={() => openCreate(map)} />
      )}
      {hasPanel('map') && (
        <button type="button" className="k-button" aria-label={p(TEXTS.arrange)} onClick={() => openArrange(map)}>
          {p(DESIGN_LABELS.design)}
        </button>
      )}
      <button type="button" className="k-button" onClick={() => (level === 0 ? showElementsPlane(map) : openMe(map))}>
        {p(level === 0 ? COLLECT : ORGANIZE)}
      </button>
      {canUndo && <IconButton name="undo" label={p(UNDO_LABELS.undo)} onClick={() => undoLocal(map)} />}
      {hasPanel('more') && <IconButton name="more" label={p(TEXTS.more)} onClick={() => openPanel(map, 'more')} />}
    </div>
  );
}
