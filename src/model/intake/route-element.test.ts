import { expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import type { BoardDocument } from '../board/types';
import { describeElement } from '../edit/describe-element';
import { updateFunctionalRecord } from '../edit/update-record';
import { toggleDone } from '../element/done';
import { setStandardRecord, standardRecordOf } from '../element/standard-record';
import { type FinancePick, pickRecognizedFacts } from '../files/recognition/picked-facts';
import type { ElementFact } from '../records/element-fact';
import { type ElementRef, elementKey } from '../records/element-ref';
import type { ElementStandard } from '../records/element-standard';
import { functionalRecordOf, functionalWorkspaceOf } from '../records/functional-workspace';
import { mergeRecognizedContent } from './merge-content';
import { routeElement } from './route-element';

const ref = { boardId: 'root', nodeId: 'a' };
const empty = frozen(boardOf('root', [element('a')]));
const fact = (property: ElementFact['property'], value: string | number, confirmed = false): ElementFact => ({
  property,
  value,
  origin: confirmed ? 'user' : 'inferred',
  confirmed,
});
const withStandard = (standard: Partial<ElementStandard>) =>
  updateFunctionalRecord(empty, ref, {
    element: { version: 1, kind: 'text', visibility: 'personal', ...standard },
  });

test('a confirmed source gives a confirmed payment, and routing again changes nothing', () => {
  const facts = [fact('price', 8, true), fact('currency', 'EUR', true), fact('direction', 'expense', true)];
  const { root, detected, workRefs } = routeElement(withStandard({ contentType: 'product', facts }), ref);
  expect(detected).toEqual({
    primary: 'shopping',
    categories: ['shopping', 'finance', 'notes'],
    topics: ['shopping', 'finance'],
  });
  expect(functionalRecordOf(root, workRefs[0]!)).toMatchObject({ amount: 8, direction: 'expense', uncertain: false });
  expect(routeElement(root, ref)).toEqual({ root, detected, workRefs });
  expect(routeElement(root, ref).root).toBe(root);
  expect(routeElement(root, workRefs[0]!).workRefs).toEqual([]);
});

test('an invoice is paid when its due date is ticked off, and the other way round', () => {
  const facts = [fact('amount', 640), fact('currency', 'EUR'), fact('dueAt', '2026-05-01')];
  const { root, workRefs } = routeElement(withStandard({ contentType: 'invoice', facts }), ref);
  const [payment, due] = workRefs as [ElementRef, ElementRef];
  const pay = (before: BoardDocument, paid: boolean) =>
    setStandardRecord(before, payment, { finance: { ...standardRecordOf(before, payment).finance, paid } });
  const paid = pay(root, true);
  expect(describeElement(paid, due).node.status).toBe('done');
  expect(routeElement(paid, ref).root, 'when the same bill comes again').toBe(paid);
  expect(describeElement(pay(paid, false), due).node.status).toBe('open');
  const nodes = root.nodes.map((node) => (node.id === due.nodeId ? { ...node, locked: true } : node));
  expect(describeElement(pay(frozen({ ...root, nodes }), true), due).node.status, 'one that is locked').toBe('done');

  const isPaid = (after: BoardDocument) => standardRecordOf(after, payment).finance?.paid;
  const ticked = toggleDone(root, due);
  expect([isPaid(root), isPaid(ticked), isPaid(toggleDone(ticked, due))]).toEqual([false, true, false]);
});

test('a catalogue entry can’t confirm its event, and an event needs none', () => {
  const facts = [fact('eventAt', '2026-05-01T18:00:00+02:00', true)];
  const { root, workRefs } = routeElement(withStandard({ importId: 'catalogue:fair', facts }), ref);
  expect(functionalRecordOf(root, workRefs[0]!).uncertain).toBe(true);
  expect(describeElement(root, workRefs[0]!).node.moment).toBe('2026-05-01T16:00:00.000Z');
  expect(routeElement(withStandard({ kind: 'event', facts }), ref).workRefs).toEqual([]);
});

test('topics are assigned while there is space for relations', () => {
  const relations = Array.from({ length: 199 }, (_, at) => ({
    type: 'topic' as const,
    conceptId: `word:${at}`,
    origin: 'user' as const,
    confirmed: true,
  }));
  const { root } = routeElement(withStandard({ relations, contentType: 'table' }), ref);
  const stored = functionalRecordOf(root, ref).element?.relations;
  expect(stored).toHaveLength(200);
  expect(stored?.at(-1)).toMatchObject({ conceptId: 'korvo:mapline:kalkora', origin: 'inferred', confirmed: false });
  expect(functionalWorkspaceOf(root).assignments[elementKey(ref)]).toEqual(['kalkora', 'notes']);
});

test('a new text replaces recognised facts, but not those stated by the person', () => {
  const said = [fact('amount', 5, true), { ...fact('topic', 'tea', true), confirmed: false }];
  const old = withStandard({
    extractedText: 'old',
    contentType: 'invoice',
    facts: [...said, fact('dueAt', '2026-01-01')],
  });
  const found = [fact('amount', 7), fact('topic', 'coffee')];
  const { standard } = describeElement(mergeRecognizedContent(old, ref, { extractedText: 'new', facts: found }), ref);
  expect(standard.facts).toEqual([...said, found[1]]);
  expect(standard).toMatchObject({ extractedText: 'new' });
  expect(standard).not.toHaveProperty('contentType');
});

test.each<[string, ElementFact[], FinancePick | undefined]>([
  [
    'no direction',
    [fact('amount', 20, true), fact('currency', 'EUR', true)],
    { amount: 20, currency: 'EUR', uncertain: true },
  ],
  ['two amounts', [fact('amount', 20), fact('amount', 21), fact('currency', 'EUR')], undefined],
  [
    'one of them confirmed',
    [fact('amount', 20), fact('amount', 21, true), fact('currency', 'EUR')],
    { amount: 21, currency: 'EUR', uncertain: true },
  ],
  [
    'what the file itself says',
    [fact('amount', 20), fact('currency', 'EUR'), fact('direction', 'expense')].map((said) => ({
      ...said,
      origin: 'file' as const,
      confirmed: true,
    })),
    { amount: 20, currency: 'EUR', direction: 'expense', uncertain: false },
  ],
  ['another unit', [{ ...fact('amount', 20), unit: 'USD' }, fact('currency', 'EUR')], undefined],
])('money with %s', (_, facts, pick) => {
  expect(pickRecognizedFacts(facts, 'finance')).toEqual(pick);
});
