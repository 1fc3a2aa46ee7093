import { describe, expect, it } from 'vitest';
import { LOCALES } from '../../base/languages';
import { createBoard } from '../../model/board/create';
import { validateBoardTree } from '../../model/board/validate-tree';
import { recognizeStructuredBody } from '../../model/element/text/structured-body';
import { writeToolResult } from '../../model/tool-records/write-tool-result';
import type { DictionaryEntryRow } from '../../shell/dictionary/data-set';
import {
  emptyMeaning,
  type MeaningComparison,
  type MeaningMapping,
  newComparison,
  validateComparison,
} from './comparison';
import { comparisonToolResult } from './comparison-result';
import {
  type ComparisonAction,
  changeComparison,
  mappingProblems,
  meaningProblems,
  openComparison,
} from './comparison-state';
import { EXAMPLE_COMPARISON } from './example-comparison';
import { LanguagePairView } from './pair-view';

const EXAMPLE = EXAMPLE_COMPARISON();
const [SEAT] = EXAMPLE.mappings;
const LEXICAL = {
  dataset: 'de-0.2',
  entry: 12,
  sense: 0,
  expression: 'Bank',
  definition: 'Sitz',
  label: '',
  source: 'https://de.wiktionary.org/wiki/Bank',
  license: 'CC BY-SA 4.0',
  excerpt: false,
};
const withMeaning = (index: number, fields: object) => ({
  meanings: EXAMPLE.meanings.with(index, { ...EXAMPLE.meanings[index]!, ...fields }),
});
const withMapping = (fields: object) => ({ mappings: EXAMPLE.mappings.with(0, { ...SEAT!, ...fields }) });

describe('a comparison', () => {
  it('is read without what it doesn’t know, and its texts are trimmed', () => {
    const read = validateComparison({ ...EXAMPLE, title: ' Bank ', more: 1 });
    expect(read).toEqual({ ...EXAMPLE, title: 'Bank' });
    expect(validateComparison({ ...EXAMPLE, ...withMeaning(0, { lexical: LEXICAL }) }).meanings[0]?.lexical).toEqual(
      LEXICAL,
    );
    expect(
      validateComparison({ ...EXAMPLE, ...withMapping({ kind: 'none', to: '', note: 'fehlt' }) }).mappings[0],
    ).not.toHaveProperty('to');
  });

  it.each<[string, object]>([
    ['a long title', { title: ` ${'x'.repeat(120)}` }],
    ['a German entry for an English word', withMeaning(3, { lexical: LEXICAL })],
    ['an entry number as text', withMeaning(0, { lexical: { ...LEXICAL, entry: '12' } })],
    ['a missing text', withMeaning(0, { context: undefined })],
    ['two meanings with one id', withMeaning(0, { id: 'm-en-seat' })],
    ['"none" with a counterpart', withMapping({ kind: 'none' })],
    ['"none" without a note', withMapping({ kind: 'none', to: undefined, note: ' ' })],
    ['a counterpart in another language', withMapping({ to: 'm-de-finance' })],
    ['a mapping within one language', withMapping({ targetLanguage: 'de', to: 'm-de-finance' })],
    ['the same pair twice', { mappings: [...EXAMPLE.mappings, { ...SEAT, id: 'r-2', kind: 'partial' }] }],
    ['37 meanings', { meanings: Array.from({ length: 37 }, (_, id) => ({ ...EXAMPLE.meanings[0], id: `m-${id}` })) }],
  ])('is refused with %s', (_, fault) => {
    expect(() => validateComparison({ ...EXAMPLE, ...fault })).toThrow('language-data');
  });

  it('becomes a map that is recognized again', () => {
    const { node, root } = writeToolResult(createBoard(''), comparisonToolResult(EXAMPLE, 'de'));
    expect(recognizeStructuredBody(node)).toEqual({ kind: 'language', meanings: 6, mappings: 3, example: true });
    expect(root.maps).toMatchObject([{ nodes: { length: 9 }, edges: { length: 3 } }]);
    expect(root.maps![0]!.edges[0]!.label).toBe('Im angegebenen Kontext entsprechend');
    expect(root.maps![0]!.nodes.at(-1)!.text).toBe('Ufer ↔ bank');
  });

  it.each(LOCALES)('fits into a project with long notes (%s)', (locale) => {
    const mappings = EXAMPLE.mappings.map((mapping) => ({ ...mapping, note: 'Nur im Beispielsatz. '.repeat(9) }));
    const { root } = writeToolResult(createBoard(''), comparisonToolResult({ ...EXAMPLE, mappings }, locale));
    expect(() => validateBoardTree(root)).not.toThrow();
  });
});

it('shows a mapping from both of its sides', () => {
  const pair = LanguagePairView(EXAMPLE, 'en', 'de');
  expect(pair.mappings.map(({ from, to, reversed }) => [from.expression, to.expression, reversed])).toEqual([
    ['bench', 'Bank', true],
    ['bank', 'Bank', true],
    ['bank', 'Ufer', true],
  ]);
  expect(LanguagePairView(EXAMPLE, 'de', 'tr').mappings).toEqual([]);
});

describe('working on a comparison', () => {
  const run = (comparison: MeaningComparison, ...actions: ComparisonAction[]) =>
    actions.reduce(changeComparison, openComparison(comparison));
  const write = (expression: string, language: 'de' | 'en' = 'de'): ComparisonAction => ({
    type: 'write',
    meaning: { ...emptyMeaning(language), expression, definition: expression },
  });
  const ENTRY: DictionaryEntryRow = [12, 'Bank', 'noun', [['Sitz', 'Möbel'], ['Geldhaus']]];

  it('adds meanings and maps the first ones', () => {
    const { comparison } = run(
      newComparison(),
      write('Haus'),
      { type: 'save-meaning' },
      write('house', 'en'),
      { type: 'save-meaning' },
      { type: 'save-mapping' },
    );
    const [house, haus] = [...comparison.meanings].reverse();
    expect(comparison.mappings).toMatchObject([{ from: haus!.id, to: house!.id, kind: 'contextual' }]);
  });

  it('keeps the editor open when a meaning is refused', () => {
    const state = run(newComparison(), write(' '), { type: 'save-meaning' });
    expect(state).toMatchObject({ invalid: true, meaning: { expression: ' ' }, comparison: { meanings: [] } });
  });

  it('a removed meaning takes its mappings along, and one step leads back', () => {
    const removed = run(EXAMPLE, { type: 'remove-meaning', id: 'm-de-seat' });
    expect(removed.comparison.mappings).toHaveLength(2);
    const back = changeComparison(removed, { type: 'undo' });
    expect(back.comparison).toEqual(EXAMPLE);
    expect(back.previous).toBeUndefined();
  });

  it('an emptied title returns to its last text, and refuses nothing', () => {
    const state = run(EXAMPLE, { type: 'title', title: 'B' }, { type: 'title', title: '' }, write('Haus'), {
      type: 'save-meaning',
    });
    expect(state).toMatchObject({ invalid: false, comparison: { title: EXAMPLE.title, meanings: { length: 7 } } });
  });

  it('an unfinished meaning survives closing the tool, and comes back when clearing is undone', () => {
    const { source, target, meaning, mapping } = run(EXAMPLE, write('Haus'));
    const stored: unknown = JSON.parse(JSON.stringify({ source, target, meaning, mapping }));
    const cleared = changeComparison(openComparison(EXAMPLE, stored), { type: 'clear' });
    expect(cleared.meaning).toBeUndefined();
    expect(changeComparison(cleared, { type: 'undo' })).toMatchObject({
      comparison: EXAMPLE,
      meaning: { expression: 'Haus' },
    });
    expect(openComparison(EXAMPLE, { source: 'la', meaning: { expression: 7 } })).toMatchObject({
      source: 'de',
      meaning: { expression: '' },
    });
  });

  it('a step back leaves the languages, the title and what is being written as the person has chosen them', () => {
    const french = run(EXAMPLE, { type: 'languages', source: 'fr', target: 'tr' });
    const undone = changeComparison(changeComparison(french, { type: 'example' }), { type: 'undo' });
    expect(undone).toMatchObject({ source: 'fr', target: 'tr' });

    const steps: ComparisonAction[] = [
      { type: 'remove-meaning', id: 'm-de-seat' },
      { type: 'title', title: 'Bänke' },
      { type: 'undo' },
    ];
    expect(run(EXAMPLE, ...steps).comparison).toEqual({ ...EXAMPLE, title: 'Bänke' });
    const saved = run(
      EXAMPLE,
      { type: 'write', meaning: { ...emptyMeaning('de'), expression: 'Hof', definition: 'x' } },
      { type: 'save-meaning' },
    );
    expect(changeComparison(saved, { type: 'undo' }).meaning?.expression).toBe('Hof');
  });

  it('names what keeps a meaning or a mapping from being saved', () => {
    const [seat] = EXAMPLE.meanings;
    expect([...meaningProblems(EXAMPLE, { ...seat!, language: 'fr', definition: ' ' }).keys()]).toEqual([
      'language',
      'definition',
    ]);
    const set = (fields: Partial<MeaningMapping>) => [
      ...mappingProblems(run(EXAMPLE, { type: 'set-mapping', fields })).keys(),
    ];
    expect(set({ from: 'm-de-seat', to: 'm-en-seat' })).toEqual(['to']);
    expect(set({ from: 'm-de-seat', to: 'm-en-river' })).toEqual([]);
    expect(set({ kind: 'none' })).toEqual(['note']);
  });

  it('swapping the languages turns an edited mapping into a new one', () => {
    const state = run(
      EXAMPLE,
      { type: 'edit-mapping', mapping: SEAT! },
      { type: 'languages', source: 'en', target: 'de' },
    );
    expect(state.mapping).toEqual({ id: '', from: '', targetLanguage: 'de', kind: 'contextual', note: SEAT!.note });
  });

  it('takes a sense of the dictionary, and shows German then', () => {
    const state = run(
      newComparison(),
      { type: 'languages', source: 'en', target: 'fr' },
      { type: 'add-sense', entry: ENTRY, sense: 0 },
    );
    expect(state).toMatchObject({ source: 'de', target: 'fr', invalid: false });
    expect(state.comparison.meanings).toMatchObject([
      {
        language: 'de',
        expression: 'Bank',
        definition: 'Sitz',
        context: 'Möbel',
        lexical: { entry: 12, excerpt: false },
      },
    ]);
  });
});
