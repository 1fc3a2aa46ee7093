import type { Plane } from '../../../content/vocabulary/planes';

/** The same words in every language. */
export const EDITOR_PLANE_LABELS: Readonly<Record<Plane, string>> = {
  atlas: 'Atlas',
  elements: 'Elements',
  order: 'Plexa',
};
