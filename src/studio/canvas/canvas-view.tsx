import { type CSSProperties, memo, useEffect, useState } from 'react';
import { isDarkPaper } from '../../base/colours';
import { BOARD_BACKGROUNDS } from '../../content/looks/card-palettes';
import { CANVAS_LABEL } from '../../content/texts/open-map-labels';
import { ElementEditor } from '../../elements';
import { translatedTitle } from '../../model/board/shown-title';
import { useLocale } from '../../shell/language/locale';
import { openMapsOnOrder } from '../../shell/main-map-records';
import { useDocumentTitle } from '../../ui/document-title';
import { lazyScreen } from '../../ui/lazy-screen';
import { pageHistory } from '../../ui/overlay/history';
import { InsideOverlay, useOverlay } from '../../ui/overlay/use-overlay';
import { StudioPanel } from '../panels/studio-panel';
import { Inert } from '../view/inert';
import { useStudioState } from '../view/studio-context';
import { CaptureForm } from './bars/capture-form';
import { CanvasHeader } from './bars/header';
import { Breadcrumbs, MapStatus } from './bars/map-status';
import { Minimap } from './bars/minimap';
import { PresentationControls } from './bars/presentation-controls';
import { NearOffer, SuggestionPill, TutorialCard, TutorialOffer } from './bars/prompts';
import { SelectionToolbar } from './bars/selection-toolbar';
import { SideTools } from './bars/side-tools';
import { BottomTools, ContextBar } from './bars/tool-dock';
import { ViewTools } from './bars/view-tools';
import './canvas.css';
import { initialView } from './commands/initial-view';
import { keepSelectionInSight } from './commands/keep-in-sight';
import { showTiles } from './commands/leave';
import { focusCanvas } from './commands/panels';
import { offerTutorial } from './commands/tutorial';
import { answerKey } from './keys';
import { Viewport } from './surface/viewport';
import { useBackground, useBoard, useCanvas, useCanvasState, useDarkPaper } from './use-canvas';

const OpenedCards = lazyScreen(() => import('./surface/opened-cards').then((module) => module.OpenedCards));

/** The open board as a free canvas, with all tools around it. */
export const CanvasView = memo(() => {
  const canvas = useCanvas();
  const isBusy = useStudioState(({ tasks }) => tasks > 0);
  const soughtIds = useStudioState((state) => state.soughtIds);
  const background = useBackground();
  const darkPaper = useDarkPaper();
  const isDark = isDarkPaper(BOARD_BACKGROUNDS[background]);
  const isOwnGround = useBoard((board) => board.background === background);
  const presenting = useCanvasState((state) => state.presenting);
  const isOpened = useCanvasState(({ opened }) => opened.length > 0);
  const layer = useBackSteps();
  const { p, locale } = useLocale();
  useDocumentTitle(
    `${translatedTitle(
      useBoard((board) => board.title),
      locale,
    )} · ${p(CANVAS_LABEL)}`,
  );

  useEffect(() => {
    const { camera, store, state } = canvas;
    // The board is shown as tiles next, when the canvas is left as well as after a reload.
    openMapsOnOrder(store.getRoot().id);
    camera.jump(store.getBoard().view);
    state.setState({ zoom: camera.view().zoom });
    initialView(canvas);
    offerTutorial(canvas);
    const onKey = (event: KeyboardEvent) => answerKey(canvas, event);
    window.addEventListener('keydown', onKey);
    return () => window.removeEventListener('keydown', onKey);
  }, [canvas]);

  useEffect(() => {
    if (!soughtIds) return undefined;
    // An opened board gets its first view in this frame.
    const frame = requestAnimationFrame(() => keepSelectionInSight(canvas));
    return () => cancelAnimationFrame(frame);
  }, [canvas, soughtIds]);

  // Also when a presentation begins or ends, since the bars then go with the pressed button.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => focusCanvas(canvas), [canvas, presenting]);

  return (
    <main
      className={`vx-canvas k k-place vx-bg-${background}${presenting ? ' is-presenting' : ''}`}
      data-plane="elements"
      data-tone={isDark && darkPaper ? 'dark' : undefined}
      style={{ '--board': isOwnGround ? BOARD_BACKGROUNDS[background] : darkPaper } as CSSProperties}
      data-dark={isDark || undefined}
    >
      <InsideOverlay layer={layer}>
        <Inert inert={isBusy}>
          {presenting ? <PresentationControls /> : <Bars />}
          {!presenting && <StudioPanel />}
          {isOpened && <OpenedCards />}
          {/* Last, so that the tools are one step of the Tab key before the board, however many cards it has. */}
          <Viewport />
        </Inert>
      </InsideOverlay>
      <WorkEditor />
    </main>
  );
});

/** Works are written above the board, as everywhere else. */
function WorkEditor() {
  const { store, studio } = useCanvas();
  const root = useStudioState((state) => state.root);
  const { past, future } = useStudioState(({ history }) => history);
  return (
    <ElementEditor
      key={root.id}
      {...studio.host}
      rootBoard={root}
      onUndo={store.undo}
      onRedo={store.redo}
      canUndo={past.length > 0}
      canRedo={future.length > 0}
    />
  );
}

function Bars() {
  return (
    <>
      <CanvasHeader />
      <MapStatus />
      <Breadcrumbs />
      <ViewTools />
      <Minimap />
      <SideTools />
      <TutorialOffer />
      <TutorialCard />
      <div className="vx-foot">
        {/* At the top, since it comes and goes by itself: nothing else may move away from under a finger. */}
        <SuggestionPill />
        <NearOffer />
        <SelectionToolbar />
        <ContextBar />
        <CaptureForm />
        <BottomTools />
      </div>
    </>
  );
}

/** Each step back closes one thing: the presentation, the start of a connection, a sub-board, the canvas. */
function useBackSteps() {
  const canvas = useCanvas();
  const { state } = canvas;
  const presenting = useCanvasState((now) => now.presenting);
  const isConnecting = useCanvasState(({ connectionStart }) => connectionStart !== undefined);
  const boardId = useBoard(({ id }) => id);
  const [firstBoard] = useState(boardId);
  const layer = useOverlay({
    open: true,
    onClose: () => showTiles(canvas),
    source: 'korvo:canvas',
    inPage: true,
    ownEscape: true,
  });
  // Every board has its own entry in the history.
  useOverlay({
    open: boardId !== firstBoard,
    onClose: () => pageHistory.back(),
    source: 'korvo:canvas-board',
    history: false,
    inPage: true,
    ownEscape: true,
  });
  useOverlay({
    open: presenting,
    onClose: () => state.setState({ presenting: false }),
    source: 'korvo:canvas-presentation',
    inPage: true,
    ownEscape: true,
  });
  useOverlay({
    open: isConnecting,
    onClose: () => state.setState({ connectionStart: undefined }),
    source: 'korvo:canvas-connection',
    inPage: true,
    ownEscape: true,
  });
  return layer;
}
