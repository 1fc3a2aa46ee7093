import type { Locale } from '../../base/languages';
import type { FunctionalCategory } from '../../content/categories/functional-categories';
import { CONTENT_RECOGNITION_SOURCE, FILE_ROUTING_SOURCE } from '../../content/vocabulary/element-provenance';
import type { ElementKind } from '../../content/vocabulary/element-vocabulary';
import type { BoardDocument } from '../board/types';
import { assignCategory } from '../edit/assign-category';
import { type ElementView, elementView } from '../edit/describe-element';
import { type Draft, editRoot } from '../edit/edit-root';
import { writeStandard } from '../edit/write-standard';
import { joinBill } from '../element/standard-record';
import { CATEGORY_CONCEPT, type CategoryRouting, categoriesOfContent, routeFile } from '../files/file-category';
import type { ElementRef } from '../records/element-ref';
import { MOST_RELATIONS } from '../records/element-standard';
import { type DerivedKind, deriveRecord } from './derive-record';

export interface Routed {
  detected: CategoryRouting;
  /** The recognised payment and event. */
  workRefs: readonly ElementRef[];
}

/** Files an element by its content, and creates the payment and event that were recognised in it unless they exist. */
export function routeInto(draft: Draft, ref: ElementRef, locale?: Locale, isKnownContent = false): Routed {
  const view = elementView(draft, ref);
  const detected = routingOf(view);
  const { relations = [], sourceRef, originSource } = view.standard;

  // A category that was assigned automatically before and is missing now was removed by the person.
  const isProposed = (category: FunctionalCategory) =>
    relations.some(
      ({ conceptId, source }) => conceptId === CATEGORY_CONCEPT + category && source === FILE_ROUTING_SOURCE,
    );
  for (const category of detected.categories) if (!isProposed(category)) assignCategory(draft, ref, category);

  const known = new Set(relations.filter(({ type }) => type === 'topic').map(({ conceptId }) => conceptId));
  const proposals = detected.categories
    .map((category) => CATEGORY_CONCEPT + category)
    .filter((conceptId) => !known.has(conceptId))
    .slice(0, Math.max(0, MOST_RELATIONS - relations.length))
    .map((conceptId) => ({
      type: 'topic' as const,
      conceptId,
      origin: 'inferred' as const,
      confirmed: false,
      source: FILE_ROUTING_SOURCE,
    }));
  if (proposals.length > 0) writeStandard(draft, ref, { relations: [...relations, ...proposals] });

  if (isKnownContent || sourceRef || originSource === CONTENT_RECOGNITION_SOURCE) return { detected, workRefs: [] };
  const kinds: DerivedKind[] = [];
  if (view.kind !== 'transaction') kinds.push('finance');
  if (view.kind !== 'event') kinds.push('time');
  const workRefs = kinds.flatMap((kind) => deriveRecord(draft, ref, kind, locale) ?? []);
  joinBill(draft, ref);
  return { detected, workRefs };
}

export function routeElement(root: BoardDocument, ref: ElementRef): Routed & { root: BoardDocument } {
  const { root: routed, value } = editRoot(root, (draft) => routeInto(draft, ref));
  return { root: routed, ...value };
}

const CATEGORY_OF_KIND: Readonly<Partial<Record<ElementKind, FunctionalCategory>>> = {
  document: 'bib',
  image: 'images',
  audio: 'music',
  video: 'movies',
  link: 'websites',
  event: 'time',
  transaction: 'finance',
  tool: 'apps',
};

function routingOf({ asset, node, kind, standard }: ElementView): CategoryRouting {
  if (asset) return routeFile(asset, { ...standard, title: node.text });
  const topics = categoriesOfContent(standard);
  const byKind = CATEGORY_OF_KIND[kind] ?? 'notes';
  return { primary: topics[0] ?? byKind, categories: [...new Set([...topics, byKind])], topics };
}
