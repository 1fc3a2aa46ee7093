import type { LocalizedText } from '../../base/languages';
import type { FunctionalCategory } from '../categories/functional-categories';
import type { StandardOrderKey } from '../categories/standard-order-keys';

/** One of the maker's small tools as an entry of the atlas. */
export interface ProductRow {
  slug: string;
  name: string;
  category: FunctionalCategory;
  /** The built-in list that does what the tool promises. */
  order?: StandardOrderKey;
  /** The function. */
  summary: LocalizedText;
  /** The benefit for its user. */
  benefit: LocalizedText;
  groups: readonly LocalizedText[];
  /** Plausible results of the tool. Each is dated a day after the previous one, all in one November. */
  sampleSpecs: readonly SampleSpec[];
}

interface SampleSpec {
  title: LocalizedText;
  /** Index of its group within the product. */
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
