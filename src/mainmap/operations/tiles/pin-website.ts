import { refuse } from '../../../base/refuse';
import { PUBLIC_MAP_LABELS } from '../../../content/texts/map-labels';
import {
  addLinkNodes,
  findWebsiteElement,
  type PinnedWebsite,
  websiteFields,
} from '../../../model/catalogue-import/website-element';
import { selectElements } from '../../../model/edit/select-elements';
import { changeProject } from '../../../ui/change-project';
import type { MapHandle } from '../../state/map-handle';
import { say } from '../say';
import { closedLine } from '../view-steps';
import { addMapNode, openCreatedNode } from './add-node';
import { placeForNew, placeNew } from './place-new';

/** Adds a web site as an element, or shows the one that stands for it already. Returns whether there is one now. */
export function pinWebsite(map: MapHandle, site: PinnedWebsite, introPriority = ''): boolean {
  const known = findWebsiteElement(map.host().getBoard(), site.url);
  const nodeId = known?.id ?? addMapNode(map, 'link', websiteFields(site, introPriority));
  if (nodeId === undefined) return false;
  map.store.setState({ toolPanel: null });
  openCreatedNode(map, nodeId, undefined, known !== undefined);
  say(PUBLIC_MAP_LABELS.pinned);
  return true;
}

/** Adds an element for each web site that has none yet, where the person is. Throws when the project can't take them. */
export function pinWebsites(map: MapHandle, sites: readonly PinnedWebsite[]): void {
  const { host, store } = map;
  const before = host().getBoard();
  const place = placeForNew(map);
  if (host().onChange(addLinkNodes(before, sites)) === false) refuse('refused');
  const known = new Set(before.nodes.map(({ id }) => id));
  const { id: boardId, nodes } = host().getBoard();
  const added = nodes.flatMap(({ id }) => (known.has(id) ? [] : { boardId, nodeId: id }));
  store.setState({ ...closedLine, toolPanel: null });
  // The elements plane only shows chosen elements.
  if (added.length > 0 && store.getState().level === 2) {
    changeProject(host(), (root) => selectElements(root, added, []), { undoKey: 'join' });
  }
  placeNew(map, added, place);
  say(PUBLIC_MAP_LABELS.pinned);
}
