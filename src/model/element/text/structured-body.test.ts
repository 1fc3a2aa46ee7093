import { describe, expect, test } from 'vitest';
import { hasStructuredBody, recognizeStructuredBody, structuredBodySummary } from './structured-body';
import { newWorkPass, serializeWorkPass, WORK_PASS_SOURCE_PREFIX } from './work-pass';

const node = (record: unknown, source = '') => ({ source, body: JSON.stringify(record) });
const comparison = {
  version: 1,
  type: 'ruv-language-comparison',
  origin: 'example',
  meaningKeys: ['m-1', 'm-2'],
  mappingKeys: ['r-1'],
};
const mapping = { id: 'r-1', from: 'm-1', to: 'm-2', targetLanguage: 'en', kind: 'contextual', note: 'Im Park' };
const none = { ...mapping, to: undefined, kind: 'none' };

describe('structured bodies', () => {
  test.each<[string, unknown, boolean]>([
    ['a comparison', comparison, true],
    ['with one more field', { ...comparison, title: '' }, false],
    ['with one meaning twice', { ...comparison, meaningKeys: ['m-1', 'm-1'] }, false],
    ['with 37 mappings', { ...comparison, mappingKeys: Array.from({ length: 37 }, (_, id) => `r-${id}`) }, false],
    ['with a key of 80 letters', { ...comparison, meaningKeys: [`m-${'a'.repeat(80)}`] }, true],
    ['with a key of 81', { ...comparison, meaningKeys: [`m-${'a'.repeat(81)}`] }, false],
    ['a mapping', mapping, true],
    ['to itself', { ...mapping, to: 'm-1' }, false],
    ['into an unknown language', { ...mapping, targetLanguage: 'it' }, false],
    ['that says there is none', none, true],
    ['without saying why', { ...none, note: ' ' }, false],
    ['and yet leads somewhere', { ...none, to: 'm-2' }, false],
    ['a list', [comparison], false],
  ])('%s', (_, record, result) => {
    expect(hasStructuredBody(node(record))).toBe(result);
  });

  test('length limits and surrounding blanks', () => {
    const { body } = node(comparison);
    expect(hasStructuredBody({ source: '', body: `\n ${body}` })).toBe(true);
    expect(hasStructuredBody({ source: '', body: body + ' '.repeat(10_000) })).toBe(false);
    expect(hasStructuredBody({ source: '', body: '{ Notiz' })).toBe(false);
  });

  test('a work pass belongs to one element', () => {
    const work = { ...newWorkPass(), title: 'Boot', artist: 'Ada', material: 'Holz' };
    const body = serializeWorkPass(work);
    const own = { source: WORK_PASS_SOURCE_PREFIX + work.id, body };
    expect(recognizeStructuredBody(own)).toEqual({ kind: 'dopus', work });
    expect(structuredBodySummary(own, 'en')).toBe('dOPUS · Boot\nAda\nHolz\nUnreviewed');
    expect(structuredBodySummary({ source: `${WORK_PASS_SOURCE_PREFIX}another-id`, body })).toBe(body);
  });

  test('have a readable summary', () => {
    expect(structuredBodySummary(node(comparison))).toBe('Sprachvergleich · Beispiel\nBedeutungen: 2 · Zuordnungen: 1');
    expect(structuredBodySummary(node(mapping))).toBe('Im angegebenen Kontext entsprechend · EN\nIm Park');
    expect(structuredBodySummary(node({ ...mapping, note: '' }), 'tr')).toBe('Belirtilen bağlamda karşılık · EN');
    expect(structuredBodySummary({ source: '', body: 'Text' })).toBe('Text');
  });
});
