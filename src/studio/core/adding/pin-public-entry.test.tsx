import { expect, test, vi } from 'vitest';
import type { BoardDocument } from '../../../model/board/types';
import { boardOf } from '../../../testing/boards';
import type { Studio } from '../studio';
import { pinPublicEntry } from './pin-public-entry';

const PNG = new Uint8Array([137, 80, 78, 71, 13, 10, 26, 10]);
const ENTRY = { id: 'public-x', title: 'Eiche', body: '', source: '', image: '/eiche.png' };

function studioWith(root: BoardDocument) {
  let current = root;
  const onDocumentChange = vi.fn((next: BoardDocument) => {
    current = next;
  });
  const getRoot = () => current;
  const studio = { store: { getRoot }, host: { getRoot, onDocumentChange } } as unknown as Studio;
  return { studio, onDocumentChange, getRoot };
}

test.each<[what: string, response: () => Response]>([
  ['an error page', () => new Response('<h1>404</h1>', { status: 404, headers: { 'content-type': 'image/png' } })],
  ['a page in place of the picture', () => new Response('<h1>Anmelden</h1>')],
])('%s isn’t stored as a picture', async (_, response) => {
  vi.spyOn(window, 'fetch').mockImplementation(async () => response());
  const { studio, onDocumentChange } = studioWith(boardOf('root', []));
  await expect(pinPublicEntry(studio, ENTRY)).rejects.toThrow('media');
  expect(onDocumentChange).not.toHaveBeenCalled();
});

test('an entry is copied with its picture, but never over a change that came meanwhile', async () => {
  vi.spyOn(window, 'fetch').mockImplementation(async () => new Response(PNG));
  const { studio, getRoot } = studioWith(boardOf('root', []));
  await pinPublicEntry(studio, ENTRY);
  const [file] = Object.values(getRoot().assets);
  expect(file!.src).toBe('data:image/png;base64,iVBORw0KGgo=');
  expect(getRoot().nodes.map(({ text }) => text)).toEqual(['Eiche']);

  const late = pinPublicEntry(studio, { ...ENTRY, id: 'public-y' });
  studio.host.onDocumentChange({ ...getRoot(), title: 'Neu' });
  await expect(late).rejects.toThrow('conflict');
  expect(getRoot().nodes).toHaveLength(1);
});
