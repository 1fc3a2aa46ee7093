import { clamp } from '../../../base/clamp';
import { ModelError } from '../../../base/refuse';
import type { BoardDocument } from '../../../model/board/types';
import { projectCore } from '../../../model/convert/strip-core';
import { validateGraph } from '../../../model/graph/validate-graph';
import { continueProject } from '../../../model/store/save-project-graph';
import { keepUnconfirmedChanges } from '../../../shell/left-changes';
import { newSaveSession, saveBoard } from '../../../shell/projects';
import { showRefusal } from '../../../ui/notices/refusal';
import { flushPendingChanges, hasUnsavedTasks } from '../../../ui/pending-changes';
import type { StudioStore } from '../store';

/**
 * Successive changes are saved together, this many milliseconds after the last one. Preparing a save blocks the page, for
 * longer in large projects: the pause is twenty times as long.
 */
const PAUSE = { shortest: 100, longest: 400, times: 20 } as const;

/**
 * After so many pauses of this length, in ms, without an answer, the person is told. Photos take seconds on a slow phone.
 * Several pauses, since a page that was stopped in the background hears only after the first one what has ended meanwhile.
 */
const PATIENCE = { pauses: 3, length: 10_000 } as const;

export type SaveBoard = typeof saveBoard;

interface AutosaveOptions {
  save?: SaveBoard;
  onFailed(error: unknown): void;
}

export type Autosave = ReturnType<typeof createAutosave>;

/** Saves the project whenever it differs from the last saved version. No other module saves it. */
export function createAutosave(store: StudioStore, { save = saveBoard, onFailed }: AutosaveOptions) {
  const { getRoot, setState, hasSameContent } = store;
  const session = newSaveSession();
  let lastSaved: BoardDocument | undefined;
  let lastExported: BoardDocument | undefined;
  /** The latest save, while it is running. */
  let running: { root: BoardDocument; end: Promise<void> } | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  /** Whether the newest save has failed: the store may have another version than this page. */
  let hasFailed = false;
  let isHeld = false;
  let pause: number = PAUSE.shortest;

  /** Before a project is open there is nothing to save. Cameras don't count: they are saved with the next change. */
  const isSaved = () => store.getState().phase !== 'ready' || hasSameContent(getRoot(), lastSaved);
  /** Whether nothing would be lost by closing the page. */
  const isSafe = () => !hasUnsavedTasks() && (isSaved() || hasSameContent(getRoot(), lastExported));

  /** The save goes on: a second one would have to wait for it, too. */
  const tellSilence = (root: BoardDocument): void => {
    if (running?.root !== root) return;
    // Phones close an app without telling it.
    keepUnconfirmedChanges();
    setState({ saveState: 'unsaved' });
    onFailed(new ModelError('silent'));
  };

  const saveProject = async (root: BoardDocument): Promise<void> => {
    let pauses = 0;
    const silence = setInterval(() => {
      pauses += 1;
      if (pauses === PATIENCE.pauses) tellSilence(root);
    }, PATIENCE.length);
    try {
      const start = performance.now();
      const saved = save(root, session);
      pause = clamp(PAUSE.times * (performance.now() - start), PAUSE.shortest, PAUSE.longest);
      const { graph } = await saved;
      // Waiting saves are merged, so only the newest root matches the stored graph.
      if (running?.root !== root) return;
      hasFailed = false;
      lastSaved = root;
      const former = root.ruvCore;
      // Validated now, so that the result is cached for the next change.
      const core = validateGraph(projectCore(graph));
      // The one exception to immutable records: a new root would re-render every screen. Also updates the current root,
      // in case it was edited during the save.
      for (const holder of [root, getRoot()]) if (holder.ruvCore === former) holder.ruvCore = core;
      if (isSaved()) setState({ saveState: 'saved' });
    } catch (error) {
      // Errors are reported for the newest root only, which is saved too.
      if (running?.root === root && hasSameContent(getRoot(), root)) {
        hasFailed = true;
        setState({ saveState: 'unsaved' });
        onFailed(error);
      }
      throw error;
    } finally {
      clearInterval(silence);
      if (running?.root === root) running = undefined;
    }
  };

  /** Rejects with the store's code. */
  const saveNow = (): Promise<void> => {
    clearTimeout(timer);
    const root = getRoot();
    if (running && hasSameContent(running.root, root)) {
      // The person tries again what still has no answer.
      if (store.getState().saveState === 'unsaved') tellSilence(running.root);
      return running.end;
    }
    if (isSaved()) return Promise.resolve();
    setState({ saveState: 'saving' });
    const end = handled(saveProject(root));
    running = { root, end };
    return end;
  };

  /** Saving a large project would interrupt a gesture. */
  const saveWhenFree = (): void => {
    if (isHeld) timer = setTimeout(saveWhenFree, pause);
    else void saveNow();
  };

  return {
    isSaved,
    saveNow,
    /** The last version that is stored. */
    getSaved: () => lastSaved,

    /** Whether a finger is down. */
    isHeld: () => isHeld,

    /** Delays automatic saves while a finger is down. */
    hold(held: boolean): void {
      isHeld = held;
    },

    /** Saves until everything is stored. Resolves to whether the project can be closed: it is saved or exported. */
    async saveAll(): Promise<boolean> {
      flushPendingChanges();
      try {
        while (!isSaved()) await saveNow();
        return true;
      } catch {
        return isSafe();
      }
    },

    /** Commits a new root, or keeps the current one, and saves it at once. Rejects with the code of the refusal or the store. */
    saveChange(root: BoardDocument): Promise<void> {
      try {
        if (root !== getRoot()) store.commit(root);
        return saveNow();
      } catch (refusal) {
        showRefusal(refusal, root);
        return handled(Promise.reject(refusal));
      }
    },

    /** Prepares for another project, or another version of this one, as the next root. */
    expect(root: BoardDocument, isStored: boolean): void {
      clearTimeout(timer);
      running = undefined;
      hasFailed = false;
      lastSaved = isStored ? root : undefined;
      continueProject(root, session);
    },

    /** Notes that the person has exported the whole project. */
    noteExport(root: BoardDocument): void {
      lastExported = root;
    },

    /** Starts saving automatically. Returns a function to stop. */
    start(host: Element): () => void {
      // Nothing is saved while loading, nor in a preview inside another page.
      const isPaused = () =>
        store.getState().phase !== 'ready' || host.closest('[data-elements-arrival="preview"]') !== null;
      const saveSoon = () => {
        if (isPaused()) return;
        clearTimeout(timer);
        setState({ saveState: isSaved() ? 'saved' : 'saving' });
        if (isSaved()) return;
        // Phones stop the timers of a page that is out of sight, and may end it.
        if (document.hidden) void saveNow();
        else timer = setTimeout(saveWhenFree, pause);
      };
      const saveBeforeLeaving = () => {
        flushPendingChanges();
        if (!isPaused()) void saveNow();
      };
      const leave = () => {
        saveBeforeLeaving();
        if (!keepUnconfirmedChanges() || hasFailed) return;
        // When the page is shown again, it shows what is stored by then. How its last save has ended doesn't matter.
        running = undefined;
        lastSaved = getRoot();
        setState({ saveState: 'saved' });
      };
      const onVisibility = () => {
        if (document.hidden) saveBeforeLeaving();
        // The person may have made room on the device meanwhile.
        else if (store.getState().saveState === 'unsaved') void saveNow();
      };
      const onClick = ({ target }: MouseEvent) => {
        if ((target as Element).closest('a[href]')) saveBeforeLeaving();
      };
      const askToStay = (event: BeforeUnloadEvent) => {
        flushPendingChanges();
        if (isPaused() || isSafe()) return;
        event.preventDefault();
        // Most saves finish before the person has answered.
        void saveNow();
      };

      saveSoon();
      const unsubscribe = store.subscribe((state, before) => {
        if (state.root !== before.root || state.phase !== before.phase) saveSoon();
      });
      const page = new AbortController();
      const { signal } = page;
      // A write that begins with the press on a link is in time, and the window loses the focus when somebody goes to the
      // address bar. Few browsers carry out one that begins in "pagehide", and Safari none.
      document.addEventListener('click', onClick, { signal, capture: true });
      window.addEventListener('blur', saveBeforeLeaving, { signal });
      document.addEventListener('visibilitychange', onVisibility, { signal });
      window.addEventListener('pagehide', leave, { signal });
      window.addEventListener('beforeunload', askToStay, { signal });
      return () => {
        unsubscribe();
        clearTimeout(timer);
        page.abort();
      };
    },
  };
}

/** Prevents unhandled rejections, since callers may ignore the save: errors are reported anyway. */
function handled(save: Promise<void>): Promise<void> {
  save.catch(() => {});
  return save;
}
