import { describe, expect, test } from 'vitest';
import { ATLAS_VOLUMES } from '../../content/library/volumes';
import { SITE_ORIGIN } from '../../content/settings';
import { PACKAGE_CITATION_SOURCE } from '../../content/vocabulary/element-provenance';
import { boardOf, element } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import type { BoardAsset, BoardDocument } from '../board/types';
import { removeNodesEverywhere } from '../edit/removing/remove-nodes';
import { writeElementStandard } from '../edit/write-standard';
import { editStandardElement } from '../element/edit-element';
import type { ElementRef } from '../records/element-ref';
import type { ElementStandard } from '../records/element-standard';
import { functionalRecordOf, functionalWorkspaceOf } from '../records/functional-workspace';
import type { SourceEvent, SourceFact } from '../records/source-order';
import { openSourceOriginal } from './open-source-original';
import { createSourceOriginal, type SourceOrderInput, saveSourceOrder } from './save-source-order';
import { listSourceOrders, sourceEventsOf, sourceFactsOf, sourceOrderChain, uppermostSources } from './source-orders';

const refTo = (nodeId: string): ElementRef => ({ boardId: 'root', nodeId });
const page = refTo('page');
const scan = refTo('scan');
const plain = refTo('plain');

const fileOf = (id: string): BoardAsset => ({
  id,
  name: `${id}.pdf`,
  mime: 'application/pdf',
  src: 'data:application/pdf;base64,JVBERi0=',
});
const version = (id: string, assetId: string) => ({
  id,
  assetId,
  mime: 'application/pdf',
  name: 'x',
  createdAt: '2026-01-01T00:00Z',
});
const versions = [version('v1', 'old'), version('v2', 'new')];

const start = writeElementStandard(
  boardOf(
    'root',
    [element('page', { url: 'https://example.org/a' }), element('scan', { assetId: 'new' }), element('plain')],
    { assets: { old: fileOf('old'), new: fileOf('new') } },
  ),
  scan,
  { versions, contentVersion: 'v1' },
);

const event = (fields: Partial<SourceEvent> = {}): SourceEvent => ({
  kind: 'event',
  end: '',
  participant: 'Stadt',
  context: '',
  level: '',
  direction: 'open',
  effect: '',
  ...fields,
});
const fact = (fields: Partial<SourceFact> = {}): SourceFact => ({
  kind: 'fact',
  issuer: 'Archiv',
  locator: 'S. 12',
  sourceDate: '',
  medium: 'document',
  ...fields,
});

const { root: withTopic, ref: topic } = saveSourceOrder(start, { title: 'Hafen', data: { kind: 'topic' } });
const addEvent = (root: BoardDocument, title: string, day: string) =>
  saveSourceOrder(root, { title, body: 'baut', parent: topic, start: day, data: event() });
const { root: withEvent, ref: harbour } = addEvent(withTopic, 'Bau', '1890-05-01');
const { root, ref: proof } = saveSourceOrder(withEvent, {
  title: 'Plan',
  parent: harbour,
  original: scan,
  data: fact(),
});
const entryAt = (project: BoardDocument, ref: ElementRef) =>
  listSourceOrders(project).find((entry) => entry.ref.nodeId === ref.nodeId)!;

describe('history from sources', () => {
  test('is connected from the topic to the original', () => {
    expect(entryAt(root, proof)).toMatchObject({ parent: harbour, original: scan, version: 'v1', data: fact() });
    expect(sourceOrderChain(root, proof)).toEqual({ topic, event: harbour, fact: proof });
    expect(sourceOrderChain(root, scan)).toBeUndefined();
    expect(sourceFactsOf(listSourceOrders(root), harbour).map(({ ref }) => ref)).toEqual([proof]);
    expect(functionalWorkspaceOf(root).assignments[`["root","${proof.nodeId}"]`]).toEqual(['history']);
    expect(functionalRecordOf(root, harbour)).toMatchObject({ historyRole: 'event', element: { lineKind: 'event' } });
  });

  test('lists events by date, then by title, those without a date last', () => {
    const more = [
      ['Ohne', ''],
      ['Streik', '1890-05-01'],
      ['Anfang', '1880-01-01'],
    ] as const;
    const project = more.reduce((before, [title, day]) => addEvent(before, title, day).root, root);
    const titles = sourceEventsOf(listSourceOrders(project), topic).map(({ node }) => node.text);
    expect(titles).toEqual(['Anfang', 'Bau', 'Streik', 'Ohne']);
  });

  test('lists first what lies in nothing else, but no facts that came with a work', () => {
    const first = (project: BoardDocument) => uppermostSources(project).map(({ node }) => node.text);
    expect(first(root)).toEqual(['Hafen']);
    expect(first(removeNodesEverywhere(root, [topic]))).toEqual(['Bau']);
    const withoutEvent = removeNodesEverywhere(root, [harbour]);
    expect(first(withoutEvent)).toEqual(['Hafen', 'Plan']);
    const cited = writeElementStandard(withoutEvent, proof, { originSource: PACKAGE_CITATION_SOURCE });
    expect(first(cited)).toEqual(['Hafen']);
  });

  test('keeps its place when it is edited, and the cited version', () => {
    const newer = writeElementStandard(root, scan, { contentVersion: 'v2' });
    const related = writeElementStandard(newer, proof, {
      relations: [
        ...functionalRecordOf(newer, proof).element!.relations!,
        { type: 'related', target: page, origin: 'user', confirmed: true },
      ],
    });
    const edit = (original: ElementRef) =>
      saveSourceOrder(related, { title: 'Plan 2', parent: topic, original, data: fact({ review: 'checked' }) }, proof)
        .root;
    const edited = edit(scan);
    expect(entryAt(edited, proof)).toMatchObject({ parent: harbour, version: 'v1', node: { text: 'Plan 2' } });
    expect(functionalRecordOf(edited, proof).element?.relations).toHaveLength(3);
    expect(entryAt(edit(page), proof).version).toBeUndefined();
  });

  test('keeps the text and the day of a topic, which come from elsewhere', () => {
    const planned = editStandardElement(root, topic, { body: 'Notizen', start: '2026-05-01' });
    const { root: renamed } = saveSourceOrder(planned, { title: 'Am Hafen', data: { kind: 'topic' } }, topic);
    expect(entryAt(renamed, topic).node).toMatchObject({ text: 'Am Hafen', body: 'Notizen', start: '2026-05-01' });
  });

  test.each<[string, SourceOrderInput, ElementRef?]>([
    ['source-title', { title: ' ', data: { kind: 'topic' } }],
    ['source-edit', { title: 'x', data: event() }, proof],
    ['source-edit', { title: 'x', data: fact() }, page],
    ['source-parent', { title: 'x', body: 'x', parent: harbour, data: event() }],
    ['source-period', { title: 'x', parent: topic, data: event() }],
    [
      'source-period',
      { title: 'x', body: 'x', parent: topic, start: '1900-01-02', data: event({ end: '1900-01-01' }) },
    ],
    ['source-original', { title: 'x', parent: harbour, data: fact() }],
    ['source-original', { title: 'x', parent: harbour, original: topic, data: fact() }],
    ['source-original', { title: 'x', parent: harbour, original: plain, data: fact() }],
    ['element-reference', { title: 'x', parent: harbour, original: refTo('gone'), data: fact() }],
  ])('refuses with %s: %o', (code, input, edited) => {
    expect(outcome(() => saveSourceOrder(root, input, edited))).toBe(code);
  });
});

test('a web address becomes an original once; an element that the person has linked stays unchanged', () => {
  const { root: next, ref, node } = createSourceOriginal(root, ' https://example.org/b ', '', 'statistic');
  expect(node.text).toBe('example.org');
  expect(functionalRecordOf(next, ref).element).toMatchObject({
    kind: 'data',
    importId: expect.stringMatching(/^source-original:.{36}$/),
  });
  expect(createSourceOriginal(next, 'https://example.org/b', 'Amt', 'website')).toMatchObject({ ref, reused: true });
  const own = createSourceOriginal(root, 'https://example.org/a', 'Amt', 'website');
  expect(own).toMatchObject({ ref: page, reused: true });
  expect(functionalRecordOf(own.root, page).element).toBeUndefined();
  const refused = ['https://me:secret@example.org', 'ftp://example.org', `https://example.org/${'x'.repeat(1200)}`];
  for (const url of refused) expect(outcome(() => createSourceOriginal(root, url, '', 'website'))).toBe('source-url');
});

describe('opening the original of a fact', () => {
  const open = (fields: Partial<SourceFact>, original = page, project = root) =>
    openSourceOriginal(project, { ...entryAt(root, proof), original, version: undefined, data: fact(fields) });

  test('returns the cited file, or nothing when that is gone', () => {
    const entry = entryAt(root, proof);
    expect(openSourceOriginal(root, entry)).toMatchObject({ title: 'old.pdf', local: true, pdf: true, page: 12 });
    const without = (standard: Partial<ElementStandard>) =>
      openSourceOriginal(writeElementStandard(root, scan, standard), entry);
    expect(without({ versions: [versions[1]!], contentVersion: 'v2' })).toBeUndefined();
    expect(without({ versions: [version('v1', 'lost')] })).toBeUndefined();
  });

  test.each([
    ['S. 12', { page: 12 }],
    ['im Anhang, Seite 7', { page: 7 }],
    ['صفحة ١٢', { page: 12 }],
    ['12', { page: 12 }],
    ['0', { page: undefined }],
    ['Absatz 3', { page: undefined }],
    ['1:02:03', { second: 3723 }],
    ['ab 4:05–4:30', { second: 245 }],
    ['4:75', { second: undefined }],
  ])('finds the position "%s"', (locator, place) => {
    expect(open({ locator })).toMatchObject(place);
  });

  test('opens a page, and works that are packaged with the app', () => {
    expect(open({ medium: 'website', locator: '#teil-2' })?.url).toBe('https://example.org/a#teil-2');
    const [volume] = ATLAS_VOLUMES;
    const library = boardOf('root', [element('page', { url: SITE_ORIGIN + volume!.url })]);
    expect(open({}, page, library)).toMatchObject({ url: volume!.url, pdf: true, local: false });
    expect(open({}, plain)).toBeUndefined();
  });
});
