import { isUtcInstant, timeOf } from '../../base/dates';
import { isPlainObject } from '../../base/json';
import { colonIn, type Locale, textForLocale } from '../../base/languages';
import { momentFormat } from '../../base/moment-format';
import { numberFormat } from '../../base/numbers/number-format';
import type { PlainRecord, PlainValue } from '../../model/graph/operation';
import { portText } from './port-texts';
import { FUNCTION_TILE_TEXTS as TEXTS } from './texts';

/** The output of a block as a readable text. */
export function formatOperationValue(value: PlainValue | undefined, locale: Locale): string {
  const lines = valueLines(value, locale);
  const isSimulation = isList(value) && value.every((entry) => isPlainObject(entry) && typeof entry.step === 'number');
  // The last step is what a simulation leads to.
  return isSimulation ? (lines.at(-1) ?? '') : lines.join(' · ');
}

/** All that a run has given: its result, and a line for each further output that says more. */
export function resultLines({ out, ...others }: PlainRecord, locale: Locale): string[] {
  const isSaid = (name: string, value: PlainValue) =>
    value === '' || name === 'passed' || (isPlainObject(out) && name in out);
  const further = Object.entries(others).filter(([name, value]) => !isSaid(name, value));
  if (further.length === 0) return valueLines(out, locale);
  return [['out', out ?? null] as const, ...further].map(([name, value]) => {
    const text = portText(name);
    return (text ? textForLocale(text, locale) : name) + colonIn(locale) + portValue(name, value, locale);
  });
}

function portValue(name: string, value: PlainValue, locale: Locale): string {
  if (typeof value === 'number' && name === 'percent') {
    return numberFormat(locale, { style: 'percent', maximumFractionDigits: 4 })(value / 100);
  }
  if (typeof value === 'number' && name === 'intervalMs') {
    const [unit, length] = TIME_UNITS.find(([, ms]) => value % ms === 0) ?? TIME_UNITS.at(-1)!;
    return numberFormat(locale, { style: 'unit', unit, unitDisplay: 'long' })(value / length);
  }
  return formatOperationValue(value, locale);
}

const TIME_UNITS = [
  ['week', 604_800_000],
  ['day', 86_400_000],
  ['hour', 3_600_000],
  ['minute', 60_000],
] as const;

/** A value in full, with a line for each entry of a list. */
function valueLines(value: PlainValue | undefined, locale: Locale): string[] {
  const words = (text: keyof typeof TEXTS) => textForLocale(TEXTS[text], locale);
  const named = (name: string, entry: PlainValue) => name + colonIn(locale) + formatOperationValue(entry, locale);
  if (value === undefined) return [];
  if (value === null) return ['–'];
  if (typeof value === 'number') return [numberFormat(locale, { maximumFractionDigits: 6 })(value)];
  if (typeof value === 'boolean') return [words(value ? 'yes' : 'no')];
  // Moments are stored in UTC, which would read as the wrong hour.
  if (isUtcInstant(value)) return [momentFormat(locale).format(timeOf(value))];
  if (typeof value === 'string') return [value];
  if (isList(value)) return value.map((entry) => formatOperationValue(entry, locale));

  const { step, label, text, at, yes, no } = value;
  if (typeof step === 'number') return [named(`${words('step')} ${step}`, value.value ?? null)];
  if (yes !== undefined && no !== undefined) return [no === null ? named(words('yes'), yes) : named(words('no'), no)];
  if (typeof at === 'string') return [named(formatOperationValue(at, locale), value.value ?? null)];
  if (typeof label !== 'string') return Object.entries(value).map(([name, entry]) => named(name, entry));
  // An element says its name itself.
  const content = isContent(value.value) ? value.value.text : (value.value ?? text);
  return [content === undefined || content === '' ? label : named(label, content)];
}

const isList = (value: PlainValue | undefined): value is readonly PlainValue[] => Array.isArray(value);

const isContent = (value: PlainValue | undefined): value is PlainRecord => isPlainObject(value) && 'label' in value;
