import { describe, expect, test } from 'vitest';
import { boardOf, element, frozen } from '../../testing/boards';
import { outcome } from '../../testing/outcome';
import type { BoardDocument } from '../board/types';
import { updateFunctionalRecord } from '../edit/update-record';
import type { ElementRef } from '../records/element-ref';
import { functionalRecordOf } from '../records/functional-workspace';
import {
  addFunctionalMapMember,
  ensureFunctionalMap,
  type FunctionalMapOptions,
  resolveFunctionalMap,
  setFunctionalMap,
} from './functional-maps';

const refTo = (nodeId: string): ElementRef => ({ boardId: 'root', nodeId });
const a = refTo('a');
const b = refTo('b');
const folder = refTo('folder');
const gone = refTo('gone');
const root = frozen(boardOf('root', [element('a'), element('b'), element('folder')]));
const mapOf = (project: BoardDocument, ref: ElementRef) => functionalRecordOf(project, ref).functionalMap!;
const relationsOf = (project: BoardDocument, ref: ElementRef) => functionalRecordOf(project, ref).element?.relations;

describe('the map of a category', () => {
  test('is created once per context, with its members', () => {
    const first = ensureFunctionalMap(root, 'bib', { members: [a] });
    expect(first.node).toMatchObject({
      kind: 'note',
      source: 'korvo:functional-map:v1',
      elementPresentation: { role: 'tool' },
    });
    expect(mapOf(first.root, first.ref)).toEqual({ version: 1, profile: 'bib', members: [a] });
    expect(ensureFunctionalMap(first.root, 'bib').root).toBe(first.root);
    const inFolder = ensureFunctionalMap(first.root, 'bib', { context: folder, title: ' Reise ' });
    expect(inFolder.ref).not.toEqual(first.ref);
    expect(inFolder.node.text).toBe('Reise');
  });

  test('is restored after it was detached', () => {
    const { root: made, ref } = ensureFunctionalMap(root, 'bib');
    const detached = setFunctionalMap(made, ref, { ...mapOf(made, ref), detached: true });
    expect(outcome(() => addFunctionalMapMember(detached, ref, a))).toBe('functional-map-member');
    const again = ensureFunctionalMap(detached, 'bib', { members: [a] });
    expect(again.ref).toEqual(ref);
    expect(mapOf(again.root, ref)).toMatchObject({ detached: false, members: [a] });
  });

  test.each<[string, FunctionalMapOptions]>([
    ['functional-map-title', { title: ' ' }],
    ['functional-map-reference', { context: gone }],
    ['functional-map-reference', { members: [gone] }],
  ])('is refused with %s', (code, options) => {
    expect(outcome(() => ensureFunctionalMap(root, 'bib', options))).toBe(code);
  });

  test('can be nested up to ten levels', () => {
    let project = root;
    let context = folder;
    for (let depth = 0; depth < 10; depth++) {
      ({ root: project, ref: context } = ensureFunctionalMap(project, 'bib', { context }));
    }
    const { contexts } = resolveFunctionalMap(project, context);
    expect([contexts.length, contexts[0]]).toEqual([10, folder]);
    expect(outcome(() => ensureFunctionalMap(project, 'bib', { context }))).toBe('functional-map-depth');
  });
});

describe('the members of a map', () => {
  const { root: made, ref: map } = ensureFunctionalMap(root, 'projects', { context: folder, members: [a, b] });

  test('become parts of the map’s context', () => {
    expect(relationsOf(made, a)).toEqual([{ type: 'part-of', target: folder, origin: 'user', confirmed: true }]);
    const alone = ensureFunctionalMap(root, 'projects', { members: [a] });
    expect(relationsOf(alone.root, a)?.[0]?.target).toEqual(alone.ref);
  });

  test('are added again at the end after they were removed', () => {
    const without = setFunctionalMap(made, map, { ...mapOf(made, map), members: [b], excluded: [a] });
    const again = addFunctionalMapMember(without, map, a);
    expect(mapOf(again, map)).toMatchObject({ members: [b, a], excluded: [] });
    expect(addFunctionalMapMember(again, map, a)).toBe(again);
  });

  test('can’t be maps, and maps can’t form a cycle', () => {
    const inner = ensureFunctionalMap(made, 'projects', { context: map });
    expect(outcome(() => addFunctionalMapMember(inner.root, map, inner.ref))).toBe('functional-map-member');
    const change = (changes: object) =>
      outcome(() => setFunctionalMap(inner.root, map, { ...mapOf(inner.root, map), ...changes }));
    expect(change({ members: [inner.ref] })).toBe('functional-map-member');
    expect(change({ context: inner.ref })).toBe('functional-map-cycle');
    expect(change({ context: map })).toBe('functional-map-context');
  });

  test('that are gone don’t block changes, but none can be added', () => {
    const old = updateFunctionalRecord(made, map, {
      functionalMap: { version: 1, profile: 'projects', context: gone, members: [gone, a] },
    });
    const next = addFunctionalMapMember(old, map, b);
    expect(mapOf(next, map)).toEqual({ version: 1, profile: 'projects', members: [a, b] });
    const members = [refTo('never')];
    expect(outcome(() => setFunctionalMap(old, map, { ...mapOf(old, map), members }))).toBe('functional-map-reference');
  });
});
