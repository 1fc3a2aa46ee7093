import { expect, test } from 'vitest';
import { element } from '../../../testing/boards';
import type { BoardNode } from '../../board/types';
import { ownTextBelowName, textBelowName } from './element-text';

const concept = { officialDefinitionId: 'ruv-metamodel-v1:grenze', personalNotes: 'Der Zaun am Hof' };

test.each<[string, Partial<BoardNode>, string, string?]>([
  ['more than its name', { body: 'In Raten?\nUte fragen' }, 'In Raten?\nUte fragen'],
  ['only its name, as a short thought', { body: 'In Raten?\n' }, ''],
  ['a list with boxes', { kind: 'list', body: '[x]Mehl\n\n[ ] Milch' }, '☑ Mehl\n☐ Milch'],
  ['what is noted beside it, to the person', { body: 'Ute', personalNotes: 'Bis Mai' }, 'Ute', 'Bis Mai\n\nUte'],
])('an element says %s', (_, fields, text, own = text) => {
  const node = element('In Raten?', fields);
  expect([textBelowName(node, 'de'), ownTextBelowName(node, 'de')]).toEqual([text, own]);
});

test('a concept has its meaning in the language of the reader, also when it was added in another one', () => {
  const node = element('Grenze', { ...concept, body: 'Auf Deutsch' });
  const [german, arabic] = [textBelowName(node, 'de'), textBelowName(node, 'ar')];
  expect(german).toMatch(/[a-z]{4}/);
  expect(arabic).toMatch(/^\p{Script=Arabic}/u);
  expect(ownTextBelowName(node, 'ar')).toBe(`Der Zaun am Hof\n\n${arabic}`);
});
