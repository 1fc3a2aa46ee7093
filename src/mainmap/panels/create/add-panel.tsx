import { localizedText } from '../../../base/languages';
import { useLocale } from '../../../shell/language/locale';
import { Icon } from '../../../ui/icons/icon';
import { openPanelAboveLine } from '../../operations/places/panels';
import { useMap, useMapState } from '../../state/map-context';
import { PanelFooter } from '../panel-footer';
import { InlineSearch } from '../search/inline-search';
import { SEARCH_TEXTS } from '../search/search-texts';
import { useMapSearch } from '../search/use-map-search';

const CREATE = localizedText(
  'Selbst erstellen',
  'Create your own',
  'Créer toi-même',
  'أنشئه بنفسك',
  'Kendin oluştur',
  'Crear uno propio',
);
const LOADING = localizedText(
  'Elementpaket wird geladen …',
  'Downloading element pack…',
  'Chargement du pack d’éléments…',
  'جارٍ تنزيل حزمة العناصر…',
  'Öğe paketi indiriliyor…',
  'Descargando el paquete de elementos…',
);

/** Something for the board: what there is already, or something new. */
export function AddPanel() {
  const map = useMap();
  const { p } = useLocale();
  const search = useMapSearch();
  const isLoading = useMapState(({ packLoading }) => packLoading);
  return (
    <>
      <InlineSearch {...search} takesFocus />
      {isLoading && <p role="status">{p(LOADING)}</p>}
      <PanelFooter>
        <button type="button" className="k-button quiet" onClick={() => map.host().onImport()}>
          {p(SEARCH_TEXTS.importPack)}
        </button>
        <button
          type="button"
          className="k-button main"
          disabled={isLoading}
          onClick={() => openPanelAboveLine(map, 'self-create')}
        >
          {p(CREATE)} <Icon name="plus" size={20} />
        </button>
      </PanelFooter>
    </>
  );
}
