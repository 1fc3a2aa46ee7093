import type { ContentType, FactProperty } from '../../content/vocabulary/element-vocabulary';

/** One value that a text states, and the line that states it. Without a value nothing was found. */
export interface Finding {
  property: FactProperty;
  value: string | number | undefined;
  line: string;
  unit?: string;
}

/** What one kind of text says. Of several findings about one property the first counts. */
export interface Findings {
  contentType?: ContentType;
  title?: string;
  found: readonly Finding[];
}
