import { describe, expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import type { BoardDocument } from '../board/types';
import type { ElementRef } from '../records/element-ref';
import type { ElementRelation } from '../records/element-relation';
import type { ElementStandard } from '../records/element-standard';
import type { FunctionalRecord } from '../records/functional-record';
import { functionalRecordOf } from '../records/functional-workspace';
import { addMaplineRelation } from './relate-elements';
import { updateFunctionalRecord } from './update-record';
import { writeElementStandard } from './write-standard';

const refTo = (nodeId: string): ElementRef => ({ boardId: 'root', nodeId });
const a = refTo('a');
const b = refTo('b');
const c = refTo('c');
const gone = refTo('gone');
const to = (target: ElementRef, type: ElementRelation['type'] = 'related'): ElementRelation => ({
  type,
  target,
  origin: 'user',
  confirmed: true,
});

const base = { version: 1, kind: 'text', visibility: 'personal' } as const;
const root = frozen(boardOf('root', [element('a', { url: 'https://example.org/' }), element('b'), element('c')]));
const standardOf = (project: BoardDocument, ref = a) => functionalRecordOf(project, ref).element;

describe('the standard of an element', () => {
  test('is stored with all derived fields', () => {
    const record: FunctionalRecord = { amount: 12, currency: 'EUR', mapline: { role: 'product' } };
    const next = writeElementStandard(updateFunctionalRecord(root, a, record), a, { contentVersion: 'v1' });
    expect(standardOf(next)).toMatchObject({
      kind: 'link',
      sourceURI: 'https://example.org/',
      contentVersion: 'v1',
      facts: [{ property: 'price', value: 12, unit: 'EUR' }, { property: 'currency' }],
    });
    expect(writeElementStandard(next, a, { contentVersion: 'v1' })).toBe(next);
    expect(standardOf(writeElementStandard(next, a, { contentVersion: undefined }))).not.toHaveProperty(
      'contentVersion',
    );
  });

  test('refers only to existing elements; broken references in old data are removed', () => {
    const old: ElementStandard = { ...base, sourceRef: gone, relations: [to(gone), to(b)] };
    const stored = updateFunctionalRecord(root, a, { element: old });
    const tagged = standardOf(writeElementStandard(stored, a, { contentType: 'note' }));
    expect(tagged).toMatchObject({ contentType: 'note', relations: [to(b)] });
    expect(tagged).not.toHaveProperty('sourceRef');
    const refuses = (patch: Partial<ElementStandard>) => outcome(() => writeElementStandard(stored, a, patch));
    expect(refuses({ relations: [to(refTo('never'))] })).toBe('element-reference');
    expect(refuses({ sourceRef: refTo('never') })).toBe('element-reference');
    expect(refuses({ sourceRef: a })).toBe('element-source-self');
  });
});

describe('relating two elements', () => {
  test('replaces an assumed relation and adds no repeat', () => {
    const assumed: ElementRelation = { ...to(b), origin: 'inferred', confirmed: false };
    const stored = updateFunctionalRecord(root, a, { element: { ...base, relations: [assumed, to(b, 'topic')] } });
    const related = addMaplineRelation(stored, a, 'related', b);
    expect(standardOf(related)?.relations).toEqual([to(b, 'topic'), to(b)]);
    expect(addMaplineRelation(related, a, 'related', b)).toBe(related);
  });

  test('refuses cycles for some types', () => {
    const chain = addMaplineRelation(addMaplineRelation(root, c, 'part-of', b), b, 'part-of', a);
    expect(outcome(() => addMaplineRelation(chain, a, 'part-of', c))).toBe('mapline-relation-cycle');
    expect(standardOf(addMaplineRelation(chain, a, 'related', c))?.relations).toEqual([to(c)]);
    expect(outcome(() => addMaplineRelation(root, a, 'related', a))).toBe('mapline-relation-self');
    expect(outcome(() => addMaplineRelation(root, a, 'related', gone))).toBe('mapline-reference');
  });
});
