import { describe, expect, test } from 'vitest';
import type { Locale } from '../../base/languages';
import type { DatedNode } from '../../model/board/stored-dates';
import type { NodeKind } from '../../model/board/types';
import { boardOf, connection, element } from '../../testing/boards';
import { cardMarks } from './card-marks';
import { pictureLayout, pictureName } from './picture-layout';
import { wrapCanvasText } from './text-block';

/** Every letter is half as wide as its font is high. */
const measure = (text: string, font: string) => (text.length * Number(/(\d+)px/.exec(font)![1])) / 2;

describe('the size of a picture', () => {
  test.each([
    [1000, 500, 2280, 1280],
    [6000, 4000, 5966, 4023],
    [20_000, 300, 8192, 179],
  ])('of %i × %i units', (w, h, width, height) => {
    const board = boardOf('root', [element('a', { w, h })]);
    expect(pictureLayout(board)).toMatchObject({ width, height, origin: { x: -70, y: -70 }, background: '#f6f4ed' });
  });

  test('of an empty board', () => {
    expect(pictureLayout(boardOf('root', []))).toMatchObject({ width: 2480, height: 1720 });
  });
});

test('text without a ground of its own turns light on a dark board, unless a colour was chosen for it', () => {
  const nodes = [
    element('heading', { fill: 'transparent', color: '#203f35' }),
    element('red', { fill: 'transparent', color: '#a02020' }),
    element('card', { fill: '#f6df9d', color: '#203f35' }),
    element('star', { fill: '#f6df9d', color: '#203f35' }, 'symbol'),
  ];
  const inks = (background: 'dark' | 'dots') =>
    pictureLayout(boardOf('root', nodes, { background })).cards.map(({ color }) => color);
  expect(inks('dark')).toEqual(['#fffaf3', '#a02020', '#203f35', '#fffaf3']);
  expect(inks('dots')).toEqual(['#203f35', '#a02020', '#203f35', '#203f35']);
});

test('a selection leaves out ink and connections to others', () => {
  const nodes = [element('a'), element('b', { x: 900 }), element('c', { x: 2000 }), element('f', {}, 'frame')];
  const points = [{ x: 0, y: 0 }];
  const board = boardOf('root', nodes, {
    edges: [connection('a', 'b', { style: 'double' }), connection('b', 'c', { style: 'ribbon' })],
    strokes: [{ id: 's', points, color: '#000000', width: 2, opacity: 1, brush: 'pen' }],
  });
  const shown = (selection?: string[]) => {
    const { frames, cards, edges, strokes } = pictureLayout(board, selection);
    return [frames, cards, edges.map(({ edge }) => edge), strokes].map((list) => list.map(({ id }) => id));
  };
  expect(shown()).toEqual([['f'], ['a', 'b', 'c'], ['a-b', 'b-c'], ['s']]);
  expect(shown(['b', 'a'])).toEqual([[], ['a', 'b'], ['a-b'], []]);

  const [double, ribbon] = pictureLayout(board).edges;
  expect(double!.heads.map(([, tip]) => tip)).toEqual([double!.path.to, double!.path.from]);
  expect(double!.heads[0]![0].x).toBeLessThan(double!.path.to.x);
  expect(ribbon).toMatchObject({ lineWidth: 10, opacity: 0.4, heads: [] });
});

test.each([
  ['Garten: Plan/2026 „neu“', false, 'Garten Plan2026 neu.png'],
  ['خطة الحديقة', true, 'خطة الحديقة-selection.png'],
  ['…!?', false, 'Plexa.png'],
  ['a'.repeat(99), false, `${'a'.repeat(60)}.png`],
])('the file of "%s"', (title, isSelection, name) => {
  expect(pictureName(title, isSelection)).toBe(name);
});

test.each([
  ['one two three', 7, ['one two', 'three']],
  ['a\n\nb  ', 9, ['a', '', 'b']],
  ['to abcdefgh i', 4, ['to', 'abcd', 'efgh', 'i']],
  ['', 4, ['']],
])('%j in lines of %i letters', (text, width, lines) => {
  expect(wrapCanvasText((part) => part.length, text, width)).toEqual(lines);
});

describe('the words on a card', () => {
  const marksOf = (kind: NodeKind, fields: Partial<DatedNode>) =>
    cardMarks(element('x', fields, kind), 'de', measure, '', fields);
  const words = (kind: NodeKind, fields: Partial<DatedNode>) =>
    marksOf(kind, fields).flatMap((mark) => (mark.type === 'text' ? [mark.text] : []));
  const mapping = { id: 'r-1', from: 'm-1', to: 'm-2', targetLanguage: 'fr', kind: 'partial', note: 'fast' };

  test.each<[kind: NodeKind, fields: Partial<DatedNode>, expected: string[]]>([
    ['quote', { text: 'Ja' }, ['“Ja”']],
    ['swatch', { text: '', fill: '#203f35' }, ['#203f35']],
    ['note', { text: 'a', body: 'b\nc', h: 100 }, ['a', 'b…']],
    ['list', { text: 'a', body: '[x] b\n\n[ ] c\n' }, ['a', 'b', 'c']],
    ['table', { body: 'a | b\nc' }, ['a', 'b', 'c']],
    ['shape', { text: 'a', body: 'b' }, ['a']],
    ['note', { text: 'a', start: '2031-01-10', tags: 'b, c', body: 'd' }, ['10. Jan. 2031', '#b #c', 'a', 'd']],
    ['task', { text: 'a', start: '2031-01-10', tags: 'b' }, ['10. Jan. 2031', 'a']],
  ])('%s %j', (kind, fields, expected) => {
    expect(words(kind, fields)).toEqual(expected);
  });

  test('go on with what is known about the element, however long its text is', () => {
    for (const body of ['', 'b', 'lang '.repeat(99)]) {
      const marks = cardMarks(element('x', { body, h: 120 }), 'de', measure, '81,00 €');
      expect(marks.at(-1)).toMatchObject({ text: '81,00 €' });
    }
    expect(cardMarks(element('x', {}, 'task'), 'de', measure, '81,00 €')).toHaveLength(2);
  });

  test('are those of the screen for records and definitions', () => {
    const record = words('note', { text: 'Wort', body: JSON.stringify(mapping), h: 400, w: 400 });
    expect(record.join(' ')).not.toContain('{');
    expect(record.at(-1)).toBe('fast');
    expect(words('note', { officialDefinitionId: 'ruv-metamodel-v1:zeit', w: 400 })[0]).toBe('Zeit');
  });

  test('begin on the right in Arabic, box first', () => {
    const places = (text: string) =>
      marksOf('list', { text, body: `[ ] ${text}`, w: 240 }).map((mark) => 'x' in mark && mark.x);
    expect([places('Brot'), places('خبز')]).toEqual([
      [20, 20, 44],
      [220, 206, 196],
    ]);
  });

  test('have their date on the side on which they begin, whatever language it is in', () => {
    const sides = (text: string, locale: Locale) =>
      cardMarks(element('x', { text }), locale, measure, '', { start: '2031-01-10' }).map(
        (mark) => mark.type === 'text' && mark.align,
      );
    // The name of a new note is shown in Arabic.
    expect([sides('Brot', 'ar'), sides('خبز', 'de'), sides('Notiz', 'ar')]).toEqual([
      ['left', 'left'],
      ['right', 'right'],
      ['right', 'right'],
    ]);
  });

  test('tick what is done', () => {
    const ticks = (fields: Partial<DatedNode>) => marksOf('task', fields).filter(({ type }) => type === 'line').length;
    expect([ticks({ status: 'done' }), ticks({})]).toEqual([1, 0]);
  });
});
