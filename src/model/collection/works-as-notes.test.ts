import { expect, test } from 'vitest';
import { boardOf, element } from '../../testing/boards';
import { editStandardElement } from '../element/edit-element';
import { createElementEntry, createPersonalCategory } from './collection-entries';
import { worksAsNotes } from './works-as-notes';

test('works that were stored as checklists have no boxes to tick, unless somebody has used them', () => {
  const list = element('list', { body: '[x] Brot' }, 'list');
  const entry = createElementEntry(boardOf('root', [list]), 'Notiz');
  const { root, ref } = createPersonalCategory(entry.root, { title: 'Buch', body: 'Anfang\nMitte' });
  expect(worksAsNotes(root)).toBe(root);
  const old = editStandardElement(root, ref, { kind: 'list' });
  expect(worksAsNotes(old).nodes.map(({ kind }) => kind)).toEqual(['list', 'note', 'note']);
  const ticked = editStandardElement(root, ref, { kind: 'list', body: 'Anfang\n[x] Mitte' });
  expect(worksAsNotes(ticked)).toBe(ticked);
});
