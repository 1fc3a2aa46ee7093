import { publicEntryLine, stripPublicElementImages } from '../../../../model/public-map/entry-tree';
import type { MapItem } from '../../../items/map-item';
import { openWebsite } from '../../../operations/places/websites';
import { toggleSelection } from '../../../operations/selection';
import { useMap, useMapState } from '../../../state/map-context';
import { WebsiteCard } from './website-card';
import { isProjectPage } from './website-items';

/** The card of a public web site in its line. */
export function WebsiteItemCard({ item }: { item: MapItem }) {
  const map = useMap();
  const siteItems = useMapState((state) => state.siteItems);
  const siteStatus = useMapState((state) => state.siteStatus);
  const source = item.publicElement!;
  const isOwn = isProjectPage(source);
  return (
    <WebsiteCard
      source={source}
      entries={isOwn ? publicEntryLine(source).map(stripPublicElementImages) : siteItems}
      state={isOwn ? 'owned' : siteStatus}
      onOpen={(url) => void openWebsite(map, url, item)}
      onCollect={() => toggleSelection(map, item)}
    />
  );
}
