import { describe, expect, it } from 'vitest';
import { createBoard } from '../board/create';
import type { BoardDocument } from '../board/types';
import { editRoot } from '../edit/edit-root';
import { elementDisplayName } from '../edit/naming';
import { writeStandard } from '../edit/write-standard';
import { editStandardElement } from '../element/edit-element';
import { setStandardRecord, standardRecordOf } from '../element/standard-record';
import { LONGEST_PASS, newWorkPass, newWorkPassStep, type WorkPass } from '../element/text/work-pass';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import { functionalRecordOf } from '../records/functional-workspace';
import { checkToolDraft, type ToolResult, toolNodeFields } from './tool-result';
import { listWorkPasses, workPassToolResult } from './work-pass-list';
import { writeToolResult } from './write-tool-result';

const picture = (mark: string) => ({ name: 'Bild', mime: 'image/png', src: `data:image/png;base64,${mark}` });
const PASS: ToolResult = {
  title: 'Krug',
  body: '{}',
  source: 'korvo:dopus:12345678',
  category: 'collections',
  asset: picture('AAAA'),
};
const child = (title: string, key?: string) => ({ title, body: '', ...(key && { key }) });
const assetsOf = (root: BoardDocument) => Object.values(root.assets).map(({ src }) => src.slice(-4));

it('checks what a tool hands over', () => {
  const record = { title: 'Haus', body: '' };
  const word = { form: 'Haus', meaning: 'Ein Gebäude.', language: 'de', source: 'a' };
  expect(() => checkToolDraft({ ...record, title: 'x'.repeat(120), word, asset: picture('AAAA') })).not.toThrow();
  for (const [fault, code] of [
    [{ title: 'x'.repeat(121) }, 'tool-draft'],
    [{ title: ' ' }, 'tool-draft'],
    [{ body: undefined }, 'tool-draft'],
    [{ tags: 'x'.repeat(951) }, 'tool-draft'],
    [{ word: { ...word, meaning: ' ' } }, 'tool-draft'],
    [{ asset: { ...picture('AAAA'), mime: 'image/gif' } }, 'tool-asset'],
    [{ asset: { ...picture('AAAA'), mime: 'image/jpeg' } }, 'tool-asset'],
  ] as const) {
    expect(() => checkToolDraft({ ...record, ...(fault as object) })).toThrow(code);
  }
  expect(toolNodeFields({ ...record, body: 'Notiz', tags: 'Bau', word })).toMatchObject({
    body: 'Ein Gebäude.',
    personalNotes: 'Notiz',
    source: 'a',
    tags: 'Bau language:de',
  });
});

it('writes a map with its parts and their connections', () => {
  const children = [child('Eins'), child('Zwei'), child('Drei'), child('Vier', 'last')];
  const relations = [{ from: '0', to: 'last', label: 'führt zu' }];
  const { root, ref, node } = writeToolResult(createBoard(''), { title: 'Vergleich', body: '', children, relations });
  const [map] = root.maps!;
  expect(node).toMatchObject({ kind: 'map', submapId: map!.id, text: 'Vergleich' });
  const parents = map!.nodes.map(({ id }) => functionalRecordOf(root, { boardId: map!.id, nodeId: id }).packageParent);
  expect(parents, 'in lists, the parts lie below the result').toEqual(Array(4).fill(ref));
  expect(map!.nodes.map(({ x, y }) => [x, y])).toEqual([
    [0, 0],
    [280, 0],
    [560, 0],
    [0, 280],
  ]);
  const [first, , , last] = map!.nodes;
  expect(map!.edges).toMatchObject([{ from: first!.id, to: last!.id, label: 'führt zu', style: 'line', width: 2 }]);
});

it.each([
  ['tool-relation', { relations: [{ from: '0', to: '1', label: 'a' }] }],
  ['tool-relation', { children: [child('a')], relations: [{ from: '0', to: '0', label: 'a' }] }],
  ['tool-node-key', { children: [child('a', '1'), child('b')] }],
  ['tool-limit', { children: Array.from({ length: 101 }, () => child('a')) }],
])('refuses with %s', (code, parts) => {
  expect(() => writeToolResult(createBoard(''), { title: 'a', body: '', ...parts })).toThrow(code);
});

describe('a work pass', () => {
  it('is updated in its place, and its old picture goes', () => {
    const first = writeToolResult(createBoard(''), PASS);
    expect(first.node).toMatchObject({ kind: 'image', elementPresentation: { cover: { crop: { fit: 'contain' } } } });
    const archived = setStandardRecord(first.root, first.ref, { archived: true });
    const second = writeToolResult(archived, { ...PASS, title: 'Vase', asset: picture('BBBB') });
    expect(second.ref).toEqual(first.ref);
    expect(second.node).toMatchObject({ id: first.node.id, x: first.node.x, text: 'Vase' });
    expect(assetsOf(second.root)).toEqual(['BBBB']);
    expect(standardRecordOf(second.root, second.ref)).toMatchObject({ archived: false, categories: ['collections'] });

    const third = writeToolResult(second.root, { ...PASS, asset: undefined });
    expect(third.node).toMatchObject({ kind: 'image', assetId: second.node.assetId });
  });

  it('keeps the tags and colours that the person has given it, and gets its new name everywhere', () => {
    const first = writeToolResult(createBoard(''), { ...PASS, asset: undefined });
    const name = { ...DEFAULT_ELEMENT_PRESENTATION, name: 'Krug' };
    const own = { tags: 'geschenkt', fill: '#aabbcc', elementPresentation: name };
    const changed = editStandardElement(first.root, first.ref, own);
    const { node, root } = writeToolResult(changed, { ...PASS, title: 'Vase', asset: undefined });
    expect(node).toMatchObject({ tags: 'geschenkt', fill: '#aabbcc' });
    expect(elementDisplayName(node, root)).toBe('Vase');
  });

  it('has the name of its element as its title, and stays readable when there is no room for it', () => {
    const titleAfter = (work: WorkPass, text: string) => {
      const { root, ref } = writeToolResult(createBoard(''), workPassToolResult(work));
      const [stored] = listWorkPasses(editStandardElement(root, ref, { text }));
      return stored!.work.title;
    };
    const work = { ...newWorkPass(), title: 'Krug', artist: 'Ada' };
    expect(titleAfter(work, 'Vase')).toBe('Vase');
    const steps = Array.from({ length: 10 }, () => ({
      ...newWorkPassStep(),
      title: 'x'.repeat(120),
      body: 'x'.repeat(500),
    }));
    const long = { ...work, steps, source: 'x'.repeat(600), externalReference: 'x'.repeat(800) };
    const full = { ...long, rights: 'x'.repeat(LONGEST_PASS - JSON.stringify(long).length) };
    expect(titleAfter(full, 'Blumenvase')).toBe('Krug');
  });

  it('keeps the crop of its picture until it gets another one', () => {
    const { root, ref, node } = writeToolResult(createBoard(''), PASS);
    const crop = { ...node.elementPresentation!.cover!.crop, zoom: 2 };
    const cropped = { ...node.elementPresentation!, cover: { assetId: node.assetId, crop } };
    const edited = editStandardElement(root, ref, { elementPresentation: cropped });
    const zoomAfter = (mark: string) =>
      writeToolResult(edited, { ...PASS, title: 'Vase', asset: picture(mark) }).node.elementPresentation?.cover?.crop
        .zoom;
    expect([zoomAfter('AAAA'), zoomAfter('BBBB')]).toEqual([2, 1]);
  });

  it('keeps a picture that another element shows', () => {
    const first = writeToolResult(createBoard(''), PASS);
    const twin = { ...first.node, id: 'twin', source: '' };
    const root = { ...first.root, nodes: [...first.root.nodes, twin] };
    expect(assetsOf(writeToolResult(root, { ...PASS, asset: picture('BBBB') }).root).sort()).toEqual(['AAAA', 'BBBB']);
  });

  it('keeps a picture that is a stored version of the element', () => {
    const { root, ref, node } = writeToolResult(createBoard(''), PASS);
    const version = {
      id: 'v',
      assetId: node.assetId,
      mime: 'image/png',
      name: 'Bild',
      createdAt: '2026-01-01T00:00:00Z',
    };
    const versioned = editRoot(root, (draft) => writeStandard(draft, ref, { versions: [version] })).root;
    const updated = writeToolResult(versioned, { ...PASS, asset: picture('BBBB') }).root;
    expect(assetsOf(updated).sort()).toEqual(['AAAA', 'BBBB']);
  });
});
