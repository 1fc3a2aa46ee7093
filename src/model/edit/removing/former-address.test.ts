import { expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../../testing/boards';
import type { BoardDocument } from '../../board/types';
import { createCollectionEntry } from '../../collection/collection-entries';
import { editStandardElement } from '../../element/edit-element';
import { connectOnOrderTable } from '../../order-table/connections';
import type { ElementRef } from '../../records/element-ref';
import { leadToWebsite } from '../../removing/lead-to-website';
import { updateFunctionalRecord } from '../update-record';

const ADDRESS = 'https://garten.example/beete';
const [link, note] = ['link', 'note'].map((nodeId) => ({ boardId: 'root', nodeId }));
const root = boardOf('root', [element('link', { url: ADDRESS }, 'link'), element('note')]);

const WAYS: Readonly<Record<string, () => { root: BoardDocument; ref: ElementRef }>> = {
  connected: () => ({ root: connectOnOrderTable(root, link!, note!), ref: link! }),
  'connected with what was made of it': () => {
    const element = { version: 1, kind: 'transaction', visibility: 'personal', sourceRef: link! } as const;
    return { root: connectOnOrderTable(updateFunctionalRecord(root, note!, { element }), note!, link!), ref: link! };
  },
  'noted in the collection': () => createCollectionEntry(boardOf('root', []), { title: 'Beete', url: ADDRESS }),
};

test('records keep nothing of a long address, which they have cut', () => {
  const long = boardOf('root', [element('link', { url: ADDRESS + '/kompost'.repeat(80) }, 'link'), element('note')]);
  const after = editStandardElement(connectOnOrderTable(long, link!, note!), link!, { url: '' });
  expect(JSON.stringify(after)).not.toContain(ADDRESS);
});

test.each(Object.entries(WAYS))('a removed address is gone from the whole project: %s', (_, make) => {
  const { root: before, ref } = make();
  expect(JSON.stringify(before).split(ADDRESS).length).toBeGreaterThan(2);
  for (const after of [
    editStandardElement(frozen(before), ref, { url: '' }),
    leadToWebsite(frozen(before), ref, 'https://neu.example/'),
  ]) {
    expect(JSON.stringify(after)).not.toContain(ADDRESS);
  }
});
