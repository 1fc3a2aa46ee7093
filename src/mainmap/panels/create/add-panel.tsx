import { localizedText } from '../../../base/languages';
import { blockMotif } from '../../../content/looks/motif-names';
import { BLOCK_GROUPS } from '../../../model/blocks/block-groups';
import { searchBlocks } from '../../../model/blocks/registry';
import { useLocale } from '../../../shell/language/locale';
import { Icon } from '../../../ui/icons/icon';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { Row } from '../../../ui/pieces/row';
import { openPanelAboveLine } from '../../operations/places/panels';
import { createBlockNode } from '../../operations/tiles/add-node';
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
  'Chargement du paquet d’éléments…',
  'جارٍ تنزيل حزمة العناصر…',
  'Öğe paketi indiriliyor…',
  'Descargando el paquete de elementos…',
);

const groupOf = (block: string) => BLOCK_GROUPS.find(({ types }) => (types as readonly string[]).includes(block))!;

/** Something for the board: what there is already, or something new. */
export function AddPanel() {
  const map = useMap();
  const { p, locale } = useLocale();
  const search = useMapSearch();
  const isLoading = useMapState(({ packLoading }) => packLoading);
  const create = (block: string) => {
    search.onQuery('');
    map.store.setState({ toolPanel: null });
    createBlockNode(map, block);
  };
  return (
    <>
      <InlineSearch
        {...search}
        takesFocus
        offers={searchBlocks(search.query, locale).map(({ id, title }) => (
          <Row
            key={id}
            className="what vx-inline-result-open"
            title={p(title)}
            note={p(groupOf(id).title)}
            start={
              <span className="k-art vx-hit-letter" data-tile-art="system">
                <MotifIcon name={blockMotif(id)} />
              </span>
            }
            onClick={() => create(id)}
          />
        ))}
      />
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
