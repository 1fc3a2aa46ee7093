import { checkFields, isBoolean, listOf, oneOf, optional, required, text } from '../../base/checks';
import { isPlainObject } from '../../base/json';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { remembered } from '../../base/remembered';
import { type ElementRef, isElementRef, type RefMapping } from './element-ref';
import { mapRefs } from './map-references';
import { type PairedCategories, remapPairedCategories, validatePairedCategories } from './paired-categories';

/** A workspace that was cleared for a fresh start, and what brings the former one back. */
export interface CleanStart {
  version: 1;
  /** A clean start counts as active unless this is false. */
  active?: boolean;
  /** The category that holds the library. */
  bibCategoryId: string;
  hiddenRefs: readonly ElementRef[];
  previousCategories: PairedCategories;
}

const RULES = [
  required('version', oneOf([1]), 'clean-start'),
  optional('active', isBoolean, 'clean-start'),
  required('bibCategoryId', text(150, 1), 'clean-start'),
  required('hiddenRefs', listOf(isElementRef, 200_000), 'clean-start'),
];

export const validateCleanStart = remembered((value): CleanStart => {
  if (!isPlainObject(value)) return refuse('clean-start');
  checkFields(value, RULES);
  const { active, bibCategoryId, hiddenRefs, previousCategories } = value as unknown as CleanStart;
  return {
    version: 1,
    ...(active !== undefined && { active }),
    bibCategoryId,
    hiddenRefs: hiddenRefs.map(({ boardId, nodeId }) => ({ boardId, nodeId })),
    previousCategories: validatePairedCategories(previousCategories),
  };
});

/** The walk over the references. Categories get other ids only where boards are copied. */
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
