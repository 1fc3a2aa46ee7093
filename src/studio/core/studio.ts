import { errorCode } from '../../base/refuse';
import { studioLabel } from '../../content/texts/studio-labels';
import { keepEndingsOf } from '../../content/texts/words';
import { createBoard } from '../../model/board/create';
import type { BoardDocument } from '../../model/board/types';
import { namesAlike } from '../../model/files/names-alike';
import { pageLocale } from '../../shell/language/page-locale';
import { onSavedInOtherTab } from '../../shell/projects';
import { loadAhead } from '../../ui/load-ahead';
import { tellMissingParts } from '../../ui/notices/missing-part';
import { closeNotices, NOTICE_TIME, showNotice } from '../../ui/notices/notices';
import type { DocumentChangeMode } from '../../ui/tiles-view-props';
import { activeProject } from './active-project';
import { createAutosave, type SaveBoard } from './autosave';
import { createCapture } from './capture';
import { followTimeZone } from './follow-time-zone';
import { layOutCanvas } from './lay-out-canvas';
import { createProjectFiles } from './project-files';
import { createProjects } from './projects';
import { openReminders } from './reminder-open';
import { createStudioStore } from './store';

export type Studio = ReturnType<typeof createStudio>;

/** Combines the modules that own the person's projects. One project is open, and it is only changed here. */
export function createStudio(save?: SaveBoard) {
  const store = createStudioStore(standIn());
  const autosave = createAutosave(store, {
    save,
    onFailed: (error) => tellSaveFailure(error),
  });
  const projects = createProjects(store, autosave);
  const files = createProjectFiles(store, autosave, projects);

  const tellSaveFailure = (error: unknown): void => {
    const locale = pageLocale();
    if (errorCode(error) !== 'conflict') {
      const isDeviceToBlame = error instanceof DOMException || errorCode(error) === 'storage';
      showNotice({
        text: studioLabel('saveFailed', locale),
        more: studioLabel(isDeviceToBlame ? 'saveFailedHelp' : 'saveFaultHelp', locale),
        action: { label: studioLabel('saveAsFile', locale), run: () => void files.exportWorld() },
        // After a fault of the app the next save fails too, and there are three steps to read.
        ...(isDeviceToBlame ? { stays: NOTICE_TIME } : { id: FAULT, untilChange: true }),
      });
      return;
    }
    showNotice({
      id: CONFLICT,
      text: studioLabel('conflict', locale, { name: store.getRoot().title }),
      more: studioLabel('conflictChoice', locale),
      action: { label: studioLabel('loadNewer', locale), run: () => void answer(projects.loadNewer) },
      otherAction: { label: studioLabel('keepAsCopy', locale), run: () => void answer(projects.keepAsCopy) },
    });
  };

  /** If the choice fails, the next save reports the conflict again. */
  const answer = (choose: () => Promise<void>) => choose().catch(autosave.saveNow);

  function changeDocument(root: BoardDocument, mode?: undefined, undoKey?: string): false | undefined;
  function changeDocument(root: BoardDocument, mode: DocumentChangeMode, undoKey?: string): Promise<void>;
  function changeDocument(root: BoardDocument, mode?: DocumentChangeMode, undoKey?: string) {
    return mode ? autosave.saveChange(root, undoKey) : store.changeDocument(root, undoKey);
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
      void follow();
    };
    document.addEventListener('visibilitychange', follow, { signal });
    onSavedInOtherTab((id) => {
      isOutdated ||= id === store.getRoot().id;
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
      void projects.load();
      const life = new AbortController();
      followOtherTabs(life.signal);
      followTimeZone(autosave, life.signal);
      tellMissingParts(life.signal);
      void loadAhead(() => import('../../ui/late-page-rules')).then(({ startLateRules }) =>
        startLateRules(life.signal),
      );
      const stops = [
        () => life.abort(),
        autosave.start(page),
        openReminders(store, projects),
        layOutCanvas(store),
        store.subscribe(({ root }, before) => {
          if (root !== before.root) keepEndingsOf(namesAlike(root));
          if (!store.hasSameContent(root, before.root)) closeNotices(({ untilChange }) => untilChange === true);
          if (root.id !== before.root.id) closeNotices(({ id }) => id === CONFLICT);
        }),
      ];
      return () => {
        for (const stop of stops) stop();
      };
    },
  };
}

const CONFLICT = 'conflict';
const FAULT = 'fault';

/** An empty project for the first page while the last one is loading. With its id, the page stays when that is there. */
function standIn(): BoardDocument {
  const board = createBoard('');
  return { ...board, id: activeProject() ?? board.id };
}
