import { onPageRestored } from '../../base/page-cache';
import { createBoard } from '../../model/board/create';
import { namesAlike } from '../../model/board/files/names-alike';
import { keepEndingsOf } from '../../model/board/shown-title';
import type { BoardDocument } from '../../model/board/types';
import { onSavedInOtherTab } from '../../shell/projects';
import { loadAhead } from '../../ui/load-ahead';
import { tellMissingParts } from '../../ui/notices/missing-part';
import type { DocumentChangeMode, Step } from '../../ui/project-access';
import { createCapture } from './adding/capture';
import { layOutCanvas } from './lay-out-canvas';
import { activeProject } from './projects/active-project';
import { filesOnDemand, loadProjectFiles } from './projects/files-on-demand';
import { createProjects } from './projects/projects';
import { openReminders } from './reminder-open';
import { createAutosave, type SaveBoard } from './saving/autosave';
import { returnToCanvas } from './saving/begin-again';
import { followNewerVersion } from './saving/follow-newer-version';
import { followTimeZone } from './saving/follow-time-zone';
import { createStudioStore, loadTellStep } from './store';
import { endNotices } from './undo/end-notices';

export type Studio = ReturnType<typeof createStudio>;

/** Combines the modules that own the person's projects. One project is open, and it is only changed here. */
export function createStudio(save?: SaveBoard) {
  const store = createStudioStore(standIn());
  const autosave = createAutosave(store, {
    save,
    onFailed: (error) =>
      void loadSaveNotices().then(({ tellSaveFailure }) =>
        tellSaveFailure(error, { store, autosave, projects, files }),
      ),
  });
  const projects = createProjects(
    store,
    autosave,
    () => void import('./projects/offer-import').then(({ offerImport }) => offerImport(files)),
    () => void loadSaveNotices().then(({ tellSaveFirst }) => tellSaveFirst(files)),
  );
  const files = filesOnDemand(store, autosave, projects);

  function changeDocument(root: BoardDocument, mode?: undefined, undoKey?: string): Step | false | undefined;
  function changeDocument(root: BoardDocument, mode: DocumentChangeMode): Promise<void>;
  function changeDocument(root: BoardDocument, mode?: DocumentChangeMode, undoKey?: string) {
    return mode ? autosave.saveChange(root) : store.changeDocument(root, undoKey);
  }

  /** Shows what other tabs have saved, as soon as this one is in sight. */
  const followOtherTabs = (signal: AbortSignal): void => {
    let isOutdated = false;
    let isFollowing = false;
    // Loading takes longer than the pause between two changes.
    const follow = async () => {
      if (!isOutdated || isFollowing || document.hidden || store.getState().phase !== 'ready') return;
      isOutdated = false;
      isFollowing = true;
      await projects.followOtherTab().finally(() => {
        isFollowing = false;
      });
      void followNewerVersion(store, autosave);
      void follow();
    };
    document.addEventListener('visibilitychange', follow, { signal });
    onSavedInOtherTab((id) => {
      isOutdated ||= id === store.getRoot().id;
      follow();
    }, signal);
    onPageRestored(() => {
      isOutdated = true;
      follow();
    }, signal);
    // Also what they have saved while the project was loading.
    void store.whenReady().then(follow);
  };

  /** With this, `changeProject` changes the open project. */
  const host = { getRoot: store.getRoot, onDocumentChange: changeDocument };

  return {
    store,
    host,
    autosave,
    projects,
    files,
    capture: createCapture(),

    /** Loads the last project and starts all services. Returns a function to stop them. */
    start(page: Element): () => void {
      void projects.load().then(() => followNewerVersion(store, autosave));
      const life = new AbortController();
      followOtherTabs(life.signal);
      followTimeZone(store, autosave, life.signal);
      void returnToCanvas(store);
      document.addEventListener('visibilitychange', () => void followNewerVersion(store, autosave), {
        signal: life.signal,
      });
      tellMissingParts(life.signal);
      // Before, there is nothing to write in or to save. What loads then would come before the search field.
      void store.whenReady().then(() => {
        void loadAhead(loadSaveNotices).catch(() => {});
        void loadAhead(loadProjectFiles).catch(() => {});
        void loadAhead(loadTellStep).catch(() => {});
        void loadAhead(() => import('../../shell/files/kept-copies'))
          .then(({ deleteOutdated }) => deleteOutdated())
          .catch(() => {});
        void loadAhead(() => import('../../ui/page-rules/late-page-rules')).then(({ startLateRules }) =>
          startLateRules(life.signal),
        );
      });
      const stops = [
        () => life.abort(),
        autosave.start(page),
        openReminders(store, projects),
        layOutCanvas(store),
        store.subscribe(({ root }, before) => {
          if (root !== before.root) keepEndingsOf(namesAlike(root));
        }),
        endNotices(store),
      ];
      return () => {
        for (const stop of stops) stop();
      };
    },
  };
}

/** Loaded ahead, since the connection may be gone when they are needed. */
const loadSaveNotices = () => import('./saving/save-notices');

/** An empty project for the first page while the last one is loading. With its id, the page stays when that is there. */
function standIn(): BoardDocument {
  const board = createBoard('');
  return { ...board, id: activeProject() ?? board.id };
}
