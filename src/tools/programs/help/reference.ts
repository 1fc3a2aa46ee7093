/*
 * Turns the tables of fields, order lines, instructions and operators into groups of entries with
 * a localized meaning and an example. programReference() translates the open texts in the examples
 * but leaves gaps such as "Element?" alone, because the insertion code finds them by their exact
 * wording. linesOf() is the last step before an example is inserted.
 */
import { localDateOf } from '../../../base/dates';
import { generateId } from '../../../base/ids';
import { colonIn, type Locale, type LocalizedText, textForLocale } from '../../../base/languages';
import { WORDS } from '../../../content/texts/words';
import type { VariableValue } from '../../../model/graph/project-records';
import { ELEMENT_FIELDS, type ElementField, fieldRule } from '../../../model/script/element-fields';
import { OPERATORS } from '../../../model/script/expression';
import { INSTRUCTIONS } from '../../../model/script/parse-program';
import { ORDER_LINES } from '../../../model/script/read-order-text';
import { ELEMENT_FIELD_TEXTS, HELP_TEXTS } from '../texts';
import { valueText } from '../value-text';
import { GROUP_TEXTS, INSTRUCTION_TEXTS, OPERATOR_TEXTS, ORDER_LINE_TEXTS } from './reference-texts';

/**
 * An example may still hold "Neu?", so it has to pass through linesOf() before it is written into
 * a program.
 */
export interface ReferenceEntry {
  meaning: string;
  /** One or more lines of a program. */
  example: string;
}

interface ReferenceGroup {
  title: string;
  entries: readonly ReferenceEntry[];
}

/** What programs can say, from the tables by which they run. */
export function programReference(locale: Locale): readonly ReferenceGroup[] {
  // The translations keep the question mark at the end: by it the insertion code recognizes a text
  // that waits for the person's own and selects it.
  const words: Readonly<Record<string, string>> = {
    'Name?': `${textForLocale(WORDS.name, locale)}?`,
    'Text?': `${textForLocale(WORDS.text, locale)}?`,
  };
  const group = (title: LocalizedText, entries: readonly ReferenceEntry[]): ReferenceGroup => ({
    title: textForLocale(title, locale),
    entries: entries.map(({ meaning, example }) => ({
      meaning,
      example: example.replace(/Name\?|Text\?/g, (word) => words[word]!),
    })),
  });
  // Both tables share the Keyword type, so an instruction without a text fails to compile.
  const lines = <Keyword extends string>(
    table: Readonly<Record<Keyword, { example: string }>>,
    texts: Readonly<Record<Keyword, LocalizedText>>,
  ) =>
    (Object.keys(table) as Keyword[]).map((keyword) => ({
      meaning: textForLocale(texts[keyword], locale),
      example: table[keyword].example,
    }));

  // A field gets one entry for each value of its rule. The status "erledigt" becomes SET
  // "Element?".status = "erledigt"; JSON.stringify quotes texts and leaves numbers bare. For a
  // date, today's local date stands in for the listed value.
  const fields = (Object.keys(ELEMENT_FIELDS) as ElementField[]).flatMap((field) =>
    fieldRule(field).values.map((value) => ({
      meaning: fieldMeaning(field, value, locale),
      example: `SET "Element?".${field} = ${JSON.stringify(field === 'date' ? localDateOf(Date.now()) : value)}`,
    })),
  );
  const operators = Object.entries(OPERATORS).map(([op, { example }]) => ({
    meaning: textForLocale(OPERATOR_TEXTS[op as keyof typeof OPERATORS], locale),
    example: `PRINT ${JSON.stringify({ op, args: example })}`,
  }));
  // The first group is the one that ReferenceList opens at the start.
  return [
    group(GROUP_TEXTS.fields, fields),
    group(GROUP_TEXTS.orderLines, lines(ORDER_LINES, ORDER_LINE_TEXTS)),
    group(GROUP_TEXTS.instructions, lines(INSTRUCTIONS, INSTRUCTION_TEXTS)),
    group(GROUP_TEXTS.operators, operators),
  ];
}

/** "Status: erledigt" for a fixed value, otherwise the name of the field. */
function fieldMeaning(field: ElementField, value: VariableValue, locale: Locale): string {
  const name = textForLocale(ELEMENT_FIELD_TEXTS[field], locale);
  if (field === 'date') return name + colonIn(locale) + textForLocale(HELP_TEXTS.today, locale);
  // With several values, the value keeps the meanings apart, which ReferenceList needs for its
  // keys. A single value is just a sample and isn't named.
  return fieldRule(field).values.length > 1 ? name + colonIn(locale) + valueText(field, String(value), locale) : name;
}

/** The lines to insert: new things get an id that isn't used yet. */
export const linesOf = ({ example }: ReferenceEntry): string => example.replaceAll('Neu?', generateId().slice(0, 8));
