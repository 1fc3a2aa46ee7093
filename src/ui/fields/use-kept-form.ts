import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { ownValue } from '../../base/lookup';
import { sameJson } from '../../base/reuse-if-equal';
import { draftStore } from '../../shell/drafts';
import { openProject } from '../../shell/open-project';
import { readStoredJson, removeStored, type Store, writeStoredJson } from '../../shell/stored';

type Values = Readonly<Record<string, string | undefined>>;

/** Each project has its own drafts: what is typed in one doesn't stand in the forms of the next. */
const keyOf = (name: string, store: Store = draftStore) =>
  `korvo_form:${store === draftStore ? `${openProject() ?? ''}:` : ''}${name}`;

/**
 * Keeps what was typed into a form until `forgetForm`, which belongs after saving and to the button that cancels. So it
 * isn't lost by a step back or a reload, nor when the phone ends the app. A form about an element is named by its
 * `elementKey`: a copied order has the same node ids. `stored` has the values of the project:
 * `keepForm` keeps only the fields that differ, so that the others follow what is changed elsewhere. The `pageStore`
 * is for what only a reload has to keep, such as a search or the place in a reader.
 */
export function useKeptForm(name: string, stored: Values = {}, store: Store = draftStore) {
  const [kept] = useState(() => readStoredJson<Record<string, string>>(keyOf(name, store), {}, store));
  const keep = (values: Values) => writeStoredJson(keyOf(name, store), values, store);
  return {
    kept,
    keep,
    /** The kept value of a field. */
    keptValue: (field: string): string | undefined => ownValue(kept, field),
    keepForm: (form: HTMLFormElement): void => keep(changedValues(valuesOf(form), stored)),
  };
}

/** Whether something was typed into a form and neither saved nor cancelled. */
export const isFormKept = (name: string): boolean =>
  Object.keys(readStoredJson<Values>(keyOf(name), {}, draftStore)).length > 0;

export const forgetForm = (name: string, store: Store = draftStore): void => removeStored(keyOf(name, store), store);

/**
 * `useState` for what people type: it's kept in the same way, until the initial value returns. Not for passwords. Under
 * another name, as when the next element opens in the same place, it holds what was typed there.
 */
export function useKeptState<Value>(name: string, initial: Value, store: Store = draftStore) {
  const key = keyOf(name, store);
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

/** For forms whose fields React doesn't control: they show what was kept by themselves. `KeptForm` is such a form. */
export function useKeptFields(name: string, form: RefObject<HTMLFormElement | null>) {
  const { kept, keep } = useKeptForm(name);
  const [isChanged, setChanged] = useState(Object.keys(kept).length > 0);
  const stored = useRef<Values>(undefined);
  useLayoutEffect(() => {
    stored.current ??= valuesOf(form.current!);
    fillForm(form.current!, kept);
  }, [form, kept]);
  return {
    isChanged,
    keepFields(): void {
      setChanged(true);
      keep(changedValues(valuesOf(form.current!), stored.current!));
    },
  };
}

const changedValues = (values: Values, stored: Values): Values =>
  Object.fromEntries(Object.entries(values).filter(([field, value]) => value !== (ownValue(stored, field) ?? '')));

/** Ticked boxes of the same name are lines of one value. Chosen files can't be kept, and passwords never are. */
function valuesOf(form: HTMLFormElement): Values {
  const written = new FormData(form);
  const fields = [...form.elements].filter((field) => (field as HTMLInputElement).type !== 'password');
  const names = fields.map((field) => (field as HTMLInputElement).name).filter(Boolean);
  const textsOf = (name: string) => written.getAll(name).filter((value) => typeof value === 'string');
  return Object.fromEntries(names.map((name) => [name, textsOf(name).join('\n')]));
}

function fillForm({ elements }: HTMLFormElement, values: Values): void {
  for (const field of elements) {
    const value = ownValue(values, (field as HTMLInputElement).name);
    if (value === undefined) continue;
    if (field instanceof HTMLInputElement && field.type === 'checkbox') {
      field.checked = value.split('\n').includes(field.value);
    } else if (
      field instanceof HTMLInputElement ||
      field instanceof HTMLTextAreaElement ||
      field instanceof HTMLSelectElement
    ) {
      field.value = value;
    }
  }
}
