/*
 * Feeds package files to the validator and checks what it accepts or with which code it refuses.
 * `pack` makes a valid package of a folder `a` with a child `b` and two files, and most cases
 * change one part of it. The code matters as much as the refusal, because the first error found
 * decides it.
 */
import { expect, test } from 'vitest';
import { outcome } from '../../testing/outcome';
import { validateElementPackage } from './validate-package';

const data = (mime: string, letters = 'AAAA') => `data:${mime};base64,${letters}`;
/**
 * The type is written both into `mime` and into the data, so the two agree until a case overrides
 * one of them.
 */
const asset = (id: string, mime: string) => ({ id, name: id, mime, src: data(mime) });
/**
 * Items are folders unless a case says otherwise, so each can hold others.
 */
const item = (id: string, parent: string | null, fields: object = {}) => ({
  id,
  parent,
  title: id,
  body: '',
  folder: true,
  kind: 'collection',
  color: '#AAbb00',
  line: [],
  ...fields,
});

const fact = { kind: 'fact', issuer: 'Amt', locator: '3', sourceDate: '', medium: 'document' };
const layout = { height: 0, gap: 24 };
/**
 * `fields` change only the root item, `others` replace `b`, and `file` replaces whole lists beside
 * the items. Cases that name `b` in a line or a placement rely on the default for `others`.
 */
const pack = (fields: object = {}, others: readonly object[] = [item('b', 'a')], file: object = {}) => ({
  format: 'korvo-element',
  version: 1,
  root: 'a',
  items: [item('a', null, fields), ...others],
  assets: [asset('image', 'image/png'), asset('pdf', 'application/pdf')],
  ...file,
});

// Covers the edges of what is allowed: null or an empty text for no file, page 20,000, and 0 and 1
// as position.
test.each<[string, unknown]>([
  ['one item that is no folder', pack({ folder: false }, [])],
  ['no file where there could be one', pack({ asset: null, cover: '' })],
  [
    'all that an item can have',
    pack({
      asset: 'pdf',
      cover: 'image',
      wallpaper: 'image',
      retainPdfOnUninstall: true,
      line: ['b'],
      layouts: [{ id: 'b', layout }],
      related: ['b'],
      placements: [{ parent: 'b', level: 3, page: 20_000, hidden: true, x: 0, y: 1 }],
      citations: [{ title: '', fact, url: 'HTTP://example.org:8080' }],
    }),
  ],
  ['names that objects have by nature', pack({}, [item('__proto__', 'a'), item('constructor', '__proto__')])],
])('accepts %s', (_, value) => {
  // The round trip through JSON gives the validator what it would get from a file that was read.
  // It must return that same object, not a copy.
  const read = JSON.parse(JSON.stringify(value));
  expect(validateElementPackage(read)).toBe(read);
});

const many = (count: number, make: (index: number) => object) =>
  Array.from({ length: count }, (_, index) => make(index));
/**
 * The start of the data, `data:video/mp4;base64,`, has 22 characters, so the whole text is exactly
 * 29,360,128 long, the maximum for one file.
 */
const large = { ...asset('x', 'video/mp4'), src: data('video/mp4', 'A'.repeat(29_360_128 - 22)) };

// Counts go one past the limit: 200 items besides the root make 201, and 401 files exceed 400.
// Three files of maximum size are each allowed, but their 88,080,384 characters together are too
// many.
test.each<[string, unknown, string]>([
  ['nothing', null, 'editor-package'],
  ['a list', [], 'editor-package'],
  ['another format', { ...pack(), format: 'plexa' }, 'editor-package'],
  ['no item', { ...pack(), items: [] }, 'editor-package'],
  [
    'too many items',
    pack(
      {},
      many(200, (index) => item(`i${index}`, 'a')),
    ),
    'editor-package',
  ],
  ['too many files', { ...pack(), assets: many(401, (index) => asset(`f${index}`, 'image/png')) }, 'editor-package'],
  ['no root', { ...pack(), root: 1 }, 'editor-package'],
  ['a file twice', { ...pack(), assets: [asset('x', 'image/png'), asset('x', 'image/png')] }, 'editor-media'],
  ['a page in place of a picture', { ...pack(), assets: [asset('x', 'text/html')] }, 'editor-media'],
  ['a drawing that can run scripts', { ...pack(), assets: [asset('x', 'image/svg+xml')] }, 'editor-media'],
  ['data of another type', { ...pack(), assets: [{ ...asset('x', 'image/png'), mime: 'image/gif' }] }, 'editor-media'],
  ['a file that is too long', { ...pack(), assets: [{ ...large, src: `${large.src}A` }] }, 'editor-media'],
  [
    'files that are too long together',
    { ...pack(), assets: many(3, (id) => ({ ...large, id: `f${id}` })) },
    'editor-size',
  ],
  ['an item twice', pack({}, [item('a', 'a')]), 'editor-item'],
  ['a text for a flag', pack({ folder: 'yes' }), 'editor-item'],
  ['a colour by name', pack({ color: 'red' }), 'editor-item'],
  ['a PDF as cover', pack({ cover: 'pdf' }), 'editor-item'],
  ['no wallpaper where one is named', pack({ wallpaper: null }), 'editor-wallpaper'],
  ['a mark that says no', pack({ asset: 'pdf', retainPdfOnUninstall: false }), 'pdf-retention'],
  ['a mark on a picture', pack({ asset: 'image', retainPdfOnUninstall: true }), 'pdf-retention'],
  ['a layout for what isn’t in the line', pack({ layouts: [{ id: 'b', layout }] }), 'line-block-layout'],
  [
    'a layout out of range',
    pack({ line: ['b'], layouts: [{ id: 'b', layout: { height: 161, gap: 0 } }] }),
    'line-block-layout',
  ],
  [
    'a citation from a file server',
    pack({ citations: [{ title: '', fact, url: 'ftp://example.org' }] }),
    'editor-source',
  ],
  ['a citation with a script', pack({ citations: [{ title: '', fact, url: 'javascript:alert(1)' }] }), 'editor-source'],
  ['a citation with a login', pack({ citations: [{ title: '', fact, url: 'https://a:b@c.de' }] }), 'editor-source'],
  ['a citation of a topic', pack({ citations: [{ title: '', fact: { kind: 'topic' } }] }), 'editor-source'],
  [
    'a citation without an issuer',
    pack({ citations: [{ title: '', fact: { ...fact, issuer: '' } }] }),
    'source-issuer',
  ],
  ['a place on no page', pack({ placements: [{ parent: 'a', level: 1, page: 20_001 }] }), 'editor-placement'],
  ['half a place', pack({ placements: [{ parent: 'a', level: 1, x: 0.5 }] }), 'editor-placement'],
  ['a place below nobody', pack({ placements: [{ parent: 'c', level: 1 }] }), 'editor-reference'],
  ['a line to nobody', pack({ line: ['c'] }), 'editor-reference'],
  ['an item below one that holds nothing', pack({ folder: false }), 'editor-parent'],
  ['a second top', pack({}, [item('b', null)]), 'editor-parent'],
  ['items that hold each other', pack({}, [item('b', 'c'), item('c', 'b')]), 'editor-cycle'],
  [
    'a root that isn’t there',
    { ...pack({}, [item('b', 'c'), item('c', 'b')]), items: [item('b', 'c'), item('c', 'b')] },
    'editor-cycle',
  ],
])('refuses %s', (_, value, code) => {
  // Some codes come from a later check than the name suggests. Without its root, `b` and `c` still
  // have folders as parents, so only the walk from the root notices and reports `editor-cycle`.
  // `source-issuer` comes from the check of the source itself.
  expect(outcome(() => validateElementPackage(value))).toBe(code);
});

// With one more letter the same file is refused above, so both cases together fix the limit
// exactly.
test('accepts files of the maximum size', () => {
  expect(validateElementPackage({ ...pack(), assets: [large] })).toBeTruthy();
});
