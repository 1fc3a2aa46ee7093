import type { MaplineField } from '../../content/mapline-fields';
import type { MaplineRole } from '../../content/mapline-roles';

/** An element's role within its category, and the fields that the category knows. */
export interface MaplineData {
  role?: MaplineRole;
  fields?: MaplineFields;
}

export type MaplineFields = Readonly<Partial<Record<MaplineField, string | number>>>;
