import { describe, expect, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { createBoard } from '../board/create';
import { validateBoardTree } from '../board/validate-tree';
import { editRoot } from '../edit/edit-root';
import type { CatalogueEntry } from '../public-map/catalogue-entry';
import { publicEntryTree } from '../public-map/public-tree';
import { installEntry, type LoadedMedia, listEntryMedia } from './install-entry';

const entry = (id: string, fields: Partial<CatalogueEntry> = {}): CatalogueEntry => ({
  ...{ id, title: id, body: '', source: '', ...fields },
});
const root = createBoard('Projekt');
const mediaOf = (known: CatalogueEntry) => listEntryMedia(root, known);
const install = (known: CatalogueEntry, media: LoadedMedia = new Map(), into = root) =>
  editRoot(into, (draft) => installEntry(draft, known, media));
const PNG = { mime: 'image/png', src: 'data:image/png;base64,iVBORw0KGgo=' };
const PDF = { mime: 'application/pdf', src: 'data:application/pdf;base64,JVBERi0=' };

describe('what has to be loaded', () => {
  test('each address once, with our own ones complete', () => {
    const children = [
      entry('a', { image: '/x.png', extracted: true }),
      entry('b', { url: 'https://a.example/b.pdf?1' }),
    ];
    expect(mediaOf(entry('x', { cover: '/x.png', image: '/unused.png', children }))).toEqual([
      { address: 'https://korvo.example/x.png', kind: 'image', isOptional: undefined },
      { address: 'https://a.example/b.pdf?1', kind: 'pdf' },
    ]);
  });

  const many = (count: number, children?: CatalogueEntry[]) =>
    Array.from({ length: count }, (_, index) => entry(`${index}`, { children }));
  const nested = (levels: number): CatalogueEntry => entry('n', levels > 0 ? { children: [nested(levels - 1)] } : {});
  const twice = entry('twice');

  test.each([
    ['http', entry('x', { image: 'http://a.example/x.png' }), 'element-media-url'],
    ['an address of the local network', entry('x', { url: 'https://192.168.1.1/x' }), 'element-media-url'],
    ['200 entries', entry('x', { children: many(200) }), undefined],
    ['201 entries', entry('x', { children: many(201) }), 'element-pack-limit'],
    ['64 new boards', entry('x', { children: many(63, [entry('y')]) }), 'element-pack-limit'],
    ['nine levels', nested(9), undefined],
    ['eleven levels', nested(11), 'element-pack-limit'],
    ['an entry twice', entry('x', { children: [twice, twice] }), 'element-pack-limit'],
    ['two kinds', entry('x', { image: '/x.pdf', url: '/x.pdf' }), 'element-media-type'],
  ])('%s', (_, known, code) => {
    expect(outcome(() => void mediaOf(known))).toBe(code);
  });
});

describe('installing', () => {
  test('an entry becomes an element with a board, and its line keeps its order', () => {
    const children = [
      entry('a', { image: '/x.png' }),
      entry('b', { image: '/x.png', url: '/b.pdf' }),
      entry('c', { image: 'https://a.example/gone.png', extracted: true }),
    ];
    const known = entry('public-x', { image: '/x.png', children, line: ['b', 'a', 'b', 'unknown'] });
    const media = new Map([
      ['https://korvo.example/x.png', PNG],
      ['https://korvo.example/b.pdf', PDF],
    ]);
    const { root: next, value } = install(known, media);
    const { nodes, maps = [] } = validateBoardTree(next);
    const [a, b, c] = maps[0]!.nodes;
    expect(nodes[0]).toMatchObject({ id: value.nodeId, kind: 'map', submapId: maps[0]!.id, reactiveCell: { col: 1 } });
    expect(nodes[0]!.elementPresentation?.lineOrder).toEqual([b!.id, a!.id]);
    expect([a!.kind, b!.kind, c!.kind]).toEqual(['image', 'file', 'note']);
    expect(b!.url).toBe('https://korvo.example/b.pdf');
    expect(c!.elementPresentation?.previewImage).toBe('https://a.example/gone.png');
    expect(Object.keys(maps[0]!.assets)).toHaveLength(2);

    expect(install(known, media, next).root).toBe(next);
  });

  test('the project takes every entry of the catalogue', () => {
    for (const known of publicEntryTree()) {
      const files = mediaOf(known).map(({ address, kind }) => [address, kind === 'pdf' ? PDF : PNG] as const);
      expect(
        outcome(() => void validateBoardTree(install(known, new Map(files)).root)),
        known.id,
      ).toBeUndefined();
    }
  });
});
