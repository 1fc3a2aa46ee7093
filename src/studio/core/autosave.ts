import type { BoardDocument } from '../../model/board/types';
import { projectCore } from '../../model/convert/strip-core';
import { validateGraph } from '../../model/graph/validate-graph';
import { newSaveSession, saveBoard } from '../../shell/projects';
import { flushPendingChanges, hasUnsavedTasks } from '../../ui/pending-changes';
import { showRefusal } from '../../ui/refusal';
import type { StudioStore } from './store';

/** A burst of changes is one save, so many milliseconds after the last of them. */
const PAUSE = 600;

export type SaveBoard = typeof saveBoard;

interface AutosaveOptions {
  save?: SaveBoard;
  onFailed(error: unknown): void;
}

export type Autosave = ReturnType<typeof createAutosave>;

/** Saves the project whenever it differs from what was saved last. Nobody else writes it. */
export function createAutosave(store: StudioStore, { save = saveBoard, onFailed }: AutosaveOptions) {
  const { getRoot, setState } = store;
  const session = newSaveSession();
  let lastSaved: BoardDocument | undefined;
  let lastExported: BoardDocument | undefined;
  /** The latest save, until it has ended. */
  let running: { root: BoardDocument; end: Promise<void> } | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const isSaved = () => getRoot() === lastSaved;
  /** Nothing would be lost if the page went away. */
  const isSafe = () => !hasUnsavedTasks() && (isSaved() || getRoot() === lastExported);

  const write = async (root: BoardDocument): Promise<void> => {
    try {
      const { graph } = await save(root, session);
      // Saves that wait for each other become one, so only the latest knows whose graph this is.
      if (running?.root !== root) return;
      lastSaved = root;
      const former = root.ruvCore;
      // Checked right away, so that the next change needn't.
      const core = validateGraph(projectCore(graph));
      // In place, so that nobody sees a change. What the person has made of this root since then goes on from it too.
      for (const holder of [root, getRoot()]) if (holder.ruvCore === former) holder.ruvCore = core;
      if (isSaved()) setState({ saveState: 'saved' });
    } catch (error) {
      // A newer root is saved too, and will tell.
      if (getRoot() === root) {
        setState({ saveState: 'unsaved' });
        onFailed(error);
      }
      throw error;
    } finally {
      if (running?.root === root) running = undefined;
    }
  };

  /** Rejects with the store's code. */
  const saveNow = (): Promise<void> => {
    clearTimeout(timer);
    const root = getRoot();
    if (running?.root === root) return running.end;
    if (isSaved()) return Promise.resolve();
    const end = handled(write(root));
    running = { root, end };
    return end;
  };

  return {
    saveNow,

    /** Whether the project may be left: because it's saved by now, or at least exported. */
    async saveAll(): Promise<boolean> {
      try {
        while (!isSaved()) await saveNow();
        return true;
      } catch {
        return isSafe();
      }
    },

    /** Takes over a new root that has to be stored at once. Rejects with the code of a refusal, or of the store. */
    saveChange(root: BoardDocument, undoKey?: string): Promise<void> {
      if (root === getRoot()) return Promise.resolve();
      try {
        store.commit(root, undoKey);
        return saveNow();
      } catch (refusal) {
        showRefusal(refusal, root);
        return handled(Promise.reject(refusal));
      }
    },

    /** Another project, or another version of this one, is about to take the place of the present root. */
    expect(root: BoardDocument, isStored: boolean): void {
      clearTimeout(timer);
      running = undefined;
      lastSaved = isStored ? root : undefined;
      session.revisions.set(root.id, root.ruvCore?.project?.revision ?? 0);
    },

    /** The person has the whole project as a file. */
    noteExport(root: BoardDocument): void {
      lastExported = root;
    },

    /** Watches over the project for a page; the answer ends that. */
    start(host: Element): () => void {
      // While another page folds into this one, there is nothing to keep yet.
      const rests = () =>
        store.getState().phase !== 'ready' || host.closest('[data-elements-arrival="preview"]') !== null;
      const saveSoon = () => {
        if (rests()) return;
        clearTimeout(timer);
        setState({ saveState: isSaved() ? 'saved' : 'saving' });
        if (!isSaved()) timer = setTimeout(saveNow, PAUSE);
      };
      const saveBeforeLeaving = () => {
        flushPendingChanges();
        if (!rests()) void saveNow();
      };
      const onVisibility = () => {
        if (document.hidden) saveBeforeLeaving();
      };
      const askToStay = (event: BeforeUnloadEvent) => {
        flushPendingChanges();
        if (rests() || isSafe()) return;
        event.preventDefault();
        // Most saves end before the person has answered.
        void saveNow();
      };

      saveSoon();
      const unsubscribe = store.subscribe((state, before) => {
        if (state.root !== before.root || state.phase !== before.phase) saveSoon();
      });
      // "pagehide" alone is too late: the store reads before it writes, and by then the page is gone.
      document.addEventListener('visibilitychange', onVisibility);
      window.addEventListener('pagehide', saveBeforeLeaving);
      window.addEventListener('beforeunload', askToStay);
      return () => {
        unsubscribe();
        clearTimeout(timer);
        document.removeEventListener('visibilitychange', onVisibility);
        window.removeEventListener('pagehide', saveBeforeLeaving);
        window.removeEventListener('beforeunload', askToStay);
      };
    },
  };
}

/** Callers needn't wait for a save: the person learns of a failure anyway. */
function handled(save: Promise<void>): Promise<void> {
  save.catch(() => {});
  return save;
}
