import { expect, test } from 'vitest';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import type { BoardNode } from '../../model/board/types';
import { editRoot } from '../../model/edit/edit-root';
import { elementEntry } from '../../model/edit/element-index';
import { setStandardRecord } from '../../model/element/standard-record';
import type { StandardRecord } from '../../model/records/standard-record';
import { assignmentsOf, assignOrders } from '../../model/standard-orders/assign-orders';
import { boardOf, element } from '../../testing/boards';
import { lossText } from './lost-facts';

const x = { boardId: 'root', nodeId: 'x' };

test.each<[StandardOrderKey, string, StandardRecord, Partial<BoardNode>?]>([
  ['contacts', 'E-Mail, Telefon', { contact: { phone: '030 1', email: 'ute@example.org', organization: '' } }],
  ['contacts', '', { categories: ['contacts'] }],
  ['finance', 'Betrag, Bezahlt', { finance: { amount: 80, currency: 'EUR', direction: 'income', paid: true } }],
  ['finance', 'Betrag', { finance: { budget: 80 } }],
  ['messages', 'Kontakt', { message: { contact: 'Ute', direction: 'incoming', read: false } }],
  ['inventory', 'Verliehen an', { inventory: { loanTo: 'Ute', warranty: '' } }],
  ['places', 'Anschrift, Besucht', { place: { address: 'Hof 1', visited: true } }],
  ['projects', 'Ziel', { goal: 'Umzug', milestones: [] }],
  ['calendar', 'Datum', {}, { start: '2026-03-02' }],
  ['tasks', 'Kästchen zum Abhaken', {}, { kind: 'task' }],
])('who takes an element out of "%s" reads that it loses: %s', (order, facts, record, fields = {}) => {
  const root = setStandardRecord(boardOf('root', [element('x', fields, fields.kind)]), x, record);
  const entry = elementEntry(root, x)!;
  expect(lossText([order], entry, 'de')).toBe(facts && `Entfernt auch: ${facts}`);
  const before = assignmentsOf(root, entry);
  const chosen = before.listed.filter((key) => key !== order);
  const after = editRoot(root, (draft) => assignOrders(draft, x, before, chosen)).root;
  expect(lossText([order], elementEntry(after, x)!, 'de')).toBe('');
});
