import { isPdfAddress } from '../../../base/web-address';
import type { CatalogueEntry } from '../../../model/public-map/catalogue-entry';
import { entryTitle } from '../../../model/public-map/editorial';
import { publicEntryLine } from '../../../model/public-map/entry-tree';
import { findPublicEntry } from '../../../model/public-map/public-tree';
import { PublicCard } from '../../../online';
import { resolveAssetUrl } from '../../../shell/files/assets';
import { pageLocale } from '../../../shell/language/page-locale';
import { lazyScreen } from '../../../ui/lazy-screen';
import { publicElementItem } from '../../items/system-items';
import { activateItem } from '../../operations/places/activate-item';
import { openPublicEntry } from '../../operations/places/catalogue';
import { collectPublicPack, isEntryCollected } from '../../operations/tiles/collect-public';
import { useMap, useMapState } from '../../state/map-context';
import type { LineReelCard, LineView } from '../reel-card';

const PublicMapPanel = lazyScreen(() =>
  import('../../panels/public-map-panel').then((module) => module.PublicMapPanel),
);

/** The part of the map that shows what the person has published. */
export const PUBLIC_MAP_ITEM = '@public-map';

export const PUBLIC_MAP_CARDS: readonly LineReelCard[] = [
  {
    key: 'public-map',
    draw: () => (
      <div className="k-card" data-vx-control>
        <PublicMapPanel />
      </div>
    ),
  },
];

/** Two entries of a line that lead to the same page are one card. */
const keyOf = ({ id, url, extracted }: CatalogueEntry): string => (extracted ? id : (url ?? id));

/** A public element: a card for each entry of its line. */
export function publicCards({ item }: LineView): readonly LineReelCard[] {
  const line = publicEntryLine(item.publicElement!);
  const entries = [...new Map(line.map((entry) => [keyOf(entry), entry])).values()];
  return entries.map((entry) => ({
    key: entry.id,
    itemId: `@public:${entry.id}`,
    title: entryTitle(entry, pageLocale()),
    ...(entry.image && { picture: resolveAssetUrl(entry.image) }),
    isSource: entry.extracted === true && !isPdfAddress(entry.url),
    draw: () => <PublicEntryCard entry={entry} />,
  }));
}

function PublicEntryCard({ entry }: { entry: CatalogueEntry }) {
  const map = useMap();
  const isKept = useMapState((state, host) => isEntryCollected(entry)(state, host));
  const { url, catalogAction } = entry;
  const open = catalogAction
    ? () => openPublicEntry(map, entry)
    : url && (() => activateItem(map, publicElementItem(entry)));
  const openRelated = (id: string) => {
    const related = findPublicEntry(id);
    if (related) activateItem(map, publicElementItem(related));
  };
  return (
    <PublicCard
      element={entry}
      pinned={isKept}
      onPin={() => collectPublicPack(map, entry)}
      onOpen={open || undefined}
      onRelated={openRelated}
    />
  );
}
