import type { FactProperty } from './element-vocabulary';

/** A statement of a published source about an element. */
export interface PublishedFact {
  property: FactProperty;
  value: string | number;
  origin: 'source';
  confirmed: true;
  source?: string;
  locator?: string;
  unit?: string;
}

export function sourceFact(
  property: FactProperty,
  value: string | number,
  source?: string,
  locator?: string,
  unit?: string,
): PublishedFact {
  return {
    property,
    value,
    origin: 'source',
    confirmed: true,
    ...(source && { source }),
    ...(locator && { locator }),
    ...(unit && { unit }),
  };
}
