import { localizedText } from '../../base/languages';
import { DESIGN_LABELS } from '../../content/texts/design-labels';
import { MAP_LABELS } from '../../content/texts/map-labels';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { useOverlay } from '../../ui/overlay/use-overlay';
import { openArrange } from '../operations/places/panels';
import { useMap, useMapState } from '../state/map-context';

const PICK = localizedText(
  'Eigenes Element zum Gestalten antippen',
  'Tap your element to design it',
  'Touche un de tes éléments pour le personnaliser',
  'انقر على عنصر من عناصرك لتصميمه',
  'Tasarlamak için kendi öğene dokun',
  'Toca un elemento tuyo para diseñarlo',
);

/** Asks for the element to design. */
export function DesignPickBar() {
  const isPicking = useMapState(({ designPicking }) => designPicking);
  return isPicking ? <PickBar /> : null;
}

function PickBar() {
  const map = useMap();
  const { p } = useLocale();
  const close = () => map.store.setState({ designPicking: false });
  useOverlay({ open: true, onClose: close, source: 'korvo:map-design-pick', inPage: true });
  return (
    <div className="vx-design-pick" role="status" data-vx-control>
      <p>{p(PICK)}</p>
      <button type="button" className="k-button" onClick={() => openArrange(map)}>
        {p(DESIGN_LABELS.order)}
      </button>
      <IconButton name="close" label={p(MAP_LABELS.close)} onClick={close} />
    </div>
  );
}
