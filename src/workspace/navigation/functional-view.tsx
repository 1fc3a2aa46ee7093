import { useEffect, useMemo, useRef, useState } from 'react';
import { useStore } from 'zustand';
import type { ElementRef } from '../../model/records/element-ref';
import { useLocale } from '../../shell/locale';
import type { BackAction } from '../../ui/overlay/back-action';
import { useOverlayStack } from '../../ui/overlay/use-overlay-stack';
import type { TilesViewProps } from '../../ui/tiles-view-props';
import { useSteady } from '../../ui/use-steady';
import { ElementPanel } from '../content/element-panel';
import { useFileIntake } from '../intake/use-file-intake';
import { PageStage } from '../motion/page-stage';
import { useSwipeGesture } from '../motion/swipe-gesture';
import type { Workspace, WorkspaceLayer, WorkspacePageProps } from '../page-props';
import { WorkspaceDock } from '../pages/dock';
import { Grounds } from '../pages/grounds';
import { HomeLine } from '../pages/home-line';
import { ColourPanel, LevelOverview } from '../pages/layer-panels';
import { MapPage, type MapPlace } from '../pages/map-page';
import { hasPage, pageOf } from '../pages/page-table';
import { workspacePageTitle } from '../pages/page-title';
import { planeColourAttributes, readPlaneColours, storePlaneColour, toneOf } from '../pages/plane-colours';
import { useQuickIndex } from '../pages/quick-index';
import { PlaneTitleBar } from '../pages/title-bar';
import '../workspace.css';
import type { ViewKey } from '../../model/pages/view-keys';
import { planeEntry, quickTarget, rowsWithPages } from './existing-pages';
import { isPlaneCenterView, isWorkPage, locateView, OWN_PAGES, type Step } from './plane-grid';
import { usePageSteps } from './use-page-steps';
import { useRevealed } from './use-revealed';
import { useCovered, useStepBack } from './use-step-back';
import { useWorks } from './use-works';
import { createWorkspaceStore } from './workspace-store';

export type FunctionalViewProps = Pick<
  TilesViewProps,
  | 'rootBoard'
  | 'getRoot'
  | 'onDocumentChange'
  | 'onUndo'
  | 'onWorlds'
  | 'busy'
  | 'interactive'
  | 'motion'
  | 'revealId'
  | 'revealBoardId'
  | 'onRevealed'
>;

/** Where the whole page can be pulled, and not only its title. */
const PAGES_TO_PULL: ReadonlySet<ViewKey> = new Set(['atlas', 'home']);

const previewOf = (page: WorkspacePageProps): WorkspacePageProps => ({
  ...page,
  preview: true,
  backActionRef: undefined,
});

/** The home of a project: its pages on three planes. Give it the project's id as key. */
export function FunctionalView(props: FunctionalViewProps) {
  const { rootBoard: root, getRoot, onDocumentChange, onUndo, onWorlds, busy, interactive, motion } = props;
  const { locale } = useLocale();
  const [store] = useState(() => createWorkspaceStore(getRoot, hasPage));
  const state = useStore(store);
  const { view } = state;
  const { row, plane } = locateView(view);
  const isHome = isPlaneCenterView(view);

  const layers = useOverlayStack<WorkspaceLayer>(`workspace:${root.id}`);
  const isCovered = useCovered();
  const [colours, setColours] = useState(() => readPlaneColours(root.id));
  const [offsets] = useState(() => new Map<ViewKey, number>());

  const { works, work } = useWorks({
    root,
    view,
    hasPage,
    chosen: state.work,
    onMissing: () => store.replaceView(OWN_PAGES[row]!),
  });

  const place = useRef<HTMLDivElement>(null);
  const surface = useRef<HTMLElement>(null);
  const handle = useRef<HTMLButtonElement>(null);
  const backActionRef = useRef<BackAction | null>(null);

  const { open: openLayer, close } = layers;
  const closeLayer = () => void close();
  const openElement = async (ref: ElementRef) => {
    const ways = { getRoot, onDocumentChange, locale, hasPage, goToView: store.goToView, openLayer };
    const opening = import('../intake/open-element').then((module) => module.openElement(ref, ways));
    await opening.catch(() => openLayer({ kind: 'element', ref }));
  };

  const placeOf = (other: ViewKey): MapPlace => {
    const { plane } = locateView(other);
    return {
      view: other,
      key: isWorkPage(other) ? `${other}:${work?.key}` : other,
      plane,
      tone: toneOf(colours[plane]),
      isHome: isPlaneCenterView(other),
    };
  };
  const { stage, neighbor, stepView, slideTo } = usePageSteps({ store, surface, motion, works, work, placeOf });
  const { goToView, searchAtlas } = store;
  const { isImporting, pickFiles } = useFileIntake({ getRoot, onDocumentChange });
  const actions = useSteady({ goToView, searchAtlas, stepView, openLayer, closeLayer, pickFiles });
  const workspace = useMemo<Workspace>(() => ({ ...state, ...actions, isImporting }), [state, actions, isImporting]);
  const { onOpen } = useSteady({ onOpen: openElement });
  const page = useMemo<WorkspacePageProps>(
    () => ({ root, getRoot, onDocumentChange, onUndo, onOpen, preview: false, backActionRef }),
    [root, getRoot, onDocumentChange, onUndo, onOpen],
  );

  useEffect(() => store.start(), [store]);
  useRevealed(props, (ref) => (hasPage('order') ? store.goToView('order', ref) : void openElement(ref)));
  useStepBack(place, () => {
    if (busy || !interactive) return false;
    return backActionRef.current?.() || store.back(isCovered);
  });

  const quick = useQuickIndex({
    rows: rowsWithPages(hasPage).toReversed(),
    currentRow: row,
    host: place,
    onChoose: (target) => slideTo({ view: quickTarget(view, target, hasPage) }, 'Y', target < row ? 1 : -1),
  });
  const gestures = {
    enabled: interactive && !busy && !isCovered,
    motion,
    previewSurface: surface,
    context: view,
    neighbor,
    onHorizontal: (step: Step) => stepView('X', step),
    onVertical: (step: Step) => stepView('Y', step),
  };
  useSwipeGesture(handle, {
    ...gestures,
    onTap: () => store.goToView(planeEntry(row, hasPage)!),
    onDoubleTap: () => openLayer({ kind: 'levels' }),
    quick: quick.handlers,
  });
  useSwipeGesture(surface, { ...gestures, background: true, enabled: gestures.enabled && PAGES_TO_PULL.has(view) });

  const panel = (kind: WorkspaceLayer['kind']) => ({ open: layers.active?.kind === kind, onClose: closeLayer });
  const openColours = isHome ? () => openLayer({ kind: 'colors' }) : undefined;
  const action = pageOf(view)?.action?.(workspace);
  return (
    <div
      ref={place}
      className="k k-place korvo-functional korvo-six-maps"
      data-workspace-level={plane}
      data-workspace-page={view}
      data-workspace-home={isHome}
      data-motion={motion}
      inert={!interactive}
      {...planeColourAttributes(colours)}
    >
      <Grounds plane={plane} colours={colours} />
      <PageStage ref={stage} surface={surface} current={placeOf(view)}>
        {(shown, isCurrent) => (
          <MapPage {...{ workspace, offsets }} view={shown.view} page={isCurrent ? page : previewOf(page)} />
        )}
      </PageStage>
      <HomeLine currentRow={row} />
      <div className={`k-bars k-stands${isHome ? ' clear' : ''}`} inert={isCovered}>
        {action && <div className="k-do">{action}</div>}
        <PlaneTitleBar
          title={workspacePageTitle(view, locale, root)}
          surfaceRef={handle}
          onMove={(step) => stepView('X', step)}
          onLevel={(step) => stepView('Y', step)}
          onOverview={() => openLayer({ kind: 'levels' })}
          onSearch={store.askForSearch}
          onColor={openColours}
        />
        <WorkspaceDock {...{ root, view, works, work }} onGo={store.goToView} />
      </div>
      {quick.index}
      <LevelOverview
        {...panel('levels')}
        currentRow={row}
        onGo={store.goToView}
        onWorlds={onWorlds}
        onColor={openColours}
      />
      <ColourPanel
        {...panel('colors')}
        plane={plane}
        colour={colours[plane]}
        onColour={(colour) => {
          setColours({ ...colours, [plane]: colour });
          storePlaneColour(root.id, plane, colour);
        }}
      />
      <ElementPanel
        root={root}
        element={layers.active?.kind === 'element' ? layers.active.ref : undefined}
        onClose={closeLayer}
      />
    </div>
  );
}
