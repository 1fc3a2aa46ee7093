import type { AtlasPackages } from '../../model/catalogue/atlas-packages';
import { ATLAS_TYPE_FILTERS } from '../../model/pages/view-keys';
import { useLocale } from '../../shell/language/locale';
import { Row } from '../../ui/pieces/row';
import { TileArt } from '../../ui/tiles/tile-art';
import { hitIcon } from '../atlas-tiles';
import { hitsOfKind } from '../find-packages';
import { CATALOGUE_HIT_KIND_LABELS } from '../hit-kind-labels';
import type { AtlasScreenProps } from '../screen-props';

interface ElementTypesProps extends Pick<AtlasScreenProps, 'onNavigate'> {
  index: AtlasPackages;
}

/** The kinds of things that the packages contain. */
export function ElementTypes({ index, onNavigate }: ElementTypesProps) {
  const { p } = useLocale();
  const kinds = ATLAS_TYPE_FILTERS.filter((kind) => hitsOfKind(index, kind).length > 0);
  return (
    <ul className="k-list">
      {kinds.map((kind) => (
        <Row
          key={kind}
          title={p(CATALOGUE_HIT_KIND_LABELS[kind])}
          start={<TileArt plane="atlas" name={hitIcon({ kind })} />}
          onClick={() => onNavigate(`type:${kind}`)}
        />
      ))}
    </ul>
  );
}
