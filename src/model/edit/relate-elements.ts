import { refuse } from '../../base/refuse';
import { ACYCLIC_RELATION_TYPES, type RelationType } from '../../content/vocabulary/element-vocabulary';
import { type ElementKey, type ElementRef, elementKey, sameElementRef } from '../records/element-ref';
import type { ElementRelation } from '../records/element-relation';
import { elementView } from './describe-element';
import { type Draft, onRoot } from './edit-root';
import type { Elements } from './element-index';
import { writeStandard } from './write-standard';

/** Adds a confirmed relation between two elements. It replaces an unconfirmed one. */
export function relateElements(draft: Draft, ref: ElementRef, type: RelationType, target: ElementRef): void {
  const { relations = [] } = elementView(draft, ref).standard;
  if (!draft.find(target)) refuse('mapline-reference');
  if (sameElementRef(target, ref)) refuse('mapline-relation-self');
  const isAcyclic = (ACYCLIC_RELATION_TYPES as readonly RelationType[]).includes(type);
  if (isAcyclic && leadsTo(draft, target, type, ref)) refuse('mapline-relation-cycle');
  const isSame = (relation: ElementRelation) => relation.type === type && sameElementRef(relation.target, target);
  if (relations.some((relation) => isSame(relation) && relation.origin === 'user' && relation.confirmed)) return;
  const stated: ElementRelation = { type, target, origin: 'user', confirmed: true };
  writeStandard(draft, ref, { relations: [...relations.filter((relation) => !isSame(relation)), stated] });
}

export const addMaplineRelation = onRoot(relateElements);

/** Whether relations of the type lead from one element to another, directly or indirectly. */
function leadsTo(elements: Elements, from: ElementRef, type: RelationType, to: ElementRef): boolean {
  const wanted = elementKey(to);
  const seen = new Set<ElementKey>();
  const open = [from];
  for (let ref = open.pop(); ref; ref = open.pop()) {
    const key = elementKey(ref);
    if (key === wanted) return true;
    if (seen.has(key)) continue;
    seen.add(key);
    for (const relation of elements.record(ref).element?.relations ?? []) {
      if (relation.type === type && relation.target) open.push(relation.target);
    }
  }
  return false;
}
