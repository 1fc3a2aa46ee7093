import { describe, expect, test } from 'vitest';
import { SITE_ORIGIN } from '../../content/settings';
import type { IntakeOrder } from '../../content/vocabulary/element-vocabulary';
import { boardOf, type ElementRow, projectOf } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import { shownTitle } from '../board/shown-title';
import type { BoardDocument } from '../board/types';
import { editRoot } from '../edit/edit-root';
import { findElement } from '../edit/element-index';
import { updateFunctionalRecord } from '../edit/update-record';
import { editElement } from '../element/edit-element';
import { setArchived } from '../element/marks';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import type { ElementStandard } from '../records/element-standard';
import type { FunctionalRecord } from '../records/functional-record';
import { functionalRecordOf } from '../records/functional-workspace';
import { DEFAULT_IMAGE_CROP } from '../records/image-crop';
import { createPersonalCategory } from './collection-entries';
import { buildCollectionTree, buildFullElementTree } from './element-tree';
import type { ElementTreeItem } from './element-tree-item';
import { setPackageParent } from './file-elements';
import { ensureIntakeOrder, intakeOrderEntries, listIntakeOrders, matchesIntakeOrder } from './intake-orders';
import { listTopLevelElements, listUploads, moveTopLevelEntry } from './top-level-elements';

const refTo = (nodeId: string) => ({ boardId: 'root', nodeId });
const standard = (fields: Partial<ElementStandard> = {}): FunctionalRecord => ({
  element: { version: 1, kind: 'text', visibility: 'personal', ...fields },
});
const note = (record: FunctionalRecord = {}, node = {}): ElementRow => ({ categories: ['notes'], record, node });
const titles = (items: readonly ElementTreeItem[]) => items.map(({ title }) => title);

const photo = { id: 'photo', name: 'a.jpg', mime: 'image/jpeg', src: 'data:image/jpeg;base64,AAAA' };

describe('an element belongs to', () => {
  const relations = [{ type: 'evidence', conceptId: 'x', origin: 'user', confirmed: true }] as const;
  test.each<[string, ElementRow, readonly IntakeOrder[]]>([
    ['a picture by its ending', note({}, { url: 'https://a.de/b.SVG?c=d.pdf' }), ['media']],
    ['a table by its ending', note({}, { url: 'https://a.de/b.csv#x' }), ['documents']],
    ['a film by its file', note({}, { assetId: 'photo' }), ['media']],
    ['a document', note(standard({ kind: 'document' })), ['documents']],
    ['an article on the web', note(standard({ kind: 'link', contentType: 'article' })), ['social']],
    ['an article as a text', note(standard({ contentType: 'article' })), []],
    ['a person', note({ mapline: { role: 'person' } }), ['social']],
    ['a proof', note(standard({ relations })), ['sources']],
    ['an event of history', note({ historyRole: 'event' }), ['sources']],
    ['a note', note(), []],
  ])('%s', (_, row, expected) => {
    const root = projectOf({ x: row }, { assets: { photo } });
    const [item] = buildFullElementTree(root).all;
    const orders = (['documents', 'media', 'sources', 'social'] as const).filter((order) =>
      matchesIntakeOrder(item!, functionalRecordOf(root, refTo('x')), order),
    );
    expect(orders).toEqual(expected);
  });
});

describe('the intake orders', () => {
  test('get their category when first needed', () => {
    const own = createPersonalCategory(boardOf('root', []), 'Eigenes');
    const { root, ref } = ensureIntakeOrder(own.root, 'media');
    expect(listIntakeOrders(root).map(({ id, title, ref }) => [title, !!ref, id === 'media'])).toEqual([
      ['Documents', false, false],
      ['Media', true, true],
      ['Sources', false, false],
      ['Social', false, false],
      ['Eigenes', true, false],
    ]);
    expect(ensureIntakeOrder(root, 'media')).toEqual({ root, ref });
    expect(ensureIntakeOrder(root, JSON.stringify([own.ref.boardId, own.ref.nodeId]))).toEqual({ root, ref: own.ref });
    expect(outcome(() => ensureIntakeOrder(root, 'photos'))).toBe('unknown-intake-order');
  });

  test('are called in the language of the page until somebody renames them', () => {
    const own = createPersonalCategory(boardOf('root', []), 'Sources');
    const { root, ref } = ensureIntakeOrder(own.root, 'sources');
    const shown = (now: BoardDocument) =>
      titles(buildCollectionTree(now).all).map((title) => [shownTitle(title, 'de'), shownTitle(title, 'en')]);
    expect(findElement(root, ref)!.node.text).toBe('Sources');
    expect(shown(root)).toEqual([
      ['Sources', 'Sources'],
      ['Quellen', 'Sources'],
    ]);
    const renamed = editRoot(root, (draft) => editElement(draft, ref, { text: 'Belege' })).root;
    expect(shown(renamed)[1]).toEqual(['Belege', 'Belege']);
  });

  test('contain matching elements, unless these were only added to others', () => {
    const picture = { url: 'https://a.de/b.png' };
    const root = projectOf({
      picture: note({}, picture),
      elsewhere: note({ atlasOrders: ['documents'] }, picture),
      nowhere: note({ atlasOrders: [] }, picture),
      friend: { categories: ['social'] },
      folder: note({ personalCategory: true }),
    });
    expect(titles(intakeOrderEntries(root, 'media'))).toEqual(['picture']);
    expect(titles(intakeOrderEntries(root, 'documents'))).toEqual([]);
    expect(titles(intakeOrderEntries(root, 'social'))).toEqual(['friend']);
  });

  test('contain the folders of all their categories, after somebody has copied the card of one', () => {
    const category = () =>
      note({ personalCategory: true, ...standard({ sourceLocator: 'korvo:standard-order:media' }) });
    const folder = (parent: string) => note({ personalCategory: true, packageParent: refTo(parent) });
    const root = projectOf({ media: category(), copy: category(), trip: folder('media'), party: folder('copy') });
    expect(titles(intakeOrderEntries(root, 'media'))).toEqual(['trip', 'party']);
  });

  test('show only matching elements below them', () => {
    const folder = (parent: string, ...held: string[]): ElementRow =>
      note({ personalCategory: true, packageParent: refTo(parent), ...standard({ relations: held.map(holds) }) });
    const holds = (id: string) => ({ type: 'collection', target: refTo(id), origin: 'user', confirmed: true }) as const;
    const root = projectOf({
      media: note({ personalCategory: true, ...standard({ sourceLocator: 'korvo:standard-order:media' }) }),
      trip: folder('media', 'day', 'plan', 'older'),
      day: note(standard({ relations: [holds('photo')] })),
      photo: note({}, { url: 'https://a.de/b.png' }),
      plan: note(),
      older: folder('trip'),
      lost: folder('circle', 'plan'),
      circle: folder('lost'),
    });
    const keyOf = (id: string) => JSON.stringify(['root', id]);
    expect(titles(intakeOrderEntries(root, 'media'))).toEqual(['trip', 'photo']);
    expect(titles(intakeOrderEntries(root, keyOf('trip')))).toEqual(['photo', 'older']);
    expect(titles(intakeOrderEntries(root, keyOf('lost')))).toContain('plan');
    expect(intakeOrderEntries(root, keyOf('gone'))).toEqual([]);
  });
});

describe('the top level', () => {
  const upload: FunctionalRecord = standard({
    versions: [{ id: 'v', mime: photo.mime, name: photo.name, createdAt: '2026-01-01T00:00:00.000Z' }],
  });
  const taken = (importId: string): FunctionalRecord => ({
    ...standard({ importId, kind: 'collection' }),
    packageParent: null,
  });
  const root = projectOf(
    {
      note: note(),
      category: note({ personalCategory: true }),
      intake: note({ personalCategory: true, ...standard({ sourceLocator: 'korvo:standard-order:media' }) }),
      tutorial: note(taken('catalogue:korvo:tutorial:gestures')),
      packet: note(taken('catalogue:bib-packet:ruv')),
      site: note({ ...standard({ kind: 'link' }), packageParent: null }, { url: `${SITE_ORIGIN}/` }),
      upload: note(upload, { assetId: 'photo' }),
    },
    { assets: { photo } },
  );
  const order = (from: BoardDocument) => titles(listTopLevelElements(from));

  test('starts with the main packet until the person sorts it', () => {
    expect(titles(listTopLevelElements(root, undefined, false))).toEqual([
      'site',
      'tutorial',
      'packet',
      'category',
      'note',
    ]);
    expect(order(root)).toEqual(['packet', 'tutorial', 'site', 'category', 'note']);
    const moved = moveTopLevelEntry(root, refTo('note'), -1);
    expect(order(moved)).toEqual(['packet', 'tutorial', 'site', 'note', 'category']);
    const first = moveTopLevelEntry(moved, refTo('tutorial'), -1);
    expect(order(first).slice(0, 2)).toEqual(['tutorial', 'packet']);
  });

  test('doesn’t change at its ends', () => {
    expect(moveTopLevelEntry(root, refTo('packet'), -1)).toBe(root);
    expect(moveTopLevelEntry(root, refTo('note'), 1)).toBe(root);
    expect(moveTopLevelEntry(root, refTo('upload'), 1)).toBe(root);
  });

  test('omits uploaded files', () => {
    expect(order(root)).not.toContain('upload');
    expect(titles(listUploads(root))).toEqual(['upload']);
  });

  test('lists files that were only put on a board, but neither archived ones nor the pictures of elements', () => {
    const file = { assetId: 'photo' };
    const cover = { assetId: 'photo', crop: DEFAULT_IMAGE_CROP };
    const boards = projectOf(
      {
        photo: { node: file },
        pass: { node: { ...file, elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, cover } } },
        film: { node: { ...file, source: 'https://a.de' } },
        older: { node: file },
      },
      { assets: { photo } },
    );
    expect(titles(listUploads(boards))).toEqual(['photo', 'older']);
    const later = setArchived(boards, refTo('older'), true);
    expect([titles(listUploads(later)), titles(intakeOrderEntries(later, 'media'))]).toEqual([['photo'], ['photo']]);
    expect(order(later)).toEqual([]);
  });

  test('removes an element that is filed below another one, and restores it', () => {
    const filed = setPackageParent(root, refTo('note'), refTo('category'));
    expect(order(filed)).not.toContain('note');
    expect(order(updateFunctionalRecord(filed, refTo('note'), { packageParent: null }))).toContain('note');
  });
});
