import { useEffect, useMemo, useRef, useState, useSyncExternalStore } from 'react';
import { createPortal } from 'react-dom';
import { useStore } from 'zustand';
import { studioLabel } from '../content/texts/studio-labels';
import { LANGUAGE_KEY } from '../shell/language/initial-locale';
import { useLocale } from '../shell/language/locale';
import { writeStoredText } from '../shell/stored';
import { MarkedProject } from '../ui/files/marked-project';
import { lazyScreen } from '../ui/lazy-screen';
import { onMakeRoom } from '../ui/make-room';
import { pageHistory } from '../ui/overlay/history';
import { Loading } from '../ui/pieces/loading';
import { contentsRequests } from '../ui/removing/contents-requests';
import { openFiles, useLineReports } from '../workspace';
import { notify } from './core/notify';
import { isUsableEarly } from './core/projects/active-project';
import { createStudio, type Studio as StudioCore } from './core/studio';
import './studio.css';
import { Gate } from './view/gate';
import { Inert } from './view/inert';
import { NoticeLine } from './view/notice-line';
import { OpenCapture } from './view/open-capture';
import { StudioContext, useStudioState } from './view/studio-context';
import { TilesView } from './view/tiles-view';
import { useBoardHistory } from './view/use-board-history';
import { useDocumentMarks } from './view/use-document-marks';
import { useHeldPress } from './view/use-held-press';
import { useMotion } from './view/use-motion';
import { useReminderSync } from './view/use-reminder-sync';
import { useStudioKeys } from './view/use-studio-keys';
import { type PageProps, useTilesProps } from './view/use-tiles-props';

const CanvasView = lazyScreen(() => import('./canvas/canvas-view').then((module) => module.CanvasView));

const TutorialAboveTiles = lazyScreen(() =>
  import('./canvas/bars/prompts').then((module) => module.TutorialAboveTiles),
);

const ContentsQuestion = lazyScreen(() =>
  import('../ui/removing/contents-question').then((module) => module.ContentsQuestion),
);

const ProjectsPanel = lazyScreen(() => import('./view/projects-panel').then((module) => module.ProjectsPanel));

interface StudioProps {
  /** Id of a public element or entry to open on arrival. */
  initialElement?: string;
  homeEntry?: boolean;
}

/** The root component: renders the open project and the panels shared by all screens. */
export function Studio({ initialElement, homeEntry = false }: StudioProps) {
  const { locale } = useLocale();
  const [studio] = useState(() => createStudio());
  const phase = useStore(studio.store, (state) => state.phase);
  const isCanvas = useStore(studio.store, ({ viewMode }) => viewMode === 'canvas');
  const isBusy = useStore(studio.store, ({ tasks }) => tasks > 0);
  const hasCanvasTutorial = useStore(studio.store, (state) => state.hasCanvasTutorial);
  const contents = useStore(contentsRequests, ({ open }) => open);
  /** The first page is shown while the project is loading, unless a step in the history leads to another one. */
  const isEarly = useSyncExternalStore(pageHistory.subscribe, () => phase === 'loading' && isUsableEarly());
  const [motion, onMotion] = useMotion();
  const [arrival, setArrival] = useState(initialElement);
  /** The panel uses the colours of the page on which it was opened, and closes when another board opens. */
  const [panel, setPanel] = useState<{ page: Element; board: string }>();
  const host = useRef<HTMLDivElement>(null);
  const projectPicker = useRef<HTMLInputElement>(null);

  const isPressHeld = useHeldPress(host, isEarly);
  useEffect(() => studio.start(host.current!), [studio]);
  useEffect(
    () =>
      onMakeRoom(() => {
        const root = studio.store.getRoot();
        studio.store.openBoard(root.id);
        studio.store.setState({ viewMode: 'tiles' });
        openFiles(root);
      }),
    [studio],
  );
  useEffect(() => writeStoredText(LANGUAGE_KEY, locale), [locale]);
  useDocumentMarks();
  useStudioKeys(studio);
  useBoardHistory(studio);

  const page = useMemo(
    () => ({
      studio,
      onImport: () => projectPicker.current?.click(),
      onFullscreen: () => void toggleFullscreen(host.current!).catch(() => notify('error')),
      motion,
      onMotion,
    }),
    [studio, motion, onMotion],
  );
  const boardId = useStore(studio.store, ({ root, trail }) => trail.at(-1) ?? root.id);
  if (panel && panel.board !== boardId) setPanel(undefined);

  return (
    <div
      ref={host}
      className={`vx-studio${isCanvas ? '' : ' is-tiles'}${motion ? ' motion-on' : ''}`}
      data-plexa="studio"
      aria-busy={isBusy || isPressHeld}
    >
      {phase === 'ready' || isEarly ? (
        <StudioContext value={page}>
          <MarkedProject value={studio.store}>
            {isCanvas ? (
              <CanvasView onClose={() => studio.store.setState({ viewMode: 'tiles' })} />
            ) : (
              <Tiles
                studio={studio}
                motion={motion}
                onMotion={onMotion}
                homeEntry={homeEntry}
                initialElement={arrival}
                onInitialElementOpened={() => setArrival(undefined)}
                onImport={page.onImport}
                onWorlds={() => setPanel({ page: host.current!.querySelector('.k-place')!, board: boardId })}
              />
            )}
          </MarkedProject>
          {panel && createPortal(<ProjectsPanel open onClose={() => setPanel(undefined)} />, panel.page)}
          {hasCanvasTutorial && !isCanvas && <TutorialAboveTiles />}
          {phase === 'ready' && <SaveStatus />}
        </StudioContext>
      ) : (
        <Gate failed={phase === 'failed'} onRetry={() => void studio.projects.load()} />
      )}
      <Followers studio={studio} />
      {isPressHeld && <Loading />}
      {contents && <ContentsQuestion {...contents} />}
      <OpenCapture requests={studio.capture.requests} />
      <NoticeLine store={studio.store} onSave={studio.autosave.saveNow} />
      <input
        ref={projectPicker}
        type="file"
        hidden
        accept=".json,application/json"
        onChange={({ target }) => {
          const file = target.files?.[0];
          if (file) void studio.files.importProjectFile(file);
          // Allows choosing the same file again.
          target.value = '';
        }}
      />
    </div>
  );
}

/** All screens but the free canvas. They are rendered after each change of the project, and the studio around them isn't. */
function Tiles({ studio, ...page }: PageProps & { studio: StudioCore }) {
  const props = useTilesProps(studio, page);
  return (
    <Inert inert={props.busy}>
      <TilesView {...props} />
    </Inert>
  );
}

/** Tells the phone and the server what has changed in the project. Shows nothing. */
function Followers({ studio: { store } }: { studio: StudioCore }) {
  useReminderSync(store);
  const root = useStore(store, ({ phase, root }) => (phase === 'ready' ? root : undefined));
  useLineReports({ root, getRoot: store.getRoot });
  return null;
}

/**
 * The save state, for screen readers. They read it where it stands, and only speak up when saving works again: a notice
 * says that it has failed.
 */
function SaveStatus() {
  const { locale } = useLocale();
  const saveState = useStudioState((state) => state.saveState);
  const [last, setLast] = useState({ ended: saveState, isBack: false });
  if (saveState !== 'saving' && saveState !== last.ended) {
    setLast({ ended: saveState, isBack: last.ended === 'unsaved' });
  }
  return (
    <>
      <p className="k-hidden">{studioLabel(saveState, locale)}</p>
      <p className="k-hidden" role="status">
        {last.isBack && studioLabel('savedAgain', locale)}
      </p>
    </>
  );
}

const toggleFullscreen = (host: Element): Promise<void> =>
  document.fullscreenElement ? document.exitFullscreen() : host.requestFullscreen();
