import { isSameTime, momentOrStart, timeOf, utcText } from '../../base/dates';
import type { Locale } from '../../base/languages';
import { changesFor, patched } from '../../base/patched';
import { CONTENT_RECOGNITION_SOURCE } from '../../content/vocabulary/element-provenance';
import type { FactProperty } from '../../content/vocabulary/element-vocabulary';
import { storedDates } from '../board/stored-dates';
import { storedTexts } from '../board/stored-texts';
import type { BoardDocument } from '../board/types';
import { type DerivedSpec, deriveElement } from '../edit/create-element';
import { type ElementView, elementView } from '../edit/describe-element';
import { type Draft, editRoot } from '../edit/edit-root';
import { updateRecord } from '../edit/update-record';
import { editElement } from '../element/edit-element';
import { isSettled } from '../element/marks';
import { changeStandardRecord } from '../element/standard-record';
import { isPaperType } from '../files/file-category';
import { cleanFileText } from '../files/recognition/clean-text';
import { pickRecognizedFacts } from '../files/recognition/picked-facts';
import { isSumFromFile, sumFromFile } from '../files/recognition/sum-from-file';
import type { ElementFact } from '../records/element-fact';
import { type ElementRef, elementKey, sameElementRef } from '../records/element-ref';
import { type ElementStandard, elementAddress, isRecordFact } from '../records/element-standard';
import type { FunctionalRecord } from '../records/functional-record';
import { entryOfImportId } from '../records/import-id';
import { EMPTY_STANDARD_RECORD, type FinanceFacet } from '../records/standard-record';

/** Kinds of derived records; each is filed under the category with the same name. */
export type DerivedKind = 'finance' | 'time';

const PROPERTIES: Readonly<Record<DerivedKind, readonly FactProperty[]>> = {
  finance: ['amount', 'price', 'currency', 'quantity', 'issuedAt', 'product', 'direction'],
  time: ['dueAt', 'eventAt', 'location', 'title'],
};

/**
 * Creates or updates the payment or event that was recognised in an element. Fields that the person has confirmed or
 * changed are kept. Returns nothing if none was recognised.
 */
export function deriveRecord(
  draft: Draft,
  source: ElementRef,
  kind: DerivedKind,
  locale: Locale = 'de',
): ElementRef | undefined {
  const view = elementView(draft, source);
  const spec = kind === 'finance' ? paymentIn(view, locale) : eventIn(view);
  const known = findDerived(draft, source, kind) ?? findLeft(draft, spec);
  if (!spec?.text) return known;
  if (!known) {
    const ref = deriveElement(draft, source, kind, spec);
    if (kind === 'finance') changeStandardRecord(draft, ref, { finance: { ...noted(spec.record), paid: false } });
    return ref;
  }
  const { node } = draft.find(known)!;
  const standard = draft.standardRecords.get(known) ?? EMPTY_STANDARD_RECORD;
  if (!node.locked && !isSettled({ node, record: draft.record(known), standard })) refresh(draft, known, spec);
  return known;
}

/** What was read of a sum, as the finances list it. */
const noted = ({ amount, currency, direction = 'expense' }: FunctionalRecord): FinanceFacet => ({
  amount,
  currency,
  direction,
});

export function deriveRecognizedRecord(
  root: BoardDocument,
  source: ElementRef,
  kind: DerivedKind,
): { root: BoardDocument; ref: ElementRef } | undefined {
  const { root: edited, value: ref } = editRoot(root, (draft) => deriveRecord(draft, source, kind));
  return ref && { root: edited, ref };
}

const IMPORT_ID = 'recognized:';

function findDerived(draft: Draft, source: ElementRef, kind: DerivedKind): ElementRef | undefined {
  return draft.records.find(
    ({ element }) =>
      element?.originSource === CONTENT_RECOGNITION_SOURCE &&
      !!element.importId?.startsWith(`${IMPORT_ID}${kind}:`) &&
      sameElementRef(element.sourceRef, source),
  )[0];
}

/** A payment outlives its file. When the same file is added again, it's still known, and still paid. */
function findLeft(draft: Draft, { record }: Partial<RecognizedSpec> = {}): ElementRef | undefined {
  const { contentType, sourceVersion, importId, sourceRef, relations } = record?.element ?? {};
  if (!sourceVersion) return undefined;
  const left = draft.records.find(
    ({ element }) =>
      element?.originSource === CONTENT_RECOGNITION_SOURCE &&
      !element.sourceRef &&
      element.contentType === contentType &&
      element.sourceVersion === sourceVersion,
  )[0];
  if (left) updateRecord(draft, left, { element: { ...draft.record(left).element!, importId, sourceRef, relations } });
  return left;
}

interface RecognizedSpec extends DerivedSpec {
  record: Omit<FunctionalRecord, 'element'> & { element: ElementStandard };
}

const isFromCatalogue = ({ standard }: ElementView): boolean => entryOfImportId(standard.importId) !== undefined;

function paymentIn(view: ElementView, locale: Locale): RecognizedSpec | undefined {
  if (!isPaperType(view.contentType)) return undefined;
  // For catalogue entries only the person can decide on the direction of a payment.
  const facts = factsOf(view, 'finance').filter(
    ({ property, origin, confirmed }) =>
      property !== 'direction' || !isFromCatalogue(view) || (origin === 'user' && confirmed),
  );
  const pick = pickRecognizedFacts(facts, 'finance');
  if (!pick) return undefined;
  const element = recognizedStandard(view, 'finance', facts);
  return {
    text: titleOf(view),
    ...(view.asset && { body: sumFromFile(pick, locale) }),
    record: { ...pick, paid: false, mapline: { role: 'transaction' }, element },
  };
}

function eventIn(view: ElementView): RecognizedSpec | undefined {
  const facts = factsOf(view, 'time');
  const pick = pickRecognizedFacts(facts, 'time');
  if (!pick) return undefined;
  const textOf = (property: FactProperty) => facts.find((fact) => fact.property === property)?.value as string;
  const place = textOf('location');
  return {
    text: cleanFileText(textOf('title'), 120) || titleOf(view),
    ...(pick.date.includes('T') ? { moment: utcText(timeOf(pick.date)) } : { start: pick.date }),
    record: {
      uncertain: pick.uncertain || isFromCatalogue(view),
      ...(place && { place: cleanFileText(place, 500) }),
      mapline: { role: 'event' },
      element: recognizedStandard(view, 'time', facts),
    },
  };
}

const titleOf = ({ node, asset }: ElementView): string =>
  cleanFileText(node.text, 120) || cleanFileText(asset?.name, 120);

/** Facts copied from the functional record of the source count like others, since that isn't this record. */
const factsOf = ({ ref, standard }: ElementView, kind: DerivedKind): ElementFact[] =>
  (standard.facts ?? [])
    .filter(({ property }) => PROPERTIES[kind].includes(property))
    .map((fact) => (isRecordFact(fact) ? { ...fact, source: elementAddress(ref) } : fact));

function recognizedStandard(
  { ref, standard }: ElementView,
  kind: DerivedKind,
  facts: readonly ElementFact[],
): ElementStandard {
  const type = kind === 'finance' ? 'transaction' : 'event';
  const { contentVersion } = standard;
  return {
    version: 1,
    kind: type,
    contentType: type,
    visibility: 'personal',
    importId: `${IMPORT_ID}${kind}:${elementKey(ref)}`,
    originSource: CONTENT_RECOGNITION_SOURCE,
    ...(contentVersion && { sourceVersion: contentVersion }),
    facts,
    relations: [
      { type: 'derived-from', target: ref, origin: 'source', confirmed: true, source: CONTENT_RECOGNITION_SOURCE },
    ],
    sourceRef: ref,
  };
}

/** The facts from which each value of a record is taken. */
const FACTS_OF_VALUES = {
  amount: ['amount', 'price'],
  currency: ['currency'],
  direction: ['direction'],
  place: ['location'],
} as const satisfies Partial<Record<keyof FunctionalRecord, readonly FactProperty[]>>;

/** Updates values that still equal the recognised ones; those that the person has changed are kept. */
function refresh(draft: Draft, ref: ElementRef, spec: RecognizedSpec) {
  const {
    body,
    moment,
    start,
    record: { element, ...recognized },
  } = spec;
  const { node, standard } = elementView(draft, ref);
  const { facts = [], relations } = standard;
  const firstOf = (properties: readonly FactProperty[]) =>
    properties.map((name) => facts.find(({ property }) => property === name)).find(Boolean);

  const date = firstOf(['eventAt', 'dueAt']);
  const shown = momentOrStart(storedDates(node));
  const isChosen = (date && isRecordFact(date)) || !isSameTime(date?.value as string | undefined, shown);
  const found = moment ?? start;
  if (found && !isChosen && !isSameTime(found, shown)) {
    editElement(draft, ref, { moment: moment ?? '', start: start ?? '' });
  }

  const isOwnText = node.body && !isSumFromFile(storedTexts(node).body);
  if (body && !isOwnText) editElement(draft, ref, { body });

  const record = draft.record(ref);
  const renewed: Partial<FunctionalRecord> = {};
  for (const field of Object.keys(FACTS_OF_VALUES) as (keyof typeof FACTS_OF_VALUES)[]) {
    const fact = firstOf(FACTS_OF_VALUES[field]);
    if ((fact && isRecordFact(fact)) || fact?.value !== record[field]) continue;
    if (recognized[field] !== undefined) Object.assign(renewed, { [field]: recognized[field] });
  }
  const chosen = facts.filter(isRecordFact);
  const others = element.facts?.filter((fact) => !chosen.some(({ property }) => property === fact.property)) ?? [];
  updateRecord(draft, ref, {
    ...renewed,
    element: patched(record.element ?? element, {
      sourceVersion: element.sourceVersion,
      facts: [...others, ...chosen],
      relations: relations?.length ? relations : element.relations,
    }),
  });
  const { finance } = draft.standardRecords.get(ref) ?? {};
  if (finance) {
    const changes = changesFor(finance, noted(record), noted(draft.record(ref)));
    changeStandardRecord(draft, ref, { finance: { ...finance, ...changes } });
  }
}
