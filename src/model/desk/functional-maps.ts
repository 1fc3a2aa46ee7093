import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { functionalCategoryDefinition } from '../../content/categories/category-definitions';
import { type FunctionalCategory, isFunctionalCategory } from '../../content/categories/functional-categories';
import { FUNCTIONAL_MAP_SOURCE } from '../../content/vocabulary/element-provenance';
import type { BoardDocument } from '../board/types';
import { createElement } from '../edit/create-element';
import { elementView } from '../edit/describe-element';
import { type Draft, onRoot, withResult } from '../edit/edit-root';
import { type Elements, elementsOf } from '../edit/element-index';
import { existingReferences } from '../edit/removing/existing-references';
import { updateRecord } from '../edit/update-record';
import { writeStandard } from '../edit/write-standard';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import type { ElementRelation } from '../records/element-relation';
import {
  FUNCTIONAL_MAP_LIMITS,
  type FunctionalMap,
  sameOptionalRef,
  validateFunctionalMap,
} from '../records/map/functional-map';

export interface ResolvedFunctionalMap {
  map: FunctionalMap;
  /** The elements that contain the map, outermost first. All except the first are maps themselves. */
  contexts: readonly ElementRef[];
}

export function resolveFunctionalMap(root: BoardDocument, ref: ElementRef): ResolvedFunctionalMap {
  return resolveMap(elementsOf(root), ref);
}

function resolveMap(elements: Elements, ref: ElementRef): ResolvedFunctionalMap {
  const map = mapAt(elements, ref);
  const contexts: ElementRef[] = [];
  for (let { context } = map; context; context = elements.record(context).functionalMap?.context) {
    if (contexts.length === FUNCTIONAL_MAP_LIMITS.depth) refuse('functional-map-cycle');
    if (!elements.find(context)) refuse('functional-map-context');
    contexts.unshift(context);
  }
  return { map, contexts };
}

function mapAt(elements: Elements, ref: ElementRef): FunctionalMap {
  return (elements.find(ref) && elements.record(ref).functionalMap) ?? refuse('functional-map-reference');
}

/** Replaces a map. Cycles and wrong members are refused when the project is validated. */
export function changeFunctionalMap(draft: Draft, ref: ElementRef, map: FunctionalMap): void {
  const before = mapAt(draft, ref);
  const changed = validateFunctionalMap(map);
  const known = [before.context, ...(before.members ?? []), ...(before.excluded ?? [])];
  const exists = existingReferences(draft, known, 'functional-map-reference');
  const context = exists(changed.context) ? changed.context : undefined;
  if (context && !sameOptionalRef(context, before.context)) {
    if (sameElementRef(context, ref) || draft.record(context).functionalMap?.detached) refuse('functional-map-context');
  }
  const members = changed.members?.filter(exists);
  const excluded = changed.excluded?.filter(exists);
  updateRecord(draft, ref, { functionalMap: patched(changed, { context, members, excluded }) });
}

export const setFunctionalMap = onRoot(changeFunctionalMap);

export interface FunctionalMapOptions {
  /** The title of a new map; defaults to the name of its category. */
  title?: string;
  context?: ElementRef;
  members?: readonly ElementRef[];
}

/** Finds or creates the map of a category in a context. */
export function openFunctionalMap(
  draft: Draft,
  profile: FunctionalCategory,
  { title, context, members = [] }: FunctionalMapOptions = {},
): ElementRef {
  if (!isFunctionalCategory(profile)) refuse('functional-map-profile');
  if (title !== undefined && (!title.trim() || title.trim().length > 120)) refuse('functional-map-title');
  if (context) checkContext(draft, context);
  const isWanted = (map: FunctionalMap | undefined) =>
    map?.profile === profile && sameOptionalRef(map.context, context);
  const known = draft.records.find(({ functionalMap }) => isWanted(functionalMap)).find((ref) => draft.find(ref));
  if (known) {
    const map = mapAt(draft, known);
    if (map.detached) changeFunctionalMap(draft, known, { ...map, detached: false });
  }
  const ref = known ?? createMap(draft, profile, title, context);
  for (const member of members) addMapMember(draft, ref, member);
  return ref;
}

export const ensureFunctionalMap = withResult(openFunctionalMap);

function checkContext(elements: Elements, context: ElementRef): void {
  if (!elements.find(context)) refuse('functional-map-reference');
  const map = elements.record(context).functionalMap;
  if (map?.detached) refuse('functional-map-context');
  if (map && resolveMap(elements, context).contexts.length === FUNCTIONAL_MAP_LIMITS.depth) {
    refuse('functional-map-depth');
  }
}

function createMap(draft: Draft, profile: FunctionalCategory, title?: string, context?: ElementRef): ElementRef {
  const maps = draft.records.find(({ functionalMap }) => functionalMap !== undefined);
  if (maps.length >= FUNCTIONAL_MAP_LIMITS.maps) refuse('functional-map-limit');
  const definition = functionalCategoryDefinition(profile);
  return createElement(draft, profile, {
    text: title ?? definition.title,
    kind: 'note',
    source: FUNCTIONAL_MAP_SOURCE,
    elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, motif: definition.motif, role: 'tool' },
    record: {
      element: {
        version: 1,
        kind: 'tool',
        visibility: 'personal',
        originSource: FUNCTIONAL_MAP_SOURCE,
        ...(context && { relations: [partOf(context)] }),
      },
      functionalMap: { version: 1, profile, ...(context && { context }) },
    },
  });
}

const partOf = (target: ElementRef): ElementRelation => ({ type: 'part-of', target, origin: 'user', confirmed: true });

/** Adds an element to a map. It becomes a part of the outermost context or, without one, of the map itself. */
export function addMapMember(draft: Draft, mapRef: ElementRef, ref: ElementRef): void {
  if (!draft.find(ref)) refuse('functional-map-reference');
  const map = mapAt(draft, mapRef);
  if (map.detached || sameElementRef(ref, mapRef) || draft.record(ref).functionalMap) refuse('functional-map-member');
  const others = (refs: readonly ElementRef[] = []) => refs.filter((other) => !sameElementRef(other, ref));
  const { members = [], excluded = [] } = map;
  const isMember = others(members).length < members.length && others(excluded).length === excluded.length;
  const extended = { members: [...others(members), ref], excluded: map.excluded && others(excluded) };
  changeFunctionalMap(draft, mapRef, isMember ? map : patched(map, extended));
  const [outermost] = resolveMap(draft, mapRef).contexts;
  const anchor = outermost && !draft.record(outermost).functionalMap ? outermost : mapRef;
  const { relations = [] } = elementView(draft, ref).standard;
  const isPart = relations.some(
    ({ type, target, confirmed }) => type === 'part-of' && confirmed && sameElementRef(target, anchor),
  );
  if (!isPart && !sameElementRef(anchor, ref)) writeStandard(draft, ref, { relations: [...relations, partOf(anchor)] });
}

export const addFunctionalMapMember = onRoot(addMapMember);
