import type { Changes } from '../hand';
import { CHANGES_BY_ITSELF } from './by-itself';
import { CANVAS_CHANGES } from './canvas';
import { COLLECTION_CHANGES } from './collection';
import { CREATIONS } from './creations';
import { ELEMENT_CHANGES } from './elements';
import { PLACE_CHANGES } from './places';

export const SUBJECTS = [
  CREATIONS,
  CANVAS_CHANGES,
  ELEMENT_CHANGES,
  COLLECTION_CHANGES,
  PLACE_CHANGES,
  CHANGES_BY_ITSELF,
];

export type ChangeName =
  | keyof typeof CREATIONS
  | keyof typeof CANVAS_CHANGES
  | keyof typeof ELEMENT_CHANGES
  | keyof typeof COLLECTION_CHANGES
  | keyof typeof PLACE_CHANGES
  | keyof typeof CHANGES_BY_ITSELF;

/** All operations of the model that change a project, by name. */
export const CHANGES: Changes = Object.assign({}, ...SUBJECTS);
