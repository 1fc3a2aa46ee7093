/*
 * Keeps one material's path through repair and reuse as typed text, checks it and turns it into a
 * map. Amounts stay text in the case and become numbers only while a balance is worked out, so
 * half-typed input can be held and stored. Building the map reads the case by the same rules as
 * stored input, then tests the balance if it is wanted, and then lays out the steps in their fixed
 * order. That one list of steps shapes the type, the map's entries and the links between them.
 */
import { oneOf, type RulesFor, readIfValid, required, text } from '../../base/checks';
import { exactSum, nonNegativeNumber, parseDecimal } from '../../base/numbers/decimal';
import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import type { ToolResult } from '../../model/tool-records/tool-result';

export const DATA_TYPES = ['example', 'measurement', 'estimate'] as const;
export type DataType = (typeof DATA_TYPES)[number];

/** What a material did, what happened to it, and how it goes on, in order. */
export const MATERIAL_PROCESS_STEPS = [
  'currentFunction',
  'lostUse',
  'material',
  'condition',
  'separation',
  'reconnection',
  'repair',
  'newFunction',
  'effort',
] as const;
type MaterialStep = (typeof MATERIAL_PROCESS_STEPS)[number];

/** What can become of an amount. */
export const MATERIAL_PARTS = ['reuse', 'recovery', 'waste'] as const;
type Part = (typeof MATERIAL_PARTS)[number];

/** One material on its way through repair and reuse. Amounts are texts as typed. */
export type MaterialCase = Readonly<
  Record<'name' | MaterialStep | 'source' | 'amount' | Part | 'unit', string> & { dataType: DataType }
>;

/**
 * A function, so each caller gets an object of its own. The amounts leave a part open on purpose
 * of the balance: 10 - (6 + 2 + 1) = 1 kg.
 */
export const DEFAULT_MATERIAL_CASE = (): MaterialCase => ({
  name: 'Materialverwendung',
  currentFunction: 'Teile zusammenhalten',
  lostUse: 'Verbindung ist beschädigt',
  material: 'Kunststoffverbinder',
  condition: 'Material und Belastung vor der Wiederverwendung prüfen',
  separation: 'Beschädigte Verbindung lösen und Teile getrennt prüfen',
  reconnection: 'Geeignete wieder nutzbare Teile neu verbinden',
  repair: 'Defektes Verbindungsteil gezielt ersetzen',
  newFunction: 'Die vorhandenen Teile länger nutzen',
  effort: 'Arbeitszeit, Material und Energie dokumentieren',
  source: 'Frei gewähltes Arbeitsbeispiel',
  amount: '10',
  reuse: '6',
  recovery: '2',
  waste: '1',
  unit: 'kg',
  dataType: 'example',
});

/** The characters that a field holds. */
export const CASE_LIMITS = { name: 120, number: 32, scope: 300, area: 1500 } as const;

/** A number isn't blank, not even 0. */
export const isBlankText = (value: unknown): boolean => typeof value === 'string' && !value.trim();

const REFUSED = 'material-case';
/**
 * Checks the text alone, not whether it is a number: 'abc' as an amount can be read from storage
 * and is turned down later by materialBalance.
 */
const short = required(text(CASE_LIMITS.number), REFUSED);
const long = required(text(CASE_LIMITS.area), REFUSED);

const MATERIAL_RULES: RulesFor<MaterialCase> = {
  name: required(text(CASE_LIMITS.name), REFUSED),
  currentFunction: long,
  lostUse: long,
  material: long,
  condition: long,
  separation: long,
  reconnection: long,
  repair: long,
  newFunction: long,
  effort: long,
  source: long,
  amount: short,
  reuse: short,
  recovery: short,
  waste: short,
  unit: short,
  dataType: required(oneOf(DATA_TYPES), REFUSED),
};

/** Reads a stored case; nothing if any part is invalid. */
export const validateMaterialCase = (value: unknown): MaterialCase | undefined => readIfValid(value, MATERIAL_RULES);

/**
 * A failed balance carries the first fault and no figures, so callers have to test ok before they
 * read any.
 */
export type MaterialBalanceResult =
  | { ok: false; error: 'amount' | 'unit' | 'number' | 'negative' | 'conservation' }
  | ({ ok: true; amount: number } & Partial<Record<Part, number>> & {
        known: number;
        unassigned: number;
        /** The parts that weren't given. */
        missing: readonly Part[];
        unit: string;
      });

/** Sets the amount of a material against what became of it. Parts that are left blank count as unknown, not as 0. */
export function materialBalance(material: MaterialCase): MaterialBalanceResult {
  // The checks stop at the first fault: a bad amount hides a blank unit, and a blank unit hides a
  // bad part.
  const amount = nonNegativeNumber(material.amount);
  if (amount === undefined) return { ok: false, error: 'amount' };
  const unit = cutText(material.unit.trim(), CASE_LIMITS.number);
  if (!unit) return { ok: false, error: 'unit' };
  const given: Partial<Record<Part, number>> = {};
  for (const part of MATERIAL_PARTS) {
    if (isBlankText(material[part])) continue;
    // Parsed with its sign, so that '-1' can be told from 'abc': the one is 'negative', the other
    // 'number'.
    const value = parseDecimal(material[part]);
    if (value === undefined) return { ok: false, error: 'number' };
    if (value < 0) return { ok: false, error: 'negative' };
    given[part] = value;
  }
  // Plain addition makes 0.1 + 0.2 slightly more than 0.3, so a complete balance of 0,3 would fail
  // the next check.
  const known = exactSum(...Object.values(given));
  if (known > amount) return { ok: false, error: 'conservation' };
  // Compared with undefined, because a part given as 0 is known and doesn't belong in this list.
  const missing = MATERIAL_PARTS.filter((part) => given[part] === undefined);
  // Blank parts have no key in the result. The rest can't fall below 0, since a larger sum has
  // already returned 'conservation'.
  return { ok: true, amount, ...given, known, unassigned: exactSum(amount, -known), missing, unit };
}

/** The words with which a case becomes an element, in the person's language. */
export interface MaterialResultTexts extends Readonly<Record<'name' | MaterialStep | 'source', string>> {
  /** The kind of data. */
  type: string;
  process: string;
  balance: string;
  balanceBody: string;
}

export function materialToolResult(typed: MaterialCase, useBalance: boolean, texts: MaterialResultTexts): ToolResult {
  const material = validateMaterialCase(typed);
  // A blank name is valid as stored text, so it passes the rules and has to be caught here, as
  // does a blank current function.
  if (!material?.name.trim() || !material.currentFunction.trim()) return refuse('material-case');
  if (useBalance && !materialBalance(material).ok) refuse('material-balance');
  const line = (step: MaterialStep) => `${texts[step]}: ${material[step]}`;
  // Nine steps, the balance and the source make 11 entries. In the relations, slice(1) moves the
  // list on by one, so index points at the step before `to`: index 0 links currentFunction to
  // lostUse, and 8 links result.
  return {
    title: material.name.trim(),
    body: [texts.type, line('currentFunction'), line('newFunction')].join('\n\n'),
    category: 'projects',
    kind: 'map',
    source: 'korvo:material:process',
    tags: 'Nachhaltigkeit, Material',
    children: [
      ...MATERIAL_PROCESS_STEPS.map((step) => ({ key: step, title: texts[step] || step, body: material[step] })),
      { key: 'balance', title: texts.balance, body: `${texts.type}\n${texts.balanceBody}` },
      { key: 'source', title: texts.source || 'Source', body: material.source },
    ],
    relations: MATERIAL_PROCESS_STEPS.slice(1).map((to, index) => ({
      from: MATERIAL_PROCESS_STEPS[index]!,
      to,
      label: texts.process,
    })),
  };
}
