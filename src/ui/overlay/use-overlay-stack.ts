import { useEffect, useMemo, useRef, useSyncExternalStore } from 'react';
import { pageHistory } from './history';
import { listSlot } from './trail';

export interface OverlayStack<T> {
  /** The nested views that are open, the last one on top. */
  values: readonly T[];
  active: T | undefined;
  /** Ignored while a close of this stack is still stepping back. */
  open(value: T, replaceTop?: boolean): void;
  /** Opens it in place of everything that is open, in one step. */
  openAlone(value: T): void;
  /** Closes the top or everything; answers whether there was something to close. */
  close(all?: boolean): boolean;
}

interface StackStore {
  subscribe(observer: () => void): () => void;
  read(): readonly unknown[];
  push(value: unknown): void;
  exchange(value: unknown): void;
  /** Answers whether the browser has to step back for it. */
  drop(all: boolean): boolean;
}

/**
 * Nested views of a page, kept in the browser's history: they return after a reload, and a step back closes the top.
 * Values are plain data. What comes back may name something that is gone by now, so check it before showing it.
 * Without history, for previews, the stack lives as long as its component.
 */
export function useOverlayStack<T>(key: string, historyEnabled = true): OverlayStack<T> {
  const store = useMemo(() => (historyEnabled ? storeInHistory(key) : storeInMemory()), [key, historyEnabled]);
  const values = useSyncExternalStore(store.subscribe, store.read) as readonly T[];
  const closing = useRef(false);

  useEffect(() => (historyEnabled ? pageHistory.show(listSlot(key)) : undefined), [key, historyEnabled]);

  const actions = useMemo(
    () => ({
      open(value: T, replaceTop = false) {
        if (closing.current) return;
        if (replaceTop && store.read().length > 0) store.exchange(value);
        else store.push(value);
      },
      openAlone(value: T) {
        if (closing.current) return;
        store.drop(true);
        store.push(value);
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
    [store],
  );

  return useMemo(() => ({ values, active: values.at(-1), ...actions }), [values, actions]);
}

/** Opens something in the stack of a page that isn't drawn yet. */
export const openInStack = (key: string, value: unknown): void => pageHistory.open(listSlot(key), value);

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
