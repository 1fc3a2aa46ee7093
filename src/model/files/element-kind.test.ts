import { expect, test } from 'vitest';
import { createNode } from '../board/create';
import type { BoardNode, NodeKind } from '../board/types';
import { elementKindOf } from './element-kind';

test.each<[kind: NodeKind, node: Partial<BoardNode>, mime: string | undefined, expected: string]>([
  ['note', {}, undefined, 'text'],
  ['map', { url: 'https://example.org/' }, undefined, 'collection'],
  ['task', {}, undefined, 'task'],
  ['note', { url: 'https://example.org/a.PDF?page=2' }, undefined, 'document'],
  ['note', { url: 'https://example.org/pdf' }, undefined, 'link'],
  [
    'note',
    { elementPresentation: { axis: 'vertical', steps: 4, surface: 'inner', devicePackage: 'a.b' } },
    undefined,
    'tool',
  ],
  ['task', {}, 'audio/mpeg', 'audio'],
  ['file', {}, 'application/vnd.ms-excel', 'document'],
  ['file', {}, 'text/csv', 'data'],
])('a %s with %o and the file type %s is %s', (kind, node, mime, expected) => {
  const asset = mime ? { id: 'a', name: 'a', mime, src: '' } : undefined;
  expect(elementKindOf(createNode(kind, 0, 0, node), asset)).toBe(expected);
});
