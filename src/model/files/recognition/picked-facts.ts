import type { FactProperty } from '../../../content/vocabulary/element-vocabulary';
import type { ElementFact } from '../../records/element-fact';
import { uniqueValue } from './findings';

export interface FinancePick {
  amount: number;
  currency: string;
  direction?: 'income' | 'expense';
  /** Some of the values aren't confirmed. */
  uncertain: boolean;
}

interface TimePick {
  date: string;
  uncertain: boolean;
}

/** The amount or date in an element's facts, if they agree. */
export function pickRecognizedFacts(facts: readonly ElementFact[], kind: 'finance'): FinancePick | undefined;
export function pickRecognizedFacts(facts: readonly ElementFact[], kind: 'time'): TimePick | undefined;
export function pickRecognizedFacts(facts: readonly ElementFact[], kind: 'finance' | 'time') {
  return kind === 'finance' ? pickMoney(facts) : pickDate(facts);
}

function pickMoney(facts: readonly ElementFact[]): FinancePick | undefined {
  const amount = pick(facts, 'amount') ?? pick(facts, 'price');
  const currency = pick(facts, 'currency');
  const direction = pick(facts, 'direction');
  if (typeof amount?.value !== 'number' || typeof currency?.value !== 'string') return undefined;
  if (amount.unit && amount.unit !== currency.value) return undefined;
  const way = direction?.value;
  return {
    amount: amount.value,
    currency: currency.value,
    ...((way === 'income' || way === 'expense') && { direction: way }),
    uncertain: ![amount, currency, direction].every((fact) => fact?.confirmed),
  };
}

function pickDate(facts: readonly ElementFact[]): TimePick | undefined {
  const fact = pick(facts, 'eventAt') ?? pick(facts, 'dueAt');
  return typeof fact?.value === 'string' ? { date: fact.value, uncertain: !fact.confirmed } : undefined;
}

const isSettled = ({ origin, confirmed }: ElementFact): boolean => origin === 'user' && confirmed;

/** Facts confirmed by the person take precedence. */
function pick(facts: readonly ElementFact[], property: FactProperty): ElementFact | undefined {
  const stated = facts.filter((fact) => fact.property === property);
  const settled = stated.filter(isSettled);
  return uniqueValue(settled.length > 0 ? settled : stated, ({ value }) => String(value));
}
