import { useState } from 'react';
import { localizedText } from '../../../base/languages';
import { cutText } from '../../../base/text';
import { blockMotif } from '../../../content/looks/motif-names';
import { BLOCK_GROUPS } from '../../../model/blocks/block-groups';
import { searchBlocks } from '../../../model/blocks/registry';
import { useLocale } from '../../../shell/language/locale';
import { hasKeyboard } from '../../../ui/focus-ring';
import { Icon } from '../../../ui/icons/icon';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { Row } from '../../../ui/pieces/row';
import { createBlockNode } from '../../operations/tiles/add-node';
import { useMap, useMapState } from '../../state/map-context';
import { PanelFooter } from '../panel-footer';
import { InlineSearch } from '../search/inline-search';
import { useMapSearch } from '../search/use-map-search';
import { CreateByHand, CreateChoices } from './create-choices';
import { keepDraft } from './quick-add-draft';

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
  const [isWriting, setIsWriting] = useState(false);
  const create = (block: string) => {
    search.onQuery('');
    map.store.setState({ toolPanel: null });
    createBlockNode(map, block);
  };
  /** The words for which nothing was found may be the name of something new. */
  const createOwn = () => {
    const draft = map.store.getState().quickAdd;
    if (!draft?.name) keepDraft(map, { kind: 'note', body: '', ...draft, name: cutText(search.query.trim(), 120) });
    search.onQuery('');
  };
  if (isWriting) return <CreateByHand onBack={() => setIsWriting(false)} />;
  return (
    <>
      <InlineSearch
        {...search}
        takesFocus={hasKeyboard()}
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
      {search.query.trim() === '' ? (
        <CreateChoices onWrite={() => setIsWriting(true)} />
      ) : (
        <PanelFooter>
          <button type="button" className="k-button quiet" disabled={isLoading} onClick={createOwn}>
            {p(CREATE)} <Icon name="plus" size={20} />
          </button>
        </PanelFooter>
      )}
    </>
  );
}
