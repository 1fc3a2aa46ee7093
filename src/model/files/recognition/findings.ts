import type { ContentType, FactProperty } from '../../../content/vocabulary/element-vocabulary';

/** A value found in a text, and its line. Without a value nothing was found. */
export interface Finding {
  property: FactProperty;
  value: string | number | undefined;
  line: string;
  unit?: string;
}

/** The result of reading one kind of text. If a property was found several times, the first counts. */
export interface Findings {
  contentType?: ContentType;
  title?: string;
  found: readonly Finding[];
  /** The file has several events, so none of them was read. */
  hasSeveralEvents?: true;
}

/** The last item if all have the same key: values that differ are ambiguous, so none of them is used. */
export function uniqueValue<T>(items: readonly T[], keyOf: (item: T) => unknown): T | undefined {
  const last = items.at(-1);
  return last !== undefined && items.every((item) => keyOf(item) === keyOf(last)) ? last : undefined;
}
