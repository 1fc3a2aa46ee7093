/*
 * Tests the main-map document as a whole: which fault is reported first, what the normal form
 * keeps, and whether a moved or removed element is followed everywhere. The second half builds one
 * document that names a single element in as many places as possible, then searches its JSON text
 * for the element's board id. A new kind of reference that remapping should follow belongs in that
 * document, or these tests won't notice when it is missed.
 */
import { describe, expect, test } from 'vitest';
import { outcome } from '../../../testing/outcome';
import { elementKey } from '../element-ref';
import { remapMainmapDocument, validateMainmapDocument } from './mainmap-document';
import { DEFAULT_ORDER_DESIGNS } from './order-design';

const document = { version: 1, theme: 'cream' } as const;
const refOf = (nodeId: string, boardId = 'root') => ({ boardId, nodeId });
/**
 * Takes any value as the scope, so that faulty ones can be built too.
 */
const scopes = (key: string, scope: unknown) => ({ priorityScopes: { [key]: scope } });

describe('the main-map document', () => {
  // Several cases hold two faults to fix the order of checks: the owner's name before the
  // elements, a scope's references before its ids, the selections before the workspace, and the
  // workspace before the standard orders. The name of 121 characters is refused with the code of
  // the document, not one of its own.
  test.each<[string, object, string]>([
    ['an unknown theme', { theme: 'dark' }, 'mainmap-document'],
    ['a long owner before bad elements', { ownerName: 'a'.repeat(121), elementRefs: 1 }, 'mainmap-document'],
    ['an element without a node', { elementRefs: [{ boardId: 'root' }] }, 'element-references'],
    ['scopes in a list', { priorityScopes: [] }, 'priority-scopes'],
    ['a scope without ids', scopes('a', { refs: [] }), 'priority-scope'],
    ['a scope with a reserved name', scopes('constructor', { refs: [], ids: [] }), 'priority-scope'],
    [
      'a scope whose element has no node',
      scopes('a', { refs: [{ boardId: 'root' }], ids: [''] }),
      'element-references',
    ],
    ['a scope with an empty id', scopes('a', { refs: [], ids: [''] }), 'profile-selection'],
    ['a map that is a list', { spatial: [] }, 'spatial'],
    ['an origin too far out', { spatial: { origin: { col: 301, row: 0 } } }, 'spatial-origin'],
    ['a background by name', { spatial: { background: 'red' } }, 'spatial-background'],
    ['hidden items in a table', { spatial: { hidden: {} } }, 'spatial-hidden'],
    ['half a cell', { spatial: { positions: { a: { col: 0.5, row: 0 } } } }, 'spatial-position'],
    ['a label of a plain item', { labels: { apps: 'Apps' } }, 'element-labels'],
    ['a design for another surface', { appearance: { outer: DEFAULT_ORDER_DESIGNS.inner } }, 'order-design'],
    ['an empty item before a bad workspace', { homeItems: [''], functionalWorkspace: 1 }, 'profile-selection'],
    ['a faulty workspace before faulty orders', { standardOrders: 1, functionalWorkspace: 1 }, 'functional-workspace'],
  ])('refuses %s', (_, fields, code) => {
    expect(outcome(() => validateMainmapDocument({ ...document, ...fields }))).toBe(code);
  });

  test('is normalized and cached', () => {
    const [a, b] = [refOf('a'), refOf('b')];
    // Empty texts aren't treated alike: an empty `centerId` is dropped, while an empty
    // `profileName` stays. A null origin counts as missing. `toString` is allowed as the id of a
    // position, although `constructor` is refused as the name of a scope.
    const result = validateMainmapDocument({
      ...document,
      title: 'unknown',
      centerId: '',
      profileName: '',
      elementRefs: [a, b, { ...a, title: 'again' }],
      homeItems: ['x', 'y', 'x'],
      spatial: { origin: null, hidden: ['x', 'x'], positions: { toString: { col: 1, row: 2 } } },
      labels: { '@folder:apps': 'Apps' },
      priorityScopes: { a: { refs: [a, a], ids: ['x', 'x'], title: 'unknown' } },
      appearance: { inner: DEFAULT_ORDER_DESIGNS.inner },
    });
    expect(result).toStrictEqual({
      ...document,
      profileName: '',
      elementRefs: [a, b],
      homeItems: ['x', 'y'],
      spatial: { hidden: ['x'], positions: { toString: { col: 1, row: 2 } } },
      labels: { '@folder:apps': 'Apps' },
      priorityScopes: { a: { refs: [a], ids: ['x'] } },
      appearance: { inner: DEFAULT_ORDER_DESIGNS.inner },
    });
    // A validated document is known again and returned as it is.
    expect(validateMainmapDocument(result)).toBe(result);
    // With another theme the document is a new object, but the unchanged scopes must keep their
    // identity.
    expect(validateMainmapDocument({ ...result, theme: 'white' }).priorityScopes).toBe(result.priorityScopes);
  });
});

describe('an element that many records refer to', () => {
  // Only `element` lies on the board `old`; the others stay on `root`. A mapping can therefore
  // pick it out by its board, and whatever else changes is a mistake.
  const [element, work, folder, map] = [refOf('element', 'old'), refOf('work'), refOf('folder'), refOf('map')];
  const key = elementKey(element);
  const card = { x: 1, y: 2, size: 144, page: 1, open: false };
  // The desk names the element in three ways: as the key of a book, as the `book` of a note and as
  // that note's `ref`. The same desk is used for the workspace and for the reading map.
  const desk = {
    version: 1,
    legacyImported: true,
    books: { [key]: card },
    notes: [{ ...card, id: 'note', text: 'Gedanke', book: key, sourcePage: 3, ref: element }],
    frames: [],
  };
  const placement = { table: 'work', parent: work, level: 1, links: [element] };
  // Validated at once, so that the tests start from a normal form and the last one can compare by
  // identity. The element appears as a plain reference, as a table key and inside the text of
  // `sourceURI`.
  const named = validateMainmapDocument({
    ...document,
    elementRefs: [element],
    priorityScopes: { '@standard:notes': { refs: [element, work], ids: [] } },
    standardOrders: { version: 1, records: { [key]: { favorite: true } } },
    functionalWorkspace: {
      version: 1,
      visible: ['bib'],
      assignments: { [key]: ['bib'], [elementKey(map)]: ['bib'] },
      records: {
        [key]: {
          element: { version: 1, kind: 'document', visibility: 'personal', sourceURI: 'korvo:element:old:element' },
          orderPlacements: [{ ...placement, links: [] }],
        },
        [elementKey(folder)]: {
          packageParent: element,
          orderFolder: { work: element },
          orderFolderViews: [{ work: null, members: [element, work], excluded: [] }],
          historyLinks: [{ target: element }, { target: work }],
        },
        [elementKey(map)]: {
          orderPlacements: [placement],
          functionalMap: {
            version: 1,
            profile: 'bib',
            members: [element],
            views: { [key]: { position: 1 } },
            deskState: desk,
          },
        },
      },
      deskState: desk,
    },
  });
  // The word boundaries matter: without them `folder`, which contains the same three letters,
  // would count as a hit.
  const isNamedIn = (value: unknown) => /\bold\b/.test(JSON.stringify(value));

  test('is updated in all of them', () => {
    // Makes sure the search finds the element at first; otherwise its absence after the move would
    // prove nothing.
    expect(isNamedIn(named)).toBe(true);
    const moved = remapMainmapDocument(named, (ref) => (ref.boardId === 'old' ? { ...ref, boardId: 'new' } : ref));
    expect(isNamedIn(moved)).toBe(false);
    // Replacing the board id throughout the JSON text must give the same document as remapping,
    // which shows that every mention moved and nothing else changed.
    expect(JSON.parse(JSON.stringify(named).replaceAll(/\bold\b/g, 'new'))).toEqual(JSON.parse(JSON.stringify(moved)));
    // The trip through JSON makes new objects, so the validator has to read the moved document
    // afresh.
    expect(validateMainmapDocument(JSON.parse(JSON.stringify(moved)))).toEqual(moved);
  });

  test('is removed from all of them', () => {
    // The mapping gives null for the element, which means that it is gone.
    const rest = remapMainmapDocument(named, (ref) => (ref.boardId === 'old' ? null : ref));
    expect(isNamedIn(rest)).toBe(false);
    expect(validateMainmapDocument(JSON.parse(JSON.stringify(rest)))).toEqual(rest);
    // The places react differently: the package parent becomes null, the order folder disappears
    // because its single entry is gone, and the lists lose just the one reference. The folder's
    // record itself stays, as its own element still exists.
    expect(rest.functionalWorkspace?.records[elementKey(folder)]).toStrictEqual({
      packageParent: null,
      orderFolderViews: [{ work: null, members: [work], excluded: [] }],
      historyLinks: [{ target: work }],
    });
  });

  test('changes none of them while it isn’t moved', () => {
    // The mapping returns equal copies, not the same references, so the document keeps its
    // identity only if places are compared by value.
    expect(remapMainmapDocument(named, (ref) => ({ ...ref }))).toBe(named);
  });
});
