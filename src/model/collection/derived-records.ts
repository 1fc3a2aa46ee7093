import { isSameTime, momentOrStart } from '../../base/dates';
import { ownValue } from '../../base/lookup';
import { PRODUCER_ITEM_LOCATOR } from '../../content/vocabulary/element-provenance';
import type { FactProperty } from '../../content/vocabulary/element-vocabulary';
import { storedDates } from '../board/stored-dates';
import type { ElementEntry } from '../edit/element-index';
import { isSettled } from '../element/marks';
import { priceOf } from '../element/price';
import type { ElementFact } from '../records/element-fact';
import { type ElementKey, type ElementRef, elementKey } from '../records/element-ref';
import { type ElementStandard, isRecordFact } from '../records/element-standard';
import { type FunctionalRecord, isRecognizedRecord } from '../records/functional-record';

type Known = Pick<ElementEntry, 'node' | 'record' | 'standard'>;
type Records = Readonly<Record<ElementKey, FunctionalRecord>>;

const recordAt = (records: Records, ref: ElementRef | undefined): FunctionalRecord | undefined =>
  ref && ownValue(records, elementKey(ref));

/**
 * Whether a derived record is still valid: its source has the same facts, or the person has confirmed or changed it.
 */
export function isDerivedRecordCurrent(entry: Known, records: Records): boolean {
  const { record } = entry;
  const { element } = record;
  if (!element) return true;
  const isOpen = isRecognizedRecord(record) && !isSettled(entry);
  const source = isOpen ? recordAt(records, element.sourceRef)?.element : undefined;
  if (!isListed(element, records) || (source && !isListed(source, records))) return false;
  if (!source || isChanged(element, entry)) return true;
  const { contentVersion, extractedText } = source;
  if (contentVersion && element.sourceVersion && contentVersion !== element.sourceVersion) return false;
  return extractedText === undefined || saysStill(source, element);
}

/** An output of a tool is valid while the tool lists its item. */
function isListed({ sourceLocator, relations = [] }: ElementStandard, records: Records): boolean {
  if (!sourceLocator?.startsWith(PRODUCER_ITEM_LOCATOR)) return true;
  const { target } = relations.find((part) => part.type === 'part-of' && part.origin === 'source' && part.target) ?? {};
  const items = recordAt(records, target)?.productLine?.items;
  return !target || !!items?.some(({ id }) => PRODUCER_ITEM_LOCATOR + id === sourceLocator);
}

const firstFact = ({ facts = [] }: ElementStandard, property: FactProperty): ElementFact | undefined =>
  facts.find((fact) => fact.property === property);

const amountOf = (standard: ElementStandard) => firstFact(standard, 'amount') ?? firstFact(standard, 'price');
const dateOf = (standard: ElementStandard) => firstFact(standard, 'eventAt') ?? firstFact(standard, 'dueAt');

/** Whether the person has changed a recognised value. */
function isChanged(element: ElementStandard, entry: Known): boolean {
  const differs = (fact: ElementFact | undefined, value: string | number | undefined) =>
    fact?.value !== value || (fact !== undefined && isRecordFact(fact));
  const { record, node } = entry;
  if (element.kind === 'transaction') {
    const { amount: sum, currency, direction, direction: kind = 'expense' } = record;
    const price = priceOf(entry) ?? { sum, currency, kind };
    return (
      price.kind !== kind ||
      differs(amountOf(element), price.sum) ||
      differs(firstFact(element, 'currency'), price.currency) ||
      (direction !== undefined && differs(firstFact(element, 'direction'), direction))
    );
  }
  const date = dateOf(element);
  if (element.kind !== 'event') return false;
  return (
    !isSameTime(date?.value as string | undefined, momentOrStart(storedDates(node))) || (!!date && isRecordFact(date))
  );
}

/** Whether the source still has the facts on which the record is based. */
function saysStill(source: ElementStandard, { kind }: ElementStandard): boolean {
  if (kind === 'transaction') return !!amountOf(source) && !!firstFact(source, 'currency');
  return kind !== 'event' || !!dateOf(source);
}
