import { PROJECT_PROFILES, type ProjectProfile, projectWithSlug } from '../../../content/projects/profiles';
import type { CatalogueEntry } from '../../../model/public-map/catalogue-entry';
import { findPublicEntry } from '../../../model/public-map/public-tree';
import { flyToProject } from '../../flights/fly-to-project';
import type { MapItem } from '../../items/map-item';
import { publicElementItem } from '../../items/system-items';
import type { MapHandle } from '../../state/map-handle';
import { pushMapHistory, rewriteMapHistory } from '../map-history';
import { clearPendingTap } from '../pending-tap';
import { closedLine } from '../view-steps';

/** The project whose web page an entry leads to. */
export const projectOf = ({ url }: CatalogueEntry): ProjectProfile | undefined =>
  PROJECT_PROFILES.find(({ slug }) => url === `/projekte/${slug}`);

/** Shows the web page of one of the maker's projects above the map. */
export function openProject(map: MapHandle, item: MapItem): void {
  const project = projectOf(item.publicElement!)!;
  clearPendingTap(map);
  flyToProject(map, 'in', item, project.background);
  map.store.setState({ ...closedLine, projectSlug: project.slug });
  pushMapHistory(map);
  map.host().onInteraction?.({ type: 'enter', id: item.id });
}

export function closeProject(map: MapHandle): void {
  const { projectSlug } = map.store.getState();
  const project = projectWithSlug(projectSlug);
  const entry = project && findPublicEntry(project.id);
  if (entry) flyToProject(map, 'out', publicElementItem(entry), project.background);
  map.store.setState({ projectSlug: null });
  rewriteMapHistory(map);
}
