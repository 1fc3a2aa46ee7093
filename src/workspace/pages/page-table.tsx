import type { ReactNode } from 'react';
import { AtlasHome, AtlasScreen } from '../../atlas';
import { INTAKE_ORDERS, type IntakeOrder } from '../../content/vocabulary/element-vocabulary';
import type { FoundationMap } from '../../content/vocabulary/planes';
import { MyElements, type MyElementsProps } from '../../elements';
import type { BoardDocument } from '../../model/board/types';
import { listPersonalMaplines } from '../../model/collection/personal-maps';
import type { AtlasView, ViewKey } from '../../model/pages/view-keys';
import { functionalRecordOf } from '../../model/records/functional-workspace';
import { lazyScreen } from '../../ui/lazy-screen';
import { loadAhead } from '../../ui/load-ahead';
import { requestBack } from '../../ui/overlay/layers';
import { UploadButton } from '../intake/upload-button';
import type { OrderTableProps } from '../order-table/shared/table-props';
import type { Workspace, WorkspacePageProps } from '../page-props';
import { ReadPacketButton } from '../reading/read-packet-button';
import { AddEntryButton } from '../time/agenda/add-entry-button';
import { AtlasLinks } from './atlas-links';
import { NewElementButton } from './new-element-button';
import { MAIN_TABLE_VIEWS, shownLegalModule, shownPacket, shownTable } from './shown-table';

interface PageRow {
  /** A complete view key, or the common prefix of several keys including its colon. */
  view: string;
  /** Load larger pages with `lazyScreen`. */
  render(props: WorkspacePageProps, workspace: Workspace, view: ViewKey): ReactNode;
  /** The page's main action, a `.k-button` above the title. */
  action?(workspace: Workspace, props: WorkspacePageProps, view: ViewKey): ReactNode;
  /** A tool in the title bar, instead of the search. */
  tool?(props: WorkspacePageProps, workspace: Workspace, view: ViewKey): ReactNode;
  /** Loads a lazy page ahead, for the next swipe. */
  prepare?(): void;
  /** Computes the page's data ahead, while the page in view is idle. */
  derive?(getRoot: () => BoardDocument): void;
}

const UploadsGrid = lazyScreen(() => import('../intake/uploads-grid').then((module) => module.UploadsGrid));
const SourcesPage = lazyScreen(() => import('../reading/sources-page').then((module) => module.SourcesPage));
const SharedElements = lazyScreen(() =>
  import('../intake/shared-elements').then((module) => module.SharedElementsFeed),
);
const AtlasPage = lazyScreen(() => import('../search/atlas-page').then((module) => module.AtlasPage));
const OrderTable = lazyScreen(() => import('../order-table/order-table').then((module) => module.OrderTable));
const LegalTable = lazyScreen(() => import('../order-table/legal-table').then((module) => module.LegalTable));
const MyFilesPage = lazyScreen(() => import('../order-table/library/my-files').then((module) => module.MyFilesPage));
const Agenda = lazyScreen(() => import('../time/agenda/agenda').then((module) => module.Agenda));
const PersonalTimeline = lazyScreen(() =>
  import('../time/timeline/personal-timeline').then((module) => module.PersonalTimeline),
);

const ElementsHome = lazyScreen(() => import('./elements-home').then((module) => module.ElementsHome));
const LinesPage = lazyScreen(() => import('./lines-page').then((module) => module.LinesPage));

/** Previews stay empty, since they must not ask the server. */
const linesPage = (view: FoundationMap): PageRow => ({
  view,
  render: ({ preview, ...project }, { goToView }) =>
    preview ? null : <LinesPage {...project} {...{ view, goToView }} />,
  prepare: LinesPage.prepare,
});

const uploadsPage = (kind: 'documents' | 'media'): PageRow => ({
  view: `upload-${kind}`,
  render: ({ root, onOpen }) => <UploadsGrid {...{ root, kind, onOpen }} />,
  action: (intake) => <UploadButton kind={kind} {...intake} />,
  prepare: UploadsGrid.prepare,
});

const elementsPage = (view: 'elements' | 'element-map'): PageRow => ({
  view,
  render: (props, { work, entry, goToView, forgetEntry, stepView, openWorkspaceLayer }) => (
    <MyElements
      {...props}
      onEdit={(ref) => openWorkspaceLayer({ kind: 'edit', ref })}
      onList={(order) => openWorkspaceLayer({ kind: 'standard-order', order })}
      collectionView={view === 'elements' ? 'overview' : 'work'}
      work={work}
      arrived={(!props.preview && entry) || undefined}
      onArrived={forgetEntry}
      onUploads={(kind) => goToView(`upload-${kind}`)}
      onChooseWork={(ref) => goToView('element-map', ref)}
      onStep={stepView}
      onReturn={requestBack}
    />
  ),
  action:
    view === 'elements'
      ? ({ openWorkspaceLayer }) => <NewElementButton onLists={() => openWorkspaceLayer({ kind: 'lists' })} />
      : undefined,
  prepare: MyElements.prepare,
});

/** A list of what lies in one order of the elements. */
const orderedElements = (
  props: WorkspacePageProps,
  { goToView, openWorkspaceLayer }: Workspace,
  scope: Pick<MyElementsProps, 'scopeRef' | 'orderId'>,
): ReactNode => (
  <MyElements
    {...props}
    {...scope}
    onEdit={(ref) => openWorkspaceLayer({ kind: 'edit', ref })}
    onList={(order) => openWorkspaceLayer({ kind: 'standard-order', order })}
    onOrder={(ref) => goToView('order', ref)}
    onTable={() => goToView('order')}
  />
);

const intakePage = (orderId: IntakeOrder): PageRow => ({
  view: orderId,
  render: (props, workspace) => orderedElements(props, workspace, { orderId }),
  action:
    orderId === 'documents' || orderId === 'media'
      ? (workspace) => <UploadButton kind={orderId} {...workspace} />
      : undefined,
  prepare: MyElements.prepare,
});

const personalMap = (root: BoardDocument, view: ViewKey) =>
  listPersonalMaplines(root).find(({ key }) => view === `personal:${key}`);

const atlasPage = (view: string): PageRow => ({
  view,
  render: (page, workspace, key) => <AtlasPage {...{ page, workspace }} view={key as Exclude<AtlasView, 'atlas'>} />,
  prepare() {
    AtlasPage.prepare();
    AtlasScreen.prepare();
  },
});

function preparePackages(): void {
  AtlasScreen.prepare();
  // Loads the page as well. If that fails, the page shows it when it is opened.
  void loadAhead(() => import('../search/atlas-page'))
    .then((module) => module.preparePackages())
    .catch(() => {});
  AtlasPage.prepare();
}

const importFiles =
  ({ pickFiles, takeFiles }: Workspace): OrderTableProps['onImportFiles'] =>
  (material, dropped) =>
    void (dropped ? takeFiles(dropped, material) : pickFiles(material));

function orderTable(props: WorkspacePageProps, workspace: Workspace, view: ViewKey): ReactNode {
  const { stepView, openWorkspaceLayer } = workspace;
  const entry = props.preview ? null : workspace.entry;
  const table = shownTable(props.root, view, { ...workspace, entry });
  const module = shownLegalModule(props.root, table);
  if (module) return <LegalTable {...props} module={module} />;
  if (!table) return null;
  return (
    <OrderTable
      {...props}
      {...table}
      onImportFiles={importFiles(workspace)}
      onEditSources={() => openWorkspaceLayer({ kind: 'tool', name: 'sources' })}
      onLevel={(step) => stepView('Y', step)}
      onReturn={() => void requestBack()}
    />
  );
}

function deriveOrderTable(getRoot: () => BoardDocument): void {
  void loadAhead(() => import('../order-table/derive-ahead')).then(
    ({ deriveAhead }) => deriveAhead(getRoot),
    () => {},
  );
}

/** All existing pages. Check this table before linking to a page. */
const PAGES: readonly PageRow[] = [
  {
    view: 'atlas',
    render: ({ preview }, { searchAtlas, searchRequest }) => (
      <AtlasHome onSearch={searchAtlas} focus={preview ? 0 : searchRequest} />
    ),
  },
  linesPage('public-lines'),
  linesPage('collected-lines'),
  linesPage('line-messenger'),
  { view: 'home', render: ({ preview }) => <ElementsHome preview={preview} />, prepare: ElementsHome.prepare },
  elementsPage('elements'),
  elementsPage('element-map'),
  ...INTAKE_ORDERS.map(intakePage),
  {
    view: 'personal:',
    render: (props, workspace, view) =>
      orderedElements(props, workspace, { scopeRef: personalMap(props.root, view)?.ref }),
    // Files become members of the category.
    action(workspace, { root }, view) {
      const { ref } = personalMap(root, view) ?? {};
      return ref && functionalRecordOf(root, ref).personalCategory ? (
        <UploadButton {...workspace} category={ref} />
      ) : null;
    },
    prepare: MyElements.prepare,
  },
  {
    view: 'shared',
    render: (props, workspace) => <SharedElements {...{ props, workspace }} />,
    prepare: SharedElements.prepare,
  },
  uploadsPage('documents'),
  uploadsPage('media'),
  {
    view: 'order-files',
    render: (props, workspace) => (
      <MyFilesPage
        {...props}
        onImportFiles={importFiles(workspace)}
        onEditSources={() => workspace.openWorkspaceLayer({ kind: 'tool', name: 'sources' })}
      />
    ),
    prepare: MyFilesPage.prepare,
  },
  {
    view: 'timeline',
    render: (props) => <PersonalTimeline {...props} />,
    prepare: PersonalTimeline.prepare,
  },
  {
    view: 'agenda',
    render: (props) => <Agenda {...props} />,
    tool: ({ root }) => <AddEntryButton root={root} />,
  },
  {
    view: 'source-order',
    render: (props) => <SourcesPage {...props} />,
    // The page puts it there itself, since it depends on what is open in it.
    action: () => null,
    prepare: SourcesPage.prepare,
  },
  ...MAIN_TABLE_VIEWS.map((view) => ({
    view,
    render: orderTable,
    prepare: OrderTable.prepare,
    derive: deriveOrderTable,
  })),
  {
    view: 'work-table',
    render: orderTable,
    prepare: OrderTable.prepare,
    derive: deriveOrderTable,
    tool({ root }, workspace, view) {
      const packet = shownPacket(root, view, workspace);
      return packet && <ReadPacketButton packet={packet} openWorkspaceLayer={workspace.openWorkspaceLayer} />;
    },
  },
  { view: 'ordered:', render: orderTable },
  {
    ...atlasPage('packages'),
    action: ({ goToView }) => <AtlasLinks goToView={goToView} />,
    prepare: preparePackages,
  },
  ...['categories', 'element-types', 'search', 'word:', 'type:'].map(atlasPage),
];

export const pageOf = (view: ViewKey): PageRow | undefined =>
  PAGES.find((row) => (row.view.endsWith(':') ? view.startsWith(row.view) : row.view === view));
