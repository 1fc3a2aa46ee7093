import { useLayoutEffect, useMemo, useRef, useSyncExternalStore } from 'react';
import { sameJson } from '../../base/reuse-if-equal';
import type { BoardDocument } from '../../model/board/types';
import { followRefs, keepRefs } from '../../model/element/kept-refs';
import { useStableCallbacks } from '../use-stable-callbacks';
import { pageHistory } from './history';
import { listSlot } from './trail';

export interface OverlayStack<T> {
  /** The open nested views, topmost last. */
  values: readonly T[];
  active: T | undefined;
  /** Ignored while the stack is still closing, and for what is on top already. */
  open(value: T, replaceTop?: boolean): void;
  /** Replaces all open views in one step. */
  openAlone(value: T): void;
  /** Closes the top or everything; returns whether there was something to close. */
  close(all?: boolean): boolean;
}

interface StackStore {
  subscribe(observer: () => void): () => void;
  read(): readonly unknown[];
  push(value: unknown): void;
  exchange(value: unknown): void;
  /** Returns whether the browser has to go back for it. */
  drop(all: boolean): boolean;
}

/**
 * Nested views of a page, stored in the browser's history: they are restored after a reload, and a step back closes the
 * topmost. Values are plain data. The elements that they name lie in `root`, and are named by where they lie now. Restored
 * values may refer to something that is gone, so check them. With `historyEnabled` false, for previews, the stack only exists
 * as long as its component.
 */
export function useOverlayStack<T>(
  root: BoardDocument | undefined,
  key: string,
  historyEnabled = true,
): OverlayStack<T> {
  const store = useMemo(() => (historyEnabled ? storeInHistory(key) : storeInMemory()), [key, historyEnabled]);
  const stored = useSyncExternalStore(store.subscribe, store.read) as readonly T[];
  const values = root ? followRefs(root, stored) : stored;
  const closing = useRef(false);
  const { kept, isOnTop } = useStableCallbacks({
    kept: (value: T) => (root ? keepRefs(root, value) : value),
    isOnTop(value: T): boolean {
      const top = store.read().at(-1);
      return sameJson(root ? followRefs(root, top) : top, value);
    },
  });

  useLayoutEffect(() => (historyEnabled ? pageHistory.show(listSlot(key)) : undefined), [key, historyEnabled]);

  const actions = useMemo(
    () => ({
      open(value: T, replaceTop = false) {
        if (closing.current || isOnTop(value)) return;
        if (replaceTop && store.read().length > 0) store.exchange(kept(value));
        else store.push(kept(value));
      },
      openAlone(value: T) {
        if (closing.current) return;
        store.drop(true);
        store.push(kept(value));
      },
      close(all = false) {
        if (closing.current) return true;
        if (store.read().length === 0) return false;
        closing.current = store.drop(all);
        if (closing.current) {
          pageHistory.afterStep(() => {
            closing.current = false;
          });
        }
        return true;
      },
    }),
    [store, kept, isOnTop],
  );

  return useMemo(() => ({ values, active: values.at(-1), ...actions }), [values, actions]);
}

/** Opens a value in the stack of a page that isn't rendered yet. */
export const openInStack = (root: BoardDocument, key: string, value: unknown): void =>
  pageHistory.open(listSlot(key), keepRefs(root, value));

function storeInHistory(key: string): StackStore {
  const slot = listSlot(key);
  return {
    subscribe: pageHistory.subscribe,
    read: () => pageHistory.values(slot),
    push: (value) => pageHistory.open(slot, value),
    exchange: (value) => pageHistory.exchange(slot, value),
    drop: (all) => pageHistory.close(slot, all),
  };
}

function storeInMemory(): StackStore {
  let values: readonly unknown[] = [];
  const observers = new Set<() => void>();
  const set = (next: readonly unknown[]) => {
    values = next;
    for (const observer of observers) observer();
  };
  return {
    subscribe(observer) {
      observers.add(observer);
      return () => observers.delete(observer);
    },
    read: () => values,
    push: (value) => set([...values, value]),
    exchange: (value) => set([...values.slice(0, -1), value]),
    drop(all) {
      set(all ? [] : values.slice(0, -1));
      return false;
    },
  };
}
