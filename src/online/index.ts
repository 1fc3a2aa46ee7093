import { lazyScreen } from '../ui/lazy-screen';

export { consumeOrderIntent } from './lines/memory';
export { OwnElementTile } from './own-element-tile';
export { signInLink } from './return-path';

/** Requests to the service of published lines. */
export const loadLineService = () => import('./lines/service');

export const PublicCard = lazyScreen(() => import('./catalogue/public-card').then((module) => module.PublicCard));
export const PublicCatalogueList = lazyScreen(() =>
  import('./catalogue/public-catalogue-list').then((module) => module.PublicCatalogueList),
);
export const PublicFilterDialog = lazyScreen(() =>
  import('./catalogue/public-filter-dialog').then((module) => module.PublicFilterDialog),
);
export const PublicMapSection = lazyScreen(() =>
  import('./community/public-map-section').then((module) => module.PublicMapSection),
);
export const ProjectWebsite = lazyScreen(() =>
  import('./site/project-website').then((module) => module.ProjectWebsite),
);
export const LinesPanel = lazyScreen(() => import('./lines/panel/lines-panel').then((module) => module.LinesPanel));
export const LineMessenger = lazyScreen(() =>
  import('./messenger/line-messenger').then((module) => module.LineMessenger),
);
export const EditorShareDialog = lazyScreen(() =>
  import('./share/editor-share-dialog').then((module) => module.EditorShareDialog),
);
