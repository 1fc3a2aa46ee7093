/*
 * Keeps the board of the sample project with undo and redo, and offers it to the pieces inside
 * through a context. Once the project is made, a store is created around it, and Studio subscribes
 * to that store. An edit runs from a context callback into commit, which validates it and records
 * history, and then through the listeners into a new render. Undo and redo move between boards
 * already recorded.
 */
import { type ReactNode, useEffect, useMemo, useState, useSyncExternalStore } from 'react';
import type { BoardDocument } from '../model/board/types';
import { validateBoardTree } from '../model/board/validate-tree';
import type { TilesViewProps } from '../ui/tiles-view-props';
import { sampleProject } from './sample-project';
import { type SampleStudio, StudioContext } from './use-sample-studio';

/** Shows its pieces as soon as the files of the sample project are made. */
export function SampleStudioProvider({ children }: { children: ReactNode }) {
  const [store, setStore] = useState<Store>();
  useEffect(() => {
    // Ignores a project that arrives after unmounting. In development StrictMode runs the effect
    // twice, and this flag makes only the second run count.
    let isCurrent = true;
    sampleProject().then((root) => isCurrent && setStore(createStore(root)));
    return () => {
      isCurrent = false;
    };
  }, []);
  return store && <Studio store={store}>{children}</Studio>;
}

function Studio({ store, children }: { store: Store; children: ReactNode }) {
  const state = useSyncExternalStore(store.subscribe, store.read);
  const studio = useMemo((): SampleStudio => {
    // Reads the store at the time of the call, not the board of the last render, so two changes in
    // a row build on each other.
    const getRoot = () => store.read().root;
    const change = (root: BoardDocument, undoKey?: string): undefined => store.commit(root, undoKey);
    return {
      board: state.root,
      rootBoard: state.root,
      getBoard: getRoot,
      getRoot,
      onChange: change,
      onDocumentChange: ((root: BoardDocument, _mode?: 'immediate', undoKey?: string) =>
        change(root, undoKey)) as TilesViewProps['onDocumentChange'],
      onPatch: (nodeId, changes) => {
        const nodes = getRoot().nodes.map((node) => (node.id === nodeId ? { ...node, ...changes } : node));
        // The key joins the node's id and the changed fields, as in n1:text. Repeated edits of one
        // field can thus merge into one undo step, while another field or node starts a new one.
        change({ ...getRoot(), nodes }, `${nodeId}:${Object.keys(changes)}`);
      },
      onUndo: () => store.step('past', 'future'),
      onRedo: () => store.step('future', 'past'),
      canUndo: state.past.length > 0,
      canRedo: state.future.length > 0,
    };
  }, [store, state]);
  return <StudioContext value={studio}>{children}</StudioContext>;
}

interface State {
  root: BoardDocument;
  past: readonly BoardDocument[];
  future: readonly BoardDocument[];
}

type Store = ReturnType<typeof createStore>;

/**
 * In milliseconds, measured from the latest commit and not from the first of a series.
 */
const ONE_STEP = 700;

function createStore(first: BoardDocument) {
  let state: State = { root: first, past: [], future: [] };
  let last = { key: '', time: 0 };
  const listeners = new Set<() => void>();
  const set = (next: State) => {
    // Replaced before the listeners run, because useSyncExternalStore reads the state again and
    // compares it by identity.
    state = next;
    for (const listener of listeners) listener();
  };
  return {
    read: () => state,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    commit(next: BoardDocument, key = ''): undefined {
      const root = validateBoardTree(next);
      // Commits with one key at 0, 500 and 1100 ms form a single step, as the gaps are 500 and
      // 600. A joined commit leaves the past alone, so undo returns to the board before the first
      // of them. Without a key nothing joins.
      const joins = key !== '' && key === last.key && Date.now() - last.time < ONE_STEP;
      last = { key, time: Date.now() };
      set({ root, past: joins ? state.past : [...state.past, state.root], future: [] });
    },
    step(from: 'past' | 'future', to: 'past' | 'future'): void {
      const root = state[from].at(-1);
      if (!root) return;
      // Forgets the last key, so an edit right after undo or redo gets a step of its own.
      last = { key: '', time: 0 };
      // With past A, B and root C, undo makes B the root, leaves A in the past and adds C to the
      // future.
      set({ ...state, root, [from]: state[from].slice(0, -1), [to]: [...state[to], state.root] });
    },
  };
}
