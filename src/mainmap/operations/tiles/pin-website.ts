import { PUBLIC_MAP_LABELS } from '../../../content/texts/map-labels';
import { findWebsiteElement, type PinnedWebsite, websiteFields } from '../../../model/catalogue-import/website-element';
import type { MapHandle } from '../../state/map-handle';
import { say } from '../say';
import { addMapNode, openCreatedNode } from './add-node';

/** Adds a web site as an element, or shows the one that stands for it already. Returns whether there is one now. */
export function pinWebsite(map: MapHandle, site: PinnedWebsite, introPriority = ''): boolean {
  const known = findWebsiteElement(map.host().getBoard(), site.url);
  const nodeId = known?.id ?? addMapNode(map, 'link', websiteFields(site, introPriority));
  if (nodeId === undefined) return false;
  map.store.setState({ toolPanel: null });
  openCreatedNode(map, nodeId);
  say(PUBLIC_MAP_LABELS.pinned);
  return true;
}
