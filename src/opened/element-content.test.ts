import { expect, test } from 'vitest';
import { CONTENT_RECOGNITION_SOURCE } from '../content/vocabulary/element-provenance';
import type { BoardAsset, BoardNode, NodeKind } from '../model/board/types';
import { findElement } from '../model/edit/element-index';
import type { ElementFact } from '../model/records/element-fact';
import { DEFAULT_ELEMENT_PRESENTATION } from '../model/records/element-presentation';
import type { ElementStandard } from '../model/records/element-standard';
import { DEFAULT_IMAGE_CROP } from '../model/records/image-crop';
import { type ElementRow, projectOf } from '../testing/boards';
import { elementContent } from './element-content';

const asset = (id: string, mime: string): BoardAsset => ({
  id,
  name: id,
  mime,
  src: `data:${mime};base64,${btoa(id)}`,
});
const FILES = {
  photo: asset('photo', 'image/jpeg'),
  new: asset('new', 'image/jpeg'),
  film: asset('film', 'video/mp4'),
  old: asset('old', 'application/pdf'),
  paper: asset('paper', 'application/pdf'),
  table: asset('table', 'text/csv'),
  letter: asset('Grüße', 'text/plain'),
  damaged: { ...asset('damaged', 'text/plain'), src: 'data:text/plain;base64,A' },
};

const known = (element: Partial<ElementStandard>) => ({
  element: { version: 1, kind: 'document', visibility: 'personal', ...element } as ElementStandard,
});

function contentOf(row: ElementRow, others: Record<string, ElementRow> = {}) {
  const root = projectOf({ shown: row, ...others }, { assets: FILES });
  return elementContent(root, findElement(root, { boardId: 'root', nodeId: 'shown' })!, 'de');
}

const [presentation, crop] = [DEFAULT_ELEMENT_PRESENTATION, DEFAULT_IMAGE_CROP];
const PICTURE = 'https://bilder.example/haus.jpg';

test.each<[what: string, node: Partial<BoardNode> & { kind?: NodeKind }, medium: object | undefined]>([
  ['a photo', { assetId: 'photo' }, { kind: 'image', src: FILES.photo.src }],
  [
    'a photo that was replaced',
    { kind: 'image', assetId: 'photo', elementPresentation: { ...presentation, cover: { assetId: 'new', crop } } },
    { kind: 'image', src: FILES.new.src },
  ],
  ['a film', { assetId: 'film' }, { kind: 'video', src: FILES.film.src }],
  ['a paper', { assetId: 'paper' }, { kind: 'pdf', src: FILES.paper.src }],
  ['a table', { assetId: 'table' }, { kind: 'file', file: FILES.table }],
  ['a picture of the app', { kind: 'image', assetId: 'builtin:paper-flower' }, { kind: 'image' }],
  ['a file that is gone', { kind: 'image', assetId: 'lost', url: PICTURE }, undefined],
  ['a picture on the web', { url: PICTURE }, { kind: 'image', src: PICTURE }],
  ['the page of a picture', { url: 'https://wiki.example/wiki/File:Haus.jpg' }, undefined],
  ['the page of a film', { kind: 'video', url: 'https://wiki.example/wiki/Datei:Fest.webm' }, undefined],
  ['a file of a wiki', { url: 'https://wiki.example/wiki/Special:FilePath/Haus.jpg' }, { kind: 'image' }],
  ['a recording on the web', { url: 'https://ton.example/lied.mp3?x=1' }, { kind: 'audio' }],
  ['a paper on the web', { url: 'https://amt.example/antrag.pdf' }, { kind: 'pdf' }],
  ['a page of it', { url: 'https://amt.example/antrag.pdf#page=2' }, { kind: 'pdf', page: 2 }],
])('%s', (_, node, medium) => {
  const shown = contentOf({ node }).medium;
  if (medium) expect(shown).toMatchObject(medium);
  else expect(shown).toBeUndefined();
});

test('an element taken from another one shows the cited file version, and its text', () => {
  const source = { boardId: 'root', nodeId: 'source' };
  const versions = [{ id: 'first', mime: 'application/pdf', name: 'a', createdAt: '2026-01-02', assetId: 'old' }];
  const others = { source: { node: { assetId: 'paper', body: 'Neu' }, record: known({ versions }) } };
  const copy = (sourceVersion?: string) =>
    contentOf({ node: {}, record: known({ sourceRef: source, sourceVersion }) }, others);
  expect(copy('first')).toMatchObject({ medium: { src: FILES.old.src }, text: 'Neu' });
  expect(copy()).toMatchObject({ medium: { src: FILES.paper.src } });
});

test('what somebody has noted about a text stands above it, not in its place', () => {
  const letter = { node: { assetId: 'letter', body: 'Beantwortet' } };
  expect(contentOf(letter).text).toBe('Beantwortet\n\nGrüße');
  const sourceRef = { boardId: 'root', nodeId: 'letter' };
  const payment = {
    node: { body: '119 €' },
    record: known({ sourceRef, originSource: CONTENT_RECOGNITION_SOURCE }),
  };
  expect(contentOf(payment, { letter }).text, 'read in it').toBe('119 €\n\nGrüße');
});

test('a text in an old encoding is shown, though nothing was recognised in it', () => {
  expect(contentOf({ node: { assetId: 'letter' } }).text).toBe('Grüße');
  expect(contentOf({ node: { assetId: 'table' } }).text).toBe('');
});

test('a damaged text can be opened, with what was recognised in it', () => {
  const node = { assetId: 'damaged' };
  expect(contentOf({ node })).toMatchObject({ medium: { kind: 'file' }, text: '' });
  const extractedText = 'a'.repeat(16_000);
  expect(contentOf({ node, record: known({ extractedText }) }).text).toBe(extractedText);
});

test('a long text is shown to its end, though only its beginning was recognised', () => {
  const words = 'Strg-D beendet die Shell. '.repeat(1000).trim();
  const book = { ...asset('book', 'text/plain'), src: `data:text/plain;base64,${btoa(words)}` };
  const row = (extractedText?: string) => ({ node: { assetId: 'book' }, record: known({ extractedText }) });
  const beginning = words.slice(0, 15_999);
  const textOf = (extractedText?: string, isBrief?: boolean) => {
    const root = projectOf({ shown: row(extractedText) }, { assets: { book } });
    return elementContent(root, findElement(root, { boardId: 'root', nodeId: 'shown' })!, 'de', isBrief).text;
  };
  expect(textOf(beginning) === words, 'recognised').toBe(true);
  expect(textOf(beginning, true) === `${beginning}…`, 'among other cards').toBe(true);
  expect(textOf() === words, 'too long for that').toBe(true);
});

test('of a calendar file people see where an appointment is, and not how the file is written', () => {
  const visit = ['DTSTART:20261028', 'SUMMARY:EKG', 'LOCATION:Praxis\\, 2. Stock', 'DESCRIPTION:Karte\\nHandtuch'];
  const event = ['BEGIN:VEVENT', ...visit, 'END:VEVENT'];
  const calendar = (...lines: string[]) =>
    known({ extractedText: ['BEGIN:VCALENDAR', 'VERSION:2.0', ...lines, 'END:VCALENDAR'].join('\n') });
  const words = 'Praxis, 2. Stock\nKarte\nHandtuch';
  const file = { node: { assetId: 'letter' }, record: calendar(...event) };
  expect(contentOf(file).text).toBe(`28. Oktober 2026\n${words}`);
  const record = known({ ...file.record.element, sourceRef: { boardId: 'root', nodeId: 'file' } });
  expect(contentOf({ record }, { file }).text).toBe(words);
  const both = `28. Oktober 2026\nEKG\n${words}`;
  expect(contentOf({ ...file, record: calendar(...event, ...event) }).text).toBe(`${both}\n\n${both}`);
});

test.each([
  ['a day', '20261028', '20261029', ''],
  ['several days', '20261028', '20261031', '28. Oktober 2026 – 30. Oktober 2026'],
  ['an hour in no known zone', '20261028T0815', undefined, '28.10.2026, 08:15'],
  ['an hour that ends', '20261028T0815', '20261028T0900', '28.10.2026, 08:15–09:00 Uhr'],
])('an appointment out of a calendar file tells more than its date when there is more: %s', (_, start, end, text) => {
  const lines = [`DTSTART:${start}`, ...(end ? [`DTEND:${end}`] : [])];
  const extractedText = ['BEGIN:VCALENDAR', 'BEGIN:VEVENT', ...lines, 'END:VEVENT', 'END:VCALENDAR'].join('\n');
  const record = known({ extractedText, sourceRef: { boardId: 'root', nodeId: 'file' } });
  const file = { node: { assetId: 'letter' }, record: known({ extractedText }) };
  expect(contentOf({ record }, { file }).text).toBe(text);
});

test('what a tool has stored is shown as people read it', () => {
  const body = JSON.stringify({ id: 'r-1', from: 'm-1', to: 'm-2', targetLanguage: 'en', kind: 'partial', note: '' });
  expect(contentOf({ node: { body } }).text).toBe('Teilweise entsprechend · EN');
});

test('a picture named by its source is shown with its credit, unless that is unconfirmed', () => {
  const sourceURI = 'https://archiv.example/1';
  const fact = (property: ElementFact['property'], value: string, fields: Partial<ElementFact> = {}): ElementFact => {
    return { property, value, origin: 'source', confirmed: true, source: sourceURI, ...fields };
  };
  const facts = [
    fact('author', 'Jana', { confirmed: false }),
    fact('author', 'Ada'),
    fact('license', 'CC BY 4.0'),
    fact('licenseURL', 'https://creativecommons.org/licenses/by/4.0/'),
  ];
  const show = (...more: ElementFact[]) =>
    contentOf({ record: known({ kind: 'image', lineKind: 'medium', sourceURI, facts: [...facts, ...more] }) }).medium;
  expect(show(fact('mediaURL', PICTURE))).toEqual({
    kind: 'image',
    src: PICTURE,
    credit: { author: 'Ada', license: 'CC BY 4.0', licenseUrl: 'https://creativecommons.org/licenses/by/4.0/' },
  });
  expect(show(fact('mediaURL', PICTURE, { source: 'https://anders.example/' }))).toBeUndefined();
});

test('a thought beside a book shows its own words, those of the book, and their page', () => {
  const locator = 'page:7;box:{"x":0,"y":0.1,"w":1,"h":0.2};quote:Die Kaution\nbeträgt';
  const thought = {
    sourceRef: { boardId: 'root', nodeId: 'book' },
    importId: 'bib-note:root:n',
    sourceLocator: locator,
  };
  const row = { node: { text: 'In Raten?', body: 'In Raten?\nUte fragen' }, record: known(thought) };
  expect(contentOf(row, { book: { node: { assetId: 'paper' } } })).toMatchObject({
    medium: { kind: 'page', page: { sourceLocator: 'page:7' }, quote: 'Die Kaution\nbeträgt' },
    text: 'In Raten?\nUte fragen',
  });
  expect(contentOf(row).medium, 'the book is gone').toEqual({ kind: 'page', quote: 'Die Kaution\nbeträgt' });
});
