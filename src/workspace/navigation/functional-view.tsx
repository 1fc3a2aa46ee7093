import { useEffect, useMemo, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { PLANE_ROOT_PAGE_LIST } from '../../content/vocabulary/planes';
import { shownTitle } from '../../model/board/shown-title';
import { followRefs, lastingKey } from '../../model/element/kept-refs';
import { isLegalModule } from '../../model/records/legal-module';
import { useLocale } from '../../shell/language/locale';
import { readPlaneColours, storePlaneColour } from '../../shell/workspace-records';
import { useDocumentTitle } from '../../ui/document-title';
import { lazyScreen } from '../../ui/lazy-screen';
import { keepClearOfNotices } from '../../ui/notices/notice-place';
import type { BackAction } from '../../ui/overlay/back-action';
import { useOverlayStack } from '../../ui/overlay/use-overlay-stack';
import type { TilesViewProps } from '../../ui/tiles-view-props';
import { useLineFromAddress } from '../intake/use-line-order';
import { PageStage } from '../motion/page-stage';
import type { Workspace, WorkspaceLayer, WorkspacePageProps } from '../page-props';
import { WorkspaceDock } from '../pages/dock';
import { Grounds } from '../pages/grounds';
import { HomeLine } from '../pages/home-line';
import { pageOffsets } from '../pages/page-offsets';
import { pageOf } from '../pages/page-table';
import { titleLanguage, workspacePageTitle } from '../pages/page-title';
import { planeColourAttributes, setPageColour, toneOf } from '../pages/plane-colours';
import { ScrollingPage, type ShownPage } from '../pages/scrolling-page';
import { shownLegalModule, shownPacket, shownTable } from '../pages/shown-table';
import { PlaneTitleBar } from '../pages/title-bar';
import { WorkspaceClock } from '../time/clock/workspace-clock';
import '../workspace.css';
import type { ViewKey } from '../../model/pages/view-keys';
import { isPlaneCenterView, isWorkPage, locateView, OWN_PAGES } from './plane-grid';
import { useHomepage } from './use-homepage';
import { useInitialElement } from './use-initial-element';
import { usePageSteps } from './use-page-steps';
import { usePreparedPages } from './use-prepared-pages';
import { useRevealed } from './use-revealed';
import { useCovered, useStepBack } from './use-step-back';
import { useWorks } from './use-works';
import { useWorkspaceActions } from './use-workspace-actions';
import { useWorkspaceGestures } from './use-workspace-gestures';
import { layersKey } from './workspace-layers';
import { createWorkspaceStore } from './workspace-store';

type FunctionalViewProps = Pick<
  TilesViewProps,
  | 'rootBoard'
  | 'getRoot'
  | 'onDocumentChange'
  | 'onWorlds'
  | 'onCanvas'
  | 'onOpenMap'
  | 'busy'
  | 'isLoading'
  | 'interactive'
  | 'motion'
  | 'revealId'
  | 'revealBoardId'
  | 'opensRevealed'
  | 'onRevealed'
  | 'initialElement'
  | 'onInitialElementOpened'
>;

const previewOf = (page: WorkspacePageProps): WorkspacePageProps => ({
  ...page,
  preview: true,
  backActionRef: undefined,
});

const EntryGateOverlay = lazyScreen(() =>
  import('../entry/entry-gate-overlay').then((module) => module.EntryGateOverlay),
);

const LayerPanels = lazyScreen(() => import('../pages/layer-panels').then((module) => module.LayerPanels));

/** The home workspace of a project: its pages on three planes. Use the project's id as key. */
export function FunctionalView(props: FunctionalViewProps) {
  const {
    rootBoard: root,
    getRoot,
    onDocumentChange,
    onWorlds,
    onCanvas,
    onOpenMap,
    busy,
    isLoading,
    interactive,
    motion,
  } = props;
  const { locale } = useLocale();
  const place = useRef<HTMLDivElement>(null);
  const surface = useRef<HTMLElement>(null);
  const handle = useRef<HTMLButtonElement>(null);
  const backActionRef = useRef<BackAction | null>(null);

  const [store] = useState(() => createWorkspaceStore(getRoot));
  const state = followRefs(root, useStore(store));
  const { view } = state;
  const { row, plane } = locateView(view);
  const isHome = isPlaneCenterView(view);
  const layers = useOverlayStack<WorkspaceLayer>(root, layersKey(root.id));
  const { open: openWorkspaceLayer } = layers;
  /** From then on they stay, since they return the focus when one closes. */
  const [hasLayers, setHasLayers] = useState(false);
  if (layers.active && !hasLayers) setHasLayers(true);
  const isCovered = useCovered(surface);
  const [colours, setColours] = useState(() => readPlaneColours(root.id));
  /** The page above which the product's front page shows. It may load only after the person has left that page. */
  const [gatePage, setGatePage] = useState<ViewKey>();
  if (gatePage !== undefined && gatePage !== view) setGatePage(undefined);
  const [offsets] = useState(() => pageOffsets(root.id));

  useEffect(() => {
    LayerPanels.prepare();
    // A step back only closes the front page if it opened right after the press.
    EntryGateOverlay.prepare();
  }, []);

  const { works, workCount, work } = useWorks({
    root,
    view,
    chosen: state.work,
    onMissing: () => store.replaceView(OWN_PAGES[row]!),
  });
  const placeOf = (other: ViewKey): ShownPage => {
    const { plane: level } = locateView(other);
    return {
      view: other,
      key: isWorkPage(other) ? `${other}:${work && lastingKey(root, work.ref)}` : other,
      plane: level,
      tone: toneOf(colours[level]),
      isHome: isPlaneCenterView(other),
      overview: PLANE_ROOT_PAGE_LIST.find((root) => root === other),
    };
  };
  const steps = usePageSteps({ store, surface, motion, works, work, placeOf });

  const { actions, isImporting } = useWorkspaceActions({
    ...{ getRoot, onDocumentChange, store, plane, openWorkspaceLayer },
    stepView: steps.stepView,
    openEntryGate: () => setGatePage(view),
  });
  const { goToView } = actions;
  const workspace = useMemo<Workspace>(
    () => ({ ...state, work: work?.key ?? state.work, ...actions, isImporting }),
    [state, work?.key, actions, isImporting],
  );
  const page = useMemo<WorkspacePageProps>(
    () => ({
      root,
      getRoot,
      onDocumentChange,
      onOpenMap,
      onOpen: actions.onOpen,
      preview: false,
      backActionRef,
    }),
    [root, getRoot, onDocumentChange, onOpenMap, actions],
  );

  useEffect(() => store.start(), [store]);
  const ownPaper = view === 'work-table' || view === 'element-map' ? work?.paper : undefined;
  const paper = ownPaper ?? colours[plane];
  useEffect(() => setPageColour(paper), [paper]);
  usePreparedPages(view, root, getRoot);
  useRevealed(props, async (ref) => {
    await goToView('order', ref);
    if (props.opensRevealed) await actions.onOpen(ref);
  });
  useInitialElement(props, store);
  useHomepage(props, store);
  useLineFromAddress({ getRoot, onDocumentChange, goToView }, interactive && !isLoading);
  const isInert = busy || !interactive;
  useStepBack(place, () => !isInert && (backActionRef.current?.() || store.back(isCovered)));
  // After a reload, a list that is still loading doesn't cover the page yet. It would open above the overview.
  const openOverview = () => openWorkspaceLayer({ kind: 'levels' }, true);
  const quickIndex = useWorkspaceGestures({
    view,
    steps,
    place,
    surface,
    handle,
    motion,
    enabled: !isInert && !isCovered,
    onGo: goToView,
    onOverview: openOverview,
  });

  const title = workspacePageTitle(view, locale, root);
  useDocumentTitle(isWorkPage(view) && work ? `${shownTitle(work.title, locale)} · ${title}` : title);
  const { action, tool } = pageOf(view) ?? {};
  // The map of the legal module replaces the table, or the module is the current work.
  const juvraActive = !!shownLegalModule(root, shownTable(root, view, workspace));
  const juvraVisible = juvraActive || (view === 'element-map' && !!work && isLegalModule(root, work.ref));
  return (
    <div
      ref={place}
      className="k k-place korvo-functional korvo-six-maps"
      data-workspace-level={plane}
      data-workspace-page={view}
      data-workspace-home={isHome}
      data-reference-work-map={view === 'work-table' ? work?.packet : undefined}
      data-motion={motion}
      data-juvra-swipe-visible={(juvraVisible && !isCovered) || undefined}
      inert={!interactive}
      {...planeColourAttributes(colours, ownPaper === undefined ? undefined : { plane, paper: ownPaper })}
    >
      <Grounds {...{ root, plane, colours }} />
      <PageStage ref={steps.stage} surface={surface} current={placeOf(view)}>
        {(shown, isCurrent) => (
          <ScrollingPage
            {...{ workspace, offsets }}
            isLoading={!!isLoading}
            view={shown.view}
            page={isCurrent ? page : previewOf(page)}
          />
        )}
      </PageStage>
      <HomeLine currentRow={row} isShown={isHome && !isCovered} onPlane={steps.slideToPlane} />
      <div ref={keepClearOfNotices} className={`k-bars k-stands${isHome ? ' clear' : ''}`} inert={isCovered}>
        {action && <div className="k-do">{action(workspace, page, view)}</div>}
        <PlaneTitleBar
          title={title}
          lang={titleLanguage(view, locale)}
          surfaceRef={handle}
          onMove={(step) => steps.stepView('X', step)}
          onLevel={(step) => steps.stepView('Y', step)}
          onOverview={openOverview}
          onSearch={store.askForSearch}
          onColor={isHome ? () => openWorkspaceLayer({ kind: 'colors' }) : undefined}
          tool={tool?.(page, workspace, view)}
        />
        {!juvraActive && <WorkspaceDock {...{ root, view, works, workCount, work }} onGo={goToView} />}
      </div>
      {quickIndex}
      <WorkspaceClock
        {...{ root, getRoot, onDocumentChange }}
        onOpen={actions.onOpen}
        timelineSuppressed={juvraActive}
      />
      {hasLayers && (
        <LayerPanels
          {...{ root, getRoot, onDocumentChange, view, colours, layers, onWorlds, onCanvas, onOpenMap }}
          query={workspace.query}
          pickFiles={actions.pickFiles}
          takeFiles={actions.takeFiles}
          onClose={() => layers.close()}
          onOpen={actions.onOpen}
          onPacketTable={shownPacket(root, view, workspace) !== undefined}
          onGo={goToView}
          onColour={(level, colour) => {
            setColours({ ...colours, [level]: colour });
            storePlaneColour(root.id, level, colour);
          }}
        />
      )}
      {gatePage === view && <EntryGateOverlay onClose={() => setGatePage(undefined)} />}
    </div>
  );
}
