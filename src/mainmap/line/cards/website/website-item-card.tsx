import type { CatalogueEntry } from '../../../../model/public-map/catalogue-entry';
import { publicEntryLine, stripPublicElementImages } from '../../../../model/public-map/entry-tree';
import type { MapItem } from '../../../items/map-item';
import { openWebsite } from '../../../operations/places/websites';
import { collectPublicPack, isEntryCollected } from '../../../operations/tiles/collect-public';
import { useMap, useMapState } from '../../../state/map-context';
import { WebsiteCard } from './website-card';
import { isProjectPage } from './website-items';

/** What a project is, and what it has to show. */
function projectEntries({ url: _, ...project }: CatalogueEntry): readonly CatalogueEntry[] {
  return [project, ...publicEntryLine(project)].map(stripPublicElementImages);
}

/** The card of a public web site in its line. */
export function WebsiteItemCard({ item }: { item: MapItem }) {
  const map = useMap();
  const siteItems = useMapState((state) => state.siteItems);
  const siteStatus = useMapState((state) => state.siteStatus);
  const source = item.publicElement!;
  const isKept = useMapState((state, host) => isEntryCollected(source)(state, host));
  const isOwn = isProjectPage(source);
  return (
    <WebsiteCard
      source={source}
      entries={isOwn ? projectEntries(source) : siteItems}
      state={isOwn ? 'owned' : siteStatus}
      isKept={isKept}
      onOpen={(url) => void openWebsite(map, url, item)}
      // The operation has told the person why it failed.
      onCollect={() => void collectPublicPack(map, source).catch(() => {})}
    />
  );
}
