import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { ownValue } from '../../base/lookup';
import { mergeTexts } from '../../base/merge-texts';
import { draftStore } from '../../shell/drafts';
import { readStoredJson, removeStored, type Store, writeStoredJson } from '../../shell/stored';
import { inOneLine, typedIntoLines } from './one-line';
import { formKey } from './use-kept-state';

/** The fields of a form by name. A ticked box has its value, which is "on" without one, and the others are empty. */
export type FormValues = Readonly<Record<string, string | undefined>>;

/** What is kept of a form: its changed fields and, under the empty name, what was stored in them before. */
type KeptValues = Record<string, string> & { ''?: FormValues };

function readKept(name: string, store: Store) {
  const { '': before = {}, ...kept } = readStoredJson<KeptValues>(formKey(name, store), {}, store);
  return { before, kept: kept as Readonly<Record<string, string>> };
}

function writeKept(name: string, values: FormValues, opened: FormValues, store: Store): void {
  const before = Object.entries(opened).filter(([field, text]) => text && ownValue(values, field) !== undefined);
  const texts = before.length > 0 && { '': Object.fromEntries(before) };
  writeStoredJson(formKey(name, store), { ...values, ...texts }, store);
}

/**
 * Keeps what was typed into a form until `forgetForm`, which belongs after saving and to the button that cancels. So it
 * isn't lost by a step back or a reload, nor when the phone ends the app. A form about an element is named by its
 * `lastingKey`: it may be moved, and a copied order has the same node ids. `stored` has what is stored in the fields by
 * now. Only what differs from what was there when the form opened is kept, and only that may be written: the others may
 * have been changed elsewhere since then. The `pageStore` is for what only a reload has to keep, such as a search or the
 * place in a reader.
 */
export function useKeptForm(name: string, stored: FormValues = {}, store: Store = draftStore) {
  const [{ kept, before }] = useState(() => readKept(name, store));
  const [opened] = useState({ ...stored, ...before });
  const keep = (values: FormValues) => writeKept(name, values, opened, store);
  return {
    kept,
    keep,
    /** What was stored when the person began to change the fields. */
    opened,
    /** The kept value of a field. */
    keptValue: (field: string): string | undefined => ownValue(kept, field),
    /** The fields that the person has changed. */
    changesIn: (form: HTMLFormElement): FormValues => changesIn(form, opened, stored),
    keepForm: (form: HTMLFormElement): void => keep(changedValues(form, opened)),
  };
}

/** Whether something was typed into a form and neither saved nor cancelled. */
export const isFormKept = (name: string): boolean =>
  Object.keys(readStoredJson<FormValues>(formKey(name), {}, draftStore)).length > 0;

export const forgetForm = (name: string, store: Store = draftStore): void => removeStored(formKey(name, store), store);

/** The texts that a form keeps, and how to keep them again after `forgetForm`. */
export function keptTexts(name: string) {
  const key = formKey(name);
  const kept = readStoredJson<Record<string, unknown>>(key, {}, draftStore);
  return {
    texts: Object.values(kept).filter((value) => typeof value === 'string'),
    keepAgain: (): void => writeStoredJson(key, kept, draftStore),
  };
}

/**
 * For forms whose fields React doesn't control: they show what was kept by themselves. `KeptForm` is such a form. `stored`
 * has what is stored in its texts by now.
 */
export function useKeptFields(name: string, form: RefObject<HTMLFormElement | null>, stored: FormValues = {}) {
  const [{ kept, before }] = useState(() => readKept(name, draftStore));
  const [isChanged, setChanged] = useState(Object.keys(kept).length > 0);
  const opened = useRef<FormValues>(undefined);
  useLayoutEffect(() => {
    opened.current ??= { ...valuesOf(form.current!), ...before };
    fillForm(form.current!, kept);
  }, [form, kept, before]);
  return {
    isChanged,
    /** The fields that the person has changed. */
    changes: () => changesIn(form.current!, opened.current!, stored),
    keepFields(): void {
      setChanged(true);
      writeKept(name, changedValues(form.current!, opened.current!), opened.current!, draftStore);
    },
  };
}

const isLine = (field: unknown): boolean => field instanceof HTMLInputElement && field.type === 'text';

/** A stored text as its field shows it. */
const shownIn = (field: unknown, text = ''): string => (isLine(field) ? inOneLine(text) : text.replace(/\r\n?/g, '\n'));

const changedValues = (form: HTMLFormElement, opened: FormValues): FormValues =>
  Object.fromEntries(
    Object.entries(valuesOf(form)).filter(
      ([name, value]) => value !== shownIn(form.elements.namedItem(name), ownValue(opened, name)),
    ),
  );

/** The changed fields. Their texts also contain what another window has written there since the form opened. */
function changesIn(form: HTMLFormElement, opened: FormValues, stored: FormValues): FormValues {
  const merge = ([name, typed = '']: readonly [string, string | undefined]) => {
    const field = form.elements.namedItem(name);
    if (!isLine(field) && !(field instanceof HTMLTextAreaElement)) return [name, typed];
    const before = ownValue(opened, name) ?? '';
    const newest = ownValue(stored, name) ?? before;
    const merged = mergeTexts(shownIn(field, before), shownIn(field, newest), typed);
    return [name, isLine(field) ? typedIntoLines(newest, merged) : merged];
  };
  return Object.fromEntries(Object.entries(changedValues(form, opened)).map(merge));
}

/**
 * Ticked boxes of the same name are lines of one value. Chosen files can't be kept, and passwords never are. What is disabled
 * has no value, and not an empty one.
 */
export function valuesOf(form: HTMLFormElement): FormValues {
  const written = new FormData(form);
  const fields = [...form.elements].filter(
    (field) => (field as HTMLInputElement).type !== 'password' && !field.matches(':disabled'),
  );
  const names = fields.map((field) => (field as HTMLInputElement).name).filter(Boolean);
  const textsOf = (name: string) => written.getAll(name).filter((value) => typeof value === 'string');
  return Object.fromEntries(names.map((name) => [name, textsOf(name).join('\n')]));
}

function fillForm({ elements }: HTMLFormElement, values: FormValues): void {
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
