import { expect, test } from 'vitest';
import { createBoard, createNode } from '../../../model/board/create';
import { boardOf, element } from '../../../testing/boards';
import { captureOffers, namesakeOf } from './capture-offers';

const board = {
  ...createBoard('Wohnung'),
  nodes: Array.from({ length: 6 }, (_, at) => createNode('note', 0, 0, { text: `Zettel ${at}` })),
};
const offersFor = (typed: string) => captureOffers(board, board, typed, 'de');

test.each([
  ['noti', true, []],
  ['Fot', false, ['image']],
  ['dokument', false, ['file']],
  ['  ', false, []],
])('"%s" offers a thought: %s, and files: %j', (typed, thought, kinds) => {
  const offers = offersFor(typed);
  expect(offers.thought).toBe(thought);
  expect(offers.files.map(({ kind }) => kind)).toEqual(kinds);
});

test.each([
  ['https://garten.example/kompost', 'https://garten.example/kompost'],
  ['https://garten.example und mehr', ''],
  ['http://garten.example', ''],
])('"%s" offers the link "%s"', (typed, link) => {
  expect(offersFor(typed).link).toBe(link);
});

test('without a query there are six concepts, with one up to four known elements', () => {
  expect(offersFor('')).toMatchObject({ known: [], blocks: [] });
  expect(offersFor('').concepts).toHaveLength(6);
  expect(offersFor('zettel').known).toHaveLength(4);
});

test.each([
  ['CAFE offnet', true],
  ['hafen pier', true],
  // A word keeps a copy of its element's text, which may be a former one.
  ['ufermauer essen', false],
  ['hafen abends', false],
  ['dada', false],
])('"%s" finds the element: %s', (typed, isFound) => {
  const word = {
    id: 'w',
    form: 'Kai',
    meaning: 'Ufermauer',
    kind: 'element',
    aliases: ['Pier'],
    context: 'dada-4711',
    source: '',
  } as const;
  const cafe = element('a', { text: 'Café am Hafen', body: 'Öffnet um acht', tags: 'Essen', word });
  const town = boardOf('stadt', [cafe]);
  expect(captureOffers(town, town, typed, 'de').known.map(({ node }) => node)).toEqual(isFound ? [cafe] : []);
});

test('the exact name of a function, in any language, is that function', () => {
  expect(namesakeOf(offersFor('timer'), 'Timer').block?.id).toBe('timer');
  expect(namesakeOf(offersFor('ordnung'), 'ORDNUNG').concept?.key).toBe('ordnung');
  expect(namesakeOf(offersFor('ordn'), 'ordn')).toEqual({});
});
