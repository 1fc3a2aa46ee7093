import type { BlockField } from './block';
import { FIELD_LABELS } from './titles';

type Label = keyof typeof FIELD_LABELS;

/** Null means that an input provides the value. */
export const numberField = (
  key: string,
  label: Label,
  initial: number | null,
  min = -1e12,
  max = 1e12,
): BlockField => ({ key, label: FIELD_LABELS[label], kind: 'number', initial, min, max });

export const textField = (key: string, label: Label, initial = ''): BlockField => ({
  key,
  label: FIELD_LABELS[label],
  kind: 'text',
  initial,
});

export const fileField = (key: string, label: Label): BlockField => ({
  key,
  label: FIELD_LABELS[label],
  kind: 'file',
  initial: '',
});

/** The first option is the default. */
export const choiceField = (key: string, label: Label, ...options: readonly [string, ...string[]]): BlockField => ({
  key,
  label: FIELD_LABELS[label],
  kind: 'choice',
  initial: options[0],
  options,
});
