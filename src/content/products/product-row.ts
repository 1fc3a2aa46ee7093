import type { LocalizedText } from '../../base/languages';
import type { FunctionalCategory } from '../categories/functional-categories';

/** One of the maker's small tools, as the atlas offers it. */
export interface ProductRow {
  slug: string;
  name: string;
  category: FunctionalCategory;
  /** What it does. */
  summary: LocalizedText;
  /** What a person has of it. */
  benefit: LocalizedText;
  groups: readonly LocalizedText[];
  /** Believable things that it could have collected. Each is dated a day after the one before, all in one November. */
  sampleSpecs: readonly SampleSpec[];
}

export interface SampleSpec {
  title: LocalizedText;
  /** Place of its group among the product's. */
  group: number;
  body?: LocalizedText;
  value?: number;
  unit?: string;
}

export const sample = (
  group: number,
  title: LocalizedText,
  details: Omit<SampleSpec, 'title' | 'group'> = {},
): SampleSpec => ({ title, group, ...details });
