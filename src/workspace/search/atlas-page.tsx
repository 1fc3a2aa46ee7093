import { useMemo } from 'react';
import { AtlasScreen, type AtlasScreenProps } from '../../atlas';
import { normalizeLocale } from '../../base/languages';
import { joinParts } from '../../base/text';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { STANDARD_ORDERS_LABEL } from '../../content/texts/standard-order-labels';
import { shownTitle } from '../../model/board/shown-title';
import type { CatalogueHit } from '../../model/catalogue/catalogue-hit';
import { catalogueHits, catalogueIndex } from '../../model/catalogue/catalogue-index';
import { searchCatalogueHits } from '../../model/catalogue/search-hits';
import { buildCollectionTree } from '../../model/collection/element-tree';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { collectCatalogueHit } from '../../model/order-table/collect-hit';
import { withContents } from '../../model/order-table/folder-contents';
import { openingOf } from '../../model/pages/opening';
import type { AtlasView } from '../../model/pages/view-keys';
import { isMagazineHit } from '../../model/pictures/magazine';
import { findStandardOrders } from '../../model/standard-orders/find-standard-orders';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../../ui/change-project';
import { IconButton } from '../../ui/icons/icon';
import { BestRows } from '../../ui/pieces/best-rows';
import { ElementRow } from '../../ui/records/element-row';
import { isChangeable } from '../../ui/records/own-actions';
import { StandardOrderRow } from '../../ui/records/standard-order-row';
import { useToday } from '../../ui/use-minute';
import type { Workspace, WorkspacePageProps } from '../page-props';
import { findElements, folderTitles, takenHits } from './find-elements';
import { OWN_RESULTS_LABEL } from './search-texts';

interface AtlasPageProps {
  view: Exclude<AtlasView, 'atlas'>;
  page: WorkspacePageProps;
  workspace: Workspace;
}

/** Shows a page of the atlas, and takes from it into the project. */
export function AtlasPage({ view, page, workspace }: AtlasPageProps) {
  const { locale } = useLocale();
  const take = (hit: CatalogueHit) => changeProject(page, (root) => collectCatalogueHit(root, hit, [], locale));
  const screen = {
    page: view,
    scope: page.root.id,
    layout: workspace.atlasLayout,
    preview: page.preview,
    query: workspace.query,
    onSearch: workspace.searchAtlas,
    searchRequest: page.preview ? 0 : workspace.searchRequest,
    onNavigate: workspace.goToView,
    onOpenHomepage: workspace.openEntryGate,
    onOrder: (order: StandardOrderKey) => workspace.openWorkspaceLayer({ kind: 'standard-order', order }),
    onInvalidPage: () => workspace.replaceView('categories'),
    onCollect(hit: CatalogueHit) {
      const taken = take(hit);
      if (taken) workspace.goToView(hit.packet ? 'work-table' : 'elements', taken.ref);
    },
  };
  return view === 'search' ? (
    <SearchPage {...{ page, workspace, screen }} onTake={take} />
  ) : (
    <AtlasScreen {...screen} />
  );
}

interface SearchPageProps extends Pick<AtlasPageProps, 'page' | 'workspace'> {
  screen: AtlasScreenProps;
  onTake(hit: CatalogueHit): void;
}

/** The search results of the atlas, together with the person's own elements. */
function SearchPage({ page, workspace, screen, onTake }: SearchPageProps) {
  const { root, onOpen } = page;
  const { query, openWorkspaceLayer } = workspace;
  const { locale, p, t } = useLocale();
  const today = useToday();
  const hits = useMemo(() => searchCatalogueHits(catalogueHits(locale).values(), query), [query, locale]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what is over by another day comes later
  const elements = useMemo(() => findElements(root, query, hits, locale), [root, query, hits, locale, today]);
  const tree = buildCollectionTree(root);
  const folders = folderTitles(tree);
  const taken = takenHits(root);
  const { named, meant } = useMemo(() => findStandardOrders(query, locale), [query, locale]);
  const ownCount = elements.length + named.length + meant.length;
  /** A link leads to its web site at once: it is corrected and removed here. */
  const more = ({ ref, title }: ElementTreeItem) => (
    <IconButton
      name="more"
      label={joinParts(t('more'), shownTitle(title, locale))}
      onClick={() => openWorkspaceLayer({ kind: 'element', ref })}
    />
  );
  const listsIn = (orders: typeof named) => (
    <BestRows title={p(STANDARD_ORDERS_LABEL)} items={orders} best={3}>
      {(order) => (
        <StandardOrderRow
          key={order.key}
          order={order}
          onOpen={() => openWorkspaceLayer({ kind: 'standard-order', order: order.key })}
        />
      )}
    </BestRows>
  );
  const own = ownCount > 0 && (
    <>
      {listsIn(named)}
      <BestRows title={p(OWN_RESULTS_LABEL)} items={elements} best={hits.length > 0 ? 3 : 6}>
        {(item) => (
          <ElementRow
            key={item.key}
            item={withContents(root, item)}
            folder={folders.get(item.key)}
            onOpen={() => onOpen(item.ref)}
            end={openingOf(root, item.ref)?.in === 'browser' && isChangeable(root, item.ref) && more(item)}
          />
        )}
      </BestRows>
      {listsIn(meant)}
    </>
  );
  return (
    <AtlasScreen
      {...screen}
      results={{
        own,
        ownCount,
        ownElementOf(hit) {
          const item = taken.get(hit.id);
          return item && (() => onOpen(item.ref));
        },
        readerOf: (hit) => (isMagazineHit(hit.id) ? () => openWorkspaceLayer({ kind: 'magazine' }) : undefined),
        onTake,
      }}
    />
  );
}

/** Loads what the shelf of packages shows, so that it is complete from the first frame of a swipe. */
export function preparePackages(): void {
  const { packages } = catalogueIndex(normalizeLocale(document.documentElement.lang));
  for (const { image } of packages) if (image) new Image().src = resolveAssetUrl(image);
}
