import {
  anything,
  isBoolean,
  listOf,
  oneOf,
  optional,
  type RulesFor,
  recordValidator,
  required,
  text,
} from '../../base/checks';
import { patched } from '../../base/patched';
import { type ElementRef, isElementRef, type RefMapping } from './element-ref';
import { mapRefs } from './map/map-references';
import { type PairedCategories, remapPairedCategories, validatePairedCategories } from './map/paired-categories';

/** The settings of a cleared workspace, and the data to restore the former one. */
export interface CleanStart {
  version: 1;
  /** A clean start counts as active unless this is false. */
  active?: boolean;
  /** The category that holds the library. */
  bibCategoryId: string;
  hiddenRefs: readonly ElementRef[];
  previousCategories: PairedCategories;
}

const plainRefs = (refs: readonly ElementRef[]) => refs.map(({ boardId, nodeId }) => ({ boardId, nodeId }));

const RULES: RulesFor<CleanStart> = {
  version: required(oneOf([1]), 'clean-start'),
  active: optional(isBoolean, 'clean-start'),
  bibCategoryId: required(text(150, 1), 'clean-start'),
  hiddenRefs: required(listOf(isElementRef, 200_000), 'clean-start', plainRefs),
  previousCategories: required(anything, '', validatePairedCategories),
};

export const validateCleanStart = recordValidator(RULES, 'clean-start');

/** Categories keep their ids, unless boards are copied. */
export function remapCleanStart(
  state: CleanStart,
  at: RefMapping,
  mapCategoryId: (id: string) => string = (id) => id,
): CleanStart {
  return patched(state, {
    bibCategoryId: mapCategoryId(state.bibCategoryId),
    hiddenRefs: mapRefs(state.hiddenRefs, at),
    previousCategories: remapPairedCategories(state.previousCategories, mapCategoryId),
  });
}
