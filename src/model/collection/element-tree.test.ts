import { describe, expect, test } from 'vitest';
import { SITE_ORIGIN } from '../../content/settings';
import { boardOf, type ElementRow, element, projectOf } from '../../testing/boards';
import { stopClock } from '../../testing/stop-clock';
import type { BoardAsset } from '../board/types';
import { addElement } from '../edit/create-element';
import { updateFunctionalRecord } from '../edit/update-record';
import { editStandardElement } from '../element/edit-element';
import { setStandardRecord } from '../element/standard-record';
import { systemIconUrl } from '../pictures/icon-paths';
import type { ElementRelation } from '../records/element-relation';
import type { ElementStandard } from '../records/element-standard';
import type { FunctionalRecord } from '../records/functional-record';
import { membersOfStandardOrder } from '../standard-orders/standard-orders';
import { categoryListItems } from './category-items';
import { itemCover } from './element-art';
import { buildCollectionTree, buildFullElementTree, treeReaches } from './element-tree';
import { type ElementTreeItem, itemText } from './element-tree-item';
import { itemTags } from './item-tags';

type Rows = Readonly<Record<string, ElementRow>>;

const refTo = (nodeId: string) => ({ boardId: 'root', nodeId });
const standard = (fields: Partial<ElementStandard>): FunctionalRecord => ({
  element: { version: 1, kind: 'text', visibility: 'personal', ...fields },
});
const relation = (type: 'collection' | 'part-of', to: string, source?: string): ElementRelation => ({
  type,
  ...(to.includes(':') ? { conceptId: to } : { target: refTo(to) }),
  origin: 'user',
  confirmed: true,
  ...(source && { source }),
});
const member = (to: string) => relation('collection', to, 'korvo:elements:category-membership');
const note = (record: FunctionalRecord = {}): ElementRow => ({ categories: ['notes'], record });

/** Titles, with those of the children in brackets. */
const outline = (items: readonly ElementTreeItem[]): string =>
  items.map(({ title, children }) => title + (children.length > 0 ? `(${outline(children)})` : '')).join(' ');
const titles = (items: readonly ElementTreeItem[]) => items.map(({ title }) => title);

describe('the tree contains', () => {
  test('filed and created elements', () => {
    const rows: Rows = {
      loose: {},
      filed: note(),
      hidden: note({ views: { notes: { hidden: true } } }),
      custom: { node: { customElement: true } },
      category: { record: { personalCategory: true } },
      top: { record: { packageParent: null } },
      detachedMap: note({ functionalMap: { version: 1, profile: 'notes', detached: true } }),
      storage: { node: { submapId: 'storage', source: 'korvo:storage:v1' }, categories: ['notes'] },
    };
    expect(titles(buildFullElementTree(projectOf(rows)).all)).toEqual(['filed', 'custom', 'category', 'top']);
  });

  const seed = { importId: 'catalogue:atlas-x' };
  const site = { importId: 'catalogue:bib-site:ruv' };
  const siteTitle = { text: 'Korvo Ruv' };
  test.each<[string, boolean, ElementRow]>([
    ['was written by hand', true, {}],
    ['only the catalogue brought', false, { record: standard(seed) }],
    ['a tool has put out', false, { record: standard({ sourceLocator: 'producer-item:1' }) }],
    ['the system keeps', false, { node: { source: 'korvo:system:sittra' } }],
    ['gathers a public category', false, { node: { source: 'korvo:catalogue-order:x' }, record: { favorite: true } }],
    ['is a map of functions', false, { record: { functionalMap: { version: 1, profile: 'notes' } } }],
    ['came from the catalogue and is a favourite', true, { record: { ...standard(seed), favorite: true } }],
    ['came from the catalogue and was put at the top', true, { record: { ...standard(seed), packageParent: null } }],
    ['every project starts with', false, { node: siteTitle, record: { ...standard(site), packageParent: null } }],
    [
      'was taken though every project starts with it',
      true,
      {
        node: siteTitle,
        record: { ...standard(site), packageParent: null, collectionState: 'installed' },
      },
    ],
  ])('what %s (%s) for the person', (_, isShown, row) => {
    const root = projectOf({ x: { categories: ['notes'], ...row } });
    expect(buildCollectionTree(root).all).toHaveLength(isShown ? 1 : 0);
    expect(buildFullElementTree(root).all).toHaveLength(1);
  });

  test('the members of personal categories, but not the centre and the profile of the map', () => {
    const root = projectOf({
      taken: note(standard(seed)),
      category: note({ personalCategory: true, ...standard({ relations: [member('taken')] }) }),
      centre: note(),
      profile: note(),
    });
    const mainmap = { ...root.mainmap!, centerId: 'centre', profileElementId: 'profile' };
    expect(outline(buildCollectionTree({ ...root, mainmap }).all)).toBe('taken category(taken)');
  });
});

describe('the place of an element', () => {
  const category = (...members: string[]) =>
    note({ personalCategory: true, packageParent: null, ...standard({ relations: members.map(member) }) });

  test.each<[string, Rows, string]>([
    [
      'is below its parent and in every category that holds it',
      { a: category(), b: category('x'), x: note({ packageParent: refTo('a') }) },
      'a(x) b(x)',
    ],
    ['is at the top and in a category at once', { b: category('x'), x: note({ packageParent: null }) }, 'b(x) x'],
    ['is the top when its parent is gone', { x: note({ packageParent: refTo('gone') }) }, 'x'],
    [
      'is below the first of two that name each other',
      {
        a: note(standard({ relations: [relation('collection', 'b')] })),
        b: note(standard({ relations: [relation('collection', 'a')] })),
      },
      'a(b)',
    ],
    [
      'is refused where a long circle would close',
      {
        a: note({ packageParent: refTo('c') }),
        b: note({ packageParent: refTo('a') }),
        c: note({ packageParent: refTo('b') }),
      },
      'c(a(b))',
    ],
    [
      'follows what it is a part of, also by the entry of a catalogue',
      {
        whole: note({ ...standard({ importId: 'catalogue:atlas:whole' }), favorite: true }),
        part: note(standard({ relations: [relation('part-of', 'atlas:whole')] })),
      },
      'whole(part)',
    ],
  ])('%s', (_, rows, expected) => {
    const { categories, roots } = buildCollectionTree(projectOf(rows));
    expect(outline([...categories, ...roots])).toBe(expected);
  });

  test('in the person’s structure takes precedence over the manifest', () => {
    const known = (id: string) => note({ ...standard({ importId: `manifest:${id}` }), favorite: true });
    expect(outline(buildCollectionTree(projectOf({ civil: known('civil'), code: known('bgb') })).roots)).toBe(
      'civil(code)',
    );
  });

  test('is restored when a hidden element is shown again', () => {
    const rows = { x: note({ collectionState: 'personal-hidden' }) } as const;
    expect(buildCollectionTree(projectOf(rows)).roots).toEqual([]);
    expect(titles(buildFullElementTree(projectOf(rows)).roots)).toEqual(['x']);
  });

  test('in a package doesn’t prevent it from being a package, unless a collection contains it', () => {
    const packet = { ...standard({ kind: 'collection', importId: 'catalogue:bib-packet:ruv' }), favorite: true };
    const packages = (rows: Rows) =>
      outline(buildCollectionTree(projectOf({ packet: note(packet), ...rows })).packages);
    expect(packages({ shelf: category('packet') })).toBe('packet');
    expect(packages({ other: note(standard({ relations: [relation('collection', 'packet')] })) })).toBe('');
  });
});

describe('an item', () => {
  const itemOf = (row: ElementRow, assets: Readonly<Record<string, BoardAsset>> = {}) =>
    buildFullElementTree(projectOf({ x: { categories: ['notes'], ...row } }, { assets })).all[0]!;
  const fact = { origin: 'user', confirmed: true } as const;

  test('lists each date once, regardless of its format', () => {
    const eventAt = { ...fact, property: 'eventAt', value: '2026-03-01T10:00:00+01:00' } as const;
    const record = standard({ facts: [eventAt] });
    expect(itemOf({ node: { moment: '2026-03-01T09:00:00.000Z' }, record }).times).toEqual([
      { kind: 'eventAt', value: eventAt.value },
    ]);
    expect(itemOf({ node: { start: '2026-03-02' }, record }).times[1]).toEqual({
      kind: 'referenceDate',
      value: '2026-03-02',
    });
  });

  test('has neither the address nor the date that the person has removed, though its record still knows them', () => {
    const sourceURI = 'https://example.org/a';
    const sourceRef = refTo('bill');
    const urlOf = (fields: Partial<ElementStandard>) => itemOf({ record: standard({ sourceURI, ...fields }) }).url;
    expect(urlOf({})).toBeUndefined();
    expect(urlOf({ importId: 'catalogue:atlas-x' })).toBe(sourceURI);
    expect(urlOf({ originSource: 'korvo:pdf-page', sourceRef })).toBe(sourceURI);

    const facts = [{ ...fact, property: 'dueAt', value: '2026-03-14' }] as const;
    const due = standard({ kind: 'event', originSource: 'korvo:content-recognition:v1', sourceRef, facts });
    expect(itemOf({ node: { start: '2026-03-20' }, record: due }).times).toEqual([
      { kind: 'dueAt', value: '2026-03-20' },
    ]);
    expect(itemOf({ record: due }).times).toEqual([]);
  });

  test('has the stored tags, else those of its texts', () => {
    const atlasSyntaxTags = ['a', 'b', 'c', 'd', 'e', 'f', 'g'];
    const tagsOf = (row: ElementRow) => {
      const root = projectOf({ x: { categories: ['notes'], ...row } });
      return itemTags(root, buildFullElementTree(root).all[0]!);
    };
    expect(tagsOf({ record: { atlasSyntaxTags } })).toEqual(atlasSyntaxTags);
    const tags = tagsOf({ node: { text: 'Mein Fahrrad', source: 'Onkel Karl' } });
    expect([tags.length, tags[0], tags[1]]).toEqual([7, 'onkel-karl', 'mein-fahrrad']);
  });

  test.each([
    ['Onkel Karl', 'Onkel Karl'],
    ['korvo:element:root:x', undefined],
    ['0F8FAD5B-D9CB-469F-A165-70867728950E', undefined],
    ['', undefined],
  ])('shows the source "%s" as %s', (source, expected) => {
    expect(itemOf({ node: { source } }).source).toBe(expected);
  });

  test('combines the records of its element', () => {
    const photo = { id: 'photo', name: 'garten.jpg', mime: 'image/jpeg', src: 'data:image/jpeg;base64,AAAA' };
    const topic = { ...fact, property: 'topic', value: ' Garten ' } as const;
    const record = { ...standard({ facts: [topic], originSource: 'korvo:element-editor:v1' }), favorite: true };
    const node = { text: '', assetId: 'photo', tags: 'Garten; Rosen,,\nMai', fill: '#AABBCC', url: 'javascript:1' };
    expect(itemOf({ node, record }, { photo })).toMatchObject({
      title: 'garten.jpg',
      keywords: ['Garten', 'Rosen', 'Mai'],
      authorColor: '#AABBCC',
      url: undefined,
      cover: photo.src,
      media: { src: photo.src, mime: photo.mime, name: photo.name },
      favorite: true,
    });
  });

  test('is shown as the photo that it is, though the map has given it a symbol', () => {
    const photo: BoardAsset = { id: 'photo', name: 'See.jpg', mime: 'image/jpeg', src: 'data:image/jpeg;base64,AAAA' };
    const elementPresentation = { axis: 'vertical', steps: 4, surface: 'inner', motif: 'image' } as const;
    expect(itemCover(itemOf({ node: { kind: 'image', assetId: 'photo', elementPresentation } }, { photo }))).toBe(
      photo.src,
    );
  });

  test('is shown by the symbol that somebody has chosen for a file without a picture', () => {
    const plan: BoardAsset = {
      id: 'plan',
      name: 'Plan.pdf',
      mime: 'application/pdf',
      src: 'data:application/pdf;base64,AAAA',
    };
    const coverWith = (motif: string) => {
      const elementPresentation = { axis: 'vertical', steps: 4, surface: 'inner', motif } as const;
      return itemOf({ node: { kind: 'file', assetId: 'plan', elementPresentation } }, { plan }).cover;
    };
    expect(coverWith('knowledge')).toBe(systemIconUrl('knowledge'));
    expect(coverWith('document')).toBeUndefined();
  });

  test('has the drawing of the list that knows facts about it', () => {
    const root = setStandardRecord(projectOf({ ada: note() }), refTo('ada'), { contact: { phone: '030 123' } });
    expect(buildFullElementTree(root).all[0]!.cover).toBe('/plexa/assets/icons-574/person.jpg');
  });

  test('has the words that were taken from a page as its text, and what the app has written in the language of the reader', () => {
    const excerpt = standard({ importId: 'bib-note:root:n', sourceLocator: 'page:2', quote: 'Die Kaution' });
    expect(itemText(itemOf({ record: excerpt }), 'de')).toBe('Die Kaution');
    const payment = itemOf({ node: { body: '119,00 € · aus der Datei gelesen' } });
    expect(itemText(payment, 'en')).toBe('€119.00 · read from the file');
  });

  test.each<[string, ElementRow, string]>([
    [
      'an icon',
      { node: { elementPresentation: { axis: 'vertical', steps: 4, surface: 'inner', motif: 'idea' } } },
      '/plexa/assets/icons-574/idea.webp',
    ],
    ['the maker’s site', { node: { url: `${SITE_ORIGIN}/` }, record: standard({ kind: 'link' }) }, 'korvo-ruv.webp'],
    [
      'a video of the series',
      { record: standard({ importId: 'catalogue:korvo:stein-video:0007' }) },
      'stein-0007.webp',
    ],
  ])('shows the picture of %s', (_, row, cover) => {
    expect(itemOf(row).cover).toContain(cover);
  });
});

test('after a change all other items are identical, and moving the view or a tile changes nothing', () => {
  // Elements are sorted by age, and those without a record are as old as their board.
  stopClock();
  const rows = { a: note({ packageParent: null }), b: note({ packageParent: refTo('a') }), c: note(), d: note() };
  const board = boardOf('below', [element('e', { customElement: true })]);
  const root = projectOf(rows, { maps: [board] });
  const tree = buildCollectionTree(root);
  expect(buildCollectionTree({ ...root, view: { x: 5, y: 5, zoom: 2 } })).toBe(tree);

  const itemsKept = (before: typeof root, after: typeof root) => {
    const { all } = buildCollectionTree(before);
    return buildCollectionTree(after).all.flatMap((item) => (all.includes(item) ? item.ref.nodeId : []));
  };
  const renamed = editStandardElement(root, refTo('b'), { text: 'neu' });
  expect(itemsKept(root, renamed)).toEqual(['c', 'd', 'e']);
  expect(itemsKept(renamed, updateFunctionalRecord(renamed, refTo('d'), { favorite: true }))).toEqual([
    'a',
    'b',
    'c',
    'e',
  ]);

  const layAt = (start: typeof root, x: number) =>
    updateFunctionalRecord(start, refTo('c'), { orderPlacements: [{ parent: null, level: 1, x, y: 0.5 }] });
  const laid = layAt(root, 0.2);
  expect(buildCollectionTree(layAt(laid, 0.4))).toBe(buildCollectionTree(laid));
});

test('elements on storage boards are in every list', () => {
  const full = boardOf(
    'root',
    Array.from({ length: 199 }, (_, index) => element(`n${index}`)),
  );
  const { root, ref } = addElement(full, 'notes', { text: 'neu' });
  expect(ref.boardId).not.toBe('root');
  expect(titles(buildCollectionTree(root).roots)).toEqual(['neu']);
  expect(categoryListItems(root, 'notes').map(({ node }) => node.text)).toEqual(['neu']);
  expect(membersOfStandardOrder(root, 'inbox').map(({ node }) => node.text)).toContain('neu');
  expect(membersOfStandardOrder(root, 'inbox')).toHaveLength(200);
});

test('an item contains itself and its descendants', () => {
  const { all } = buildCollectionTree(
    projectOf({
      a: note({ packageParent: null }),
      b: note({ packageParent: refTo('a') }),
      c: note({ packageParent: refTo('b') }),
    }),
  );
  const [a, b, c] = all;
  expect([treeReaches(a!, c!), treeReaches(b!, b!), treeReaches(c!, a!)]).toEqual([true, true, false]);
});
