import { changesFor } from '../../base/patched';
import { sameJson } from '../../base/reuse-if-equal';
import type { FunctionalCategory } from '../../content/categories/functional-categories';
import { PRODUCER_ITEM_LOCATOR } from '../../content/vocabulary/element-provenance';
import { classifyProducerItem } from '../catalogue/classify-item';
import type { Product } from '../catalogue/products';
import { assignCategory } from '../edit/assign-category';
import { createElement } from '../edit/create-element';
import { type Draft, onRoot } from '../edit/edit-root';
import { updateRecord } from '../edit/update-record';
import { writeStandard } from '../edit/write-standard';
import { editElement } from '../element/edit-element';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import type { ElementRelation } from '../records/element-relation';
import type { ElementStandard } from '../records/element-standard';
import type { ProductLine, ProductLineItem } from '../records/product-line';

/** Elements created from the items of a tool, by source locator. */
function indexProducerOutputs(draft: Draft, productRef: ElementRef): ReadonlyMap<string, ElementRef> {
  const locatorOf = (ref: ElementRef) => draft.record(ref).element?.sourceLocator ?? '';
  const outputs = draft.records.find(({ element }) => {
    const isOutput = element?.sourceLocator?.startsWith(PRODUCER_ITEM_LOCATOR);
    return !!isOutput && !!element?.relations?.some((part) => isPartOf(part, productRef));
  });
  return new Map(outputs.filter((ref) => draft.find(ref)).map((ref) => [locatorOf(ref), ref]));
}

const isPartOf = ({ type, target }: ElementRelation, ref: ElementRef): boolean =>
  type === 'part-of' && sameElementRef(target, ref);

/**
 * Creates elements for the items of a tool. `before` is the previous line: elements are updated where their items have
 * changed, except for fields that the person has edited.
 */
function applyItems(
  draft: Draft,
  productRef: ElementRef,
  product: Product,
  line: ProductLine,
  previousLine?: ProductLine,
): void {
  if (line.items.length === 0) return;
  const outputs = indexProducerOutputs(draft, productRef);
  const former = new Map(previousLine?.items.map((item) => [item.id, item]));
  for (const item of line.items) {
    if (item.sourceRef && !isThought(item) && draft.find(item.sourceRef)) {
      // The item refers to that element itself.
      fileOnce(draft, item.sourceRef, product.category);
      continue;
    }
    const output = outputs.get(PRODUCER_ITEM_LOCATOR + item.id);
    const before = former.get(item.id);
    if (output && (!before || sameJson(before, item))) continue;
    if (output && before) followItem(draft, output, product, before, item);
    const ref = output ?? createOutput(draft, productRef, product, item);
    for (const category of classifyProducerItem(item, product).categories) fileOnce(draft, ref, category);
  }
}

export const applyProducerItems = onRoot(applyItems);

/** Whether an item is a note about an element instead of an element. */
const isThought = ({ id }: ProductLineItem): boolean => id.startsWith('note:');

/** Elements that are filed in a category already may be hidden there on purpose. */
function fileOnce(draft: Draft, ref: ElementRef, category: FunctionalCategory): void {
  if (!draft.assignments.get(ref)?.includes(category)) assignCategory(draft, ref, category);
}

/** The element standard for an item. */
function standardOf(product: Product, item: ProductLineItem) {
  const { kind, contentType, facts } = classifyProducerItem(item, product);
  return {
    kind,
    contentType,
    facts,
    sourceURI: item.url ?? `korvo:producer:${product.slug}/${item.id}`,
    originSource: item.source,
    extractedText: item.body,
  } satisfies Partial<ElementStandard>;
}

function createOutput(draft: Draft, productRef: ElementRef, product: Product, item: ProductLineItem): ElementRef {
  const { id, title, body, url, sourceRef } = item;
  const stated = { origin: 'source', confirmed: true } as const;
  const relations: ElementRelation[] = [{ type: 'part-of', target: productRef, ...stated }];
  if (sourceRef && draft.find(sourceRef)) relations.push({ type: 'derived-from', target: sourceRef, ...stated });
  const element: ElementStandard = {
    version: 1,
    visibility: 'personal',
    ...standardOf(product, item),
    sourceLocator: PRODUCER_ITEM_LOCATOR + id,
    relations,
  };
  const { fields } = classifyProducerItem(item, product);
  return createElement(draft, product.category, { text: title, body, url, record: { ...fields, element } });
}

const STANDARD_FIELDS = ['body', 'url', 'source', 'value', 'unit'] as const satisfies (keyof ProductLineItem)[];

function followItem(
  draft: Draft,
  ref: ElementRef,
  product: Product,
  before: ProductLineItem,
  item: ProductLineItem,
): void {
  const { text, body, url, locked } = draft.find(ref)!.node;
  if (locked) return;
  editElement(draft, ref, changesFor({ text, body, url }, textsOf(before), textsOf(item)));
  const [former, next] = [before, item].map((version) => classifyProducerItem(version, product).fields);
  updateRecord(draft, ref, changesFor(draft.record(ref), former!, next!));
  if (STANDARD_FIELDS.every((field) => before[field] === item[field])) return;
  const { facts, ...standard } = standardOf(product, item);
  const own = draft.record(ref).element?.facts?.filter(({ origin }) => origin === 'user') ?? [];
  const others = facts.filter(({ property }) => !own.some((fact) => fact.property === property));
  writeStandard(draft, ref, { ...standard, facts: [...own, ...others] });
}

const textsOf = ({ title, body, url = '' }: ProductLineItem) => ({ text: title, body, url });
