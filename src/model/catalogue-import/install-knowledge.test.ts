import { expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import type { BoardDocument } from '../board/types';
import { knownManifestItems } from '../collection/known-items';
import { updateFunctionalRecord } from '../edit/update-record';
import type { ElementStandard } from '../records/element-standard';
import type { FunctionalRecord } from '../records/functional-record';
import { functionalWorkspaceOf } from '../records/functional-workspace';
import { installKnowledgeItem } from './install-knowledge';

const empty = frozen(boardOf('root', []));
const knownIn = (root: BoardDocument) => [...knownManifestItems(root).known.keys()];
const recordOf = (root: BoardDocument, id: string) => knownManifestItems(root).known.get(id)!.record;
const standard = (fields: Partial<ElementStandard>): FunctionalRecord => ({
  element: { version: 1, kind: 'link', visibility: 'personal', ...fields },
});

test('a norm is added with its code, its domain and their sources, and only once', () => {
  const root = installKnowledgeItem(empty, 'bgb-433', 'en');
  expect(knownIn(root)).toEqual(['bgb-433', 'federal-law', 'bgb', 'civil']);
  expect(root.nodes.map(({ text }) => text)).toContain('German Civil Code');
  expect(recordOf(root, 'bgb').element?.relations).toMatchObject([
    { type: 'collection', target: { nodeId: root.nodes[0]!.id } },
  ]);
  expect(installKnowledgeItem(root, 'bgb-433')).toBe(root);

  const whole = installKnowledgeItem(root, 'civil');
  expect(whole.nodes.filter(({ url }) => url.endsWith('__433.html'))).toHaveLength(1);
  expect(recordOf(whole, 'bgb').element?.relations).toHaveLength(6);
});

test('an event has its day, its place and the evidence of its sources', () => {
  const root = installKnowledgeItem(empty, 'berlin-wall');
  const opened = recordOf(root, 'wall-opened');
  expect(opened).toMatchObject({ historyRole: 'event', sourceDate: '1989-11-09', place: 'Berlin' });
  const relations = opened.element!.relations!;
  expect(relations.map(({ type }) => type)).toEqual(['evidence', 'evidence', 'evidence', 'related']);
  expect(relations.map(({ balance }) => !!balance)).toEqual([true, false, false, false]);
  // A packet of history shows its sources there too.
  const { key } = knownManifestItems(root).known.get('wall-article')!;
  expect(functionalWorkspaceOf(root).assignments[key]).toEqual(['files', 'history']);
});

test('an existing element is reused and becomes a source', () => {
  const page = element('page', { url: 'https://www.chronik-der-mauer.de/' }, 'link');
  const root = installKnowledgeItem(boardOf('root', [page]), 'wall-opened');
  expect(knownManifestItems(root).known.get('wall-chronicle')?.node.id).toBe('page');
  expect(recordOf(root, 'wall-chronicle').element?.contentType).toBe('source');
  expect(knownManifestItems(root).sources.map(({ node }) => node.id)).toContain('page');
});

test('hidden elements only return when they are added again', () => {
  const root = installKnowledgeItem(empty, 'bgb-433');
  const { ref } = knownManifestItems(root).known.get('bgb-433')!;
  const hidden = updateFunctionalRecord(root, ref, { views: { law: { hidden: true } } });
  expect(knownManifestItems(hidden).visible.has('bgb-433')).toBe(false);
  expect(installKnowledgeItem(hidden, 'bgb-433', 'de', { preserveHidden: true })).toBe(hidden);
  expect(knownManifestItems(installKnowledgeItem(hidden, 'bgb-433')).visible.has('bgb-433')).toBe(true);
});

test('only catalogue entries can be added', () => {
  expect(outcome(() => installKnowledgeItem(empty, 'constructor'))).toBe('knowledge-item');
});

const ARTICLE = 'https://www.hdg.de/lemo/kapitel/deutsche-einheit/friedliche-revolution/fall-der-mauer.html';

test.each<[FunctionalRecord, string | undefined]>([
  [standard({ importId: 'manifest:bgb', sourceURI: ARTICLE }), 'bgb'],
  [standard({ importId: 'manifest:constructor' }), undefined],
  [standard({ importId: 'catalogue:lemo-fall-der-mauer' }), 'wall-article'],
  [standard({ sourceURI: ARTICLE }), 'wall-article'],
  [standard({ sourceURI: ARTICLE, kind: 'event' }), undefined],
  [standard({ sourceURI: ARTICLE, sourceLocator: 'atlas-visit:history-mauerfall' }), 'wall-opened'],
  [standard({ sourceURI: ARTICLE, sourceLocator: 'atlas-derived:fragment:1' }), undefined],
  [standard({ sourceURI: ARTICLE, sourceLocator: 'producer-item:1' }), undefined],
  [standard({ sourceURI: ARTICLE, sourceRef: { boardId: 'root', nodeId: 'other' } }), undefined],
])('an element with %o represents %s', (record, id) => {
  const nodes = [element('one'), element('other')];
  const root = updateFunctionalRecord(boardOf('root', nodes), { boardId: 'root', nodeId: 'one' }, record);
  expect(knownIn(root)).toEqual(id ? [id] : []);
});
