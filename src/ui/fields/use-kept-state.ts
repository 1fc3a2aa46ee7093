import { useRef, useState } from 'react';
import { sameJson } from '../../base/reuse-if-equal';
import type { BoardDocument } from '../../model/board/types';
import { lastingKey } from '../../model/element/kept-refs';
import { parseElementKey } from '../../model/records/element-ref';
import { draftStore } from '../../shell/drafts';
import { openProjectId } from '../../shell/open-project';
import {
  pageStore,
  readStoredJson,
  readStoredText,
  removeStored,
  type Store,
  storedKeys,
  writeStoredJson,
  writeStoredText,
} from '../../shell/stored';

/** Each project has its own drafts: what is typed in one doesn't stand in the forms of the next. */
export const formKey = (name: string, store: Store = draftStore): string =>
  `korvo_form:${store === draftStore ? `${openProjectId() ?? ''}:` : ''}${name}`;

/**
 * `useState` for what people type: it's kept as `useKeptForm` keeps a form, until the initial value returns. Not for
 * passwords. Under another name, as when the next element opens in the same place, it holds what was typed there.
 */
export function useKeptState<Value>(name: string, initial: Value, store: Store = draftStore) {
  const key = formKey(name, store);
  const read = () => ({ key, value: readStoredJson<{ state?: Value }>(key, {}, store).state ?? initial });
  const [held, hold] = useState(read);
  const newest = useRef(held);
  let shown = held;
  if (held.key !== key) {
    shown = read();
    hold(shown);
  }
  const write = (change: Value | ((before: Value) => Value)): void => {
    const before = newest.current.key === key ? newest.current.value : shown.value;
    const value = typeof change === 'function' ? (change as (before: Value) => Value)(before) : change;
    newest.current = { key, value };
    hold(newest.current);
    if (sameJson(value, initial)) removeStored(key, store);
    else writeStoredJson(key, { state: value }, store);
  };
  return [shown.value, write] as const;
}

/** Former versions named the form of an element by the board on which it lay. What was typed there waits under that name. */
export function renameFormerForms(root: BoardDocument): void {
  for (const former of storedKeys(`korvo_form:${root.id}:`, pageStore)) {
    const key = former
      .replace(/\["[^"\\]{1,150}","[^"\\]{1,150}"\]/, (place) => {
        const ref = parseElementKey(place);
        // The names of today have the root, and may look like the place of another element there.
        return ref.boardId === root.id ? place : lastingKey(root, ref);
      })
      .replace(/(:inner-website:|:reminder:)([^:]+):([^:]+)$/, (_, form: string, boardId: string, nodeId: string) => {
        return form + lastingKey(root, { boardId, nodeId });
      });
    const text = readStoredText(former, pageStore);
    // What was typed since stays.
    if (key === former || text === undefined || readStoredText(key, pageStore) !== undefined) continue;
    writeStoredText(key, text, draftStore);
    removeStored(former, draftStore);
  }
}
