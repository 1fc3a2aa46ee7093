import { describe, expect, test } from 'vitest';
import { EDITOR_LINE_SOURCE } from '../../content/vocabulary/element-provenance';
import { outcome } from '../../testing/outcome';
import { validateLineBlockLayout } from './element-relation';
import { remapElementStandard, validateElementStandard, versionMetadataOf } from './element-standard';

const standard = { version: 1, kind: 'document', visibility: 'personal' } as const;
const fact = { property: 'title', value: 'Ein Titel', origin: 'user', confirmed: true } as const;
const numberFact = (property: string, value: unknown) => ({ facts: [{ ...fact, property, value }] });
const concept = { type: 'topic', conceptId: 'korvo:mapline:bib', origin: 'inferred', confirmed: false } as const;
const target = { boardId: 'b', nodeId: 'n' };
const version = { id: 'v1', mime: 'application/pdf', name: 'a.pdf', createdAt: '2026-03-01T10:00:00.000Z' };
const balance = {
  direction: 'both',
  participants: [' Ost ', 'West'],
  period: '1989',
  effect: 'Öffnung',
  locator: 'S. 3',
};
const evidence = { type: 'evidence', target, origin: 'source', confirmed: true, source: 'https://example.org/a' };
const block = { type: 'material', target, origin: 'user', confirmed: true, source: EDITOR_LINE_SOURCE };

describe('the standard of an element', () => {
  test.each<[string, object, string]>([
    ['an unknown kind before a bad source', { kind: 'thing', sourceURI: '' }, 'element-standard'],
    ['an empty import id', { importId: '' }, 'element-importId'],
    ['a control character in the source', { originSource: 'a\u0007' }, 'element-originSource'],
    ['a PDF that is not kept', { retainPdfOnUninstall: false }, 'pdf-retention'],
    ['a bad content type before a bad text', { contentType: 'page', extractedText: 1 }, 'element-content-type'],
    ['a source by its key', { sourceRef: '["b","n"]' }, 'element-reference'],
    ['a source without a board', { sourceRef: { nodeId: 'n' } }, 'standard-reference'],
    ['a version twice', { versions: [version, version] }, 'element-version'],
    ['a digest in capitals', { versions: [{ ...version, sha256: `sha256:${'A'.repeat(64)}` }] }, 'element-digest'],
    ['a current version that is missing', { versions: [version], contentVersion: 'v2' }, 'element-current-version'],
    ['metadata without facts', { versions: [{ ...version, metadata: {} }] }, 'element-version-metadata'],
    [
      'metadata with a title',
      { versions: [{ ...version, metadata: { facts: [], title: 'a' } }] },
      'element-version-metadata',
    ],
    [
      'a personal fact in a version',
      { versions: [{ ...version, metadata: { facts: [fact] } }] },
      'element-version-user-fact',
    ],
    ['too many facts', { facts: Array(201).fill(fact) }, 'element-facts'],
    ['a fact of unknown origin', { facts: [{ ...fact, origin: 'guess' }] }, 'element-fact'],
    ['half a page', numberFact('pages', 12.5), 'element-fact-number'],
    ['pages in words', numberFact('pages', 'zwölf'), 'element-fact-number'],
    ['a number for a title', numberFact('title', 12), 'element-fact-text'],
    ['a day that does not exist', numberFact('publishedAt', '2025-02-30'), 'element-fact-date'],
    ['a file date without a time', numberFact('fileCreatedAt', '2025-02-28'), 'element-fact-date'],
    ['a picture without encryption', numberFact('mediaURL', 'http://example.org/a.png'), 'element-fact-url'],
    ['a currency in small letters', numberFact('currency', 'eur'), 'element-fact-currency'],
    ['a direction nobody knows', numberFact('direction', 'out'), 'element-fact-direction'],
    ['a relation to two ends', { relations: [{ ...concept, target }] }, 'element-relation'],
    ['a relation to nothing', { relations: [{ ...concept, conceptId: undefined }] }, 'element-relation'],
    ['a concept with a blank', { relations: [{ ...concept, conceptId: 'a b' }] }, 'element-concept'],
    [
      'a balance without an address',
      { relations: [{ ...evidence, source: 'Buch', balance }] },
      'element-relation-balance',
    ],
    [
      'a balance of one with himself',
      { relations: [{ ...evidence, balance: { ...balance, participants: ['Ost', ' ost'] } }] },
      'element-relation-balance',
    ],
    [
      'a layout outside a line',
      { relations: [{ ...block, source: 'other', layout: { height: 0, gap: 0 } }] },
      'line-block-layout',
    ],
  ])('refuses %s', (_, fields, code) => {
    expect(outcome(() => validateElementStandard({ ...standard, ...fields }))).toBe(code);
  });

  test('is normalized and cached', () => {
    const value = {
      ...standard,
      title: 'unknown',
      contentVersion: 'v9',
      facts: [
        fact,
        { ...fact, property: 'publishedAt', value: '2025-02-28' },
        { ...fact, property: 'eventAt', value: '2025-02-28T10:00' },
      ],
      relations: [
        { ...evidence, balance },
        { ...block, layout: { height: 160, gap: 0, free: false } },
      ],
    };
    const result = validateElementStandard(value);
    expect(result).toStrictEqual({
      ...standard,
      contentVersion: 'v9',
      facts: value.facts,
      relations: [
        { ...evidence, balance: { ...balance, participants: ['Ost', 'West'] } },
        { ...block, layout: { height: 160, gap: 0 } },
      ],
    });
    expect(validateElementStandard(result)).toBe(result);
    expect(outcome(() => validateLineBlockLayout({ height: 0, gap: 161 }))).toBe('line-block-layout');
  });

  test('stores recognised facts with a version, but not those of the person', () => {
    const pages = { ...fact, property: 'pages', value: 3, origin: 'file' } as const;
    expect(versionMetadataOf({ ...standard, facts: [fact, pages], extractedText: '' })).toStrictEqual({
      facts: [pages],
      extractedText: '',
    });
  });
});

describe('references in a standard', () => {
  const key = '["b","n"]';
  const named = validateElementStandard({
    ...standard,
    importId: `recognized:finance:${key}`,
    sourceURI: 'korvo:element:b:n',
    originSource: 'korvo:record:[broken',
    sourceRef: target,
    facts: [{ ...fact, source: `korvo:record:${key}` }],
    relations: [concept, { ...block, target }],
  });

  test('follow their elements, also inside texts', () => {
    expect(remapElementStandard(named, (ref) => ({ ...ref }))).toBe(named);
    const moved = remapElementStandard(named, ({ nodeId }) => ({ boardId: 'new', nodeId }));
    expect(moved).toStrictEqual({
      ...named,
      importId: 'recognized:finance:["new","n"]',
      sourceURI: 'korvo:element:new:n',
      sourceRef: { boardId: 'new', nodeId: 'n' },
      facts: [{ ...fact, source: 'korvo:record:["new","n"]' }],
      relations: [concept, { ...block, target: { boardId: 'new', nodeId: 'n' } }],
    });
  });

  test('are removed with their elements', () => {
    expect(remapElementStandard(named, () => null)).toStrictEqual({
      ...standard,
      originSource: 'korvo:record:[broken',
      facts: [fact],
      relations: [concept],
    });
  });
});
