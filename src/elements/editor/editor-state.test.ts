import { expect, test } from 'vitest';
import type { ElementRef } from '../../model/records/element-ref';
import { CLOSED, type EditorEvent, type EditorState, editorReducer, stepBack } from './editor-state';

const at = (nodeId: string): ElementRef => ({ boardId: 'root', nodeId });
const after = (...events: EditorEvent[]): EditorState => events.reduce(editorReducer, CLOSED);
const edit: EditorEvent = { type: 'open', work: at('work'), mode: 'edit' };
const asset = { id: 'a', name: 'a', mime: 'image/png', src: '' };

/** What is still open after each step back, until the editor has closed. */
function wayBack(state: EditorState): string[] {
  if (state.mode === 'closed') return ['closed'];
  const open = Object.entries(state.panels).flatMap(([panel, value]) => (value ? panel : []));
  return [[state.mode, state.work?.nodeId, ...open].filter(Boolean).join(' '), ...wayBack(stepBack(state))];
}

test.each<[string, EditorEvent[], string[]]>([
  ['the page of wallpapers', [{ type: 'menu', parent: null }, { type: 'tabs' }], ['tabs', 'menu', 'closed']],
  [
    'a folder with the details of a block',
    [edit, { type: 'enter', folder: at('box') }, { type: 'select', ref: at('a') }, { type: 'assign' }],
    ['edit box selected isAssigning', 'edit box selected', 'edit box', 'edit work', 'closed'],
  ],
  [
    'everything that can lie over a work',
    [
      edit,
      { type: 'select', ref: at('a') },
      { type: 'read', ref: at('a') },
      { type: 'cite', ref: at('a') },
      { type: 'crop', crop: { ref: at('work'), asset } },
    ],
    [
      'edit work selected reading citing crop',
      'edit work selected reading citing',
      'edit work selected reading',
      'edit work selected',
      'edit work',
      'closed',
    ],
  ],
  ['a preview', [edit, { type: 'toggle', panel: 'design' }, { type: 'preview' }], ['read work', 'edit work', 'closed']],
  ['an installed work', [{ type: 'open', work: at('work'), mode: 'read' }], ['read work', 'closed']],
])('each step back from %s closes one thing', (_, events, way) => {
  expect(wayBack(after(...events))).toEqual(way);
});

test('the next work opens on the first plane, without anything of the one before', () => {
  const state = after(
    { type: 'menu', parent: at('shelf') },
    { type: 'tab', plane: 'order' },
    edit,
    { type: 'plane', plane: 'elements' },
    { type: 'failed', code: 'limit' },
    { type: 'open', work: at('other'), mode: 'edit' },
  );
  expect(state).toMatchObject({ plane: 'atlas', work: at('other'), panels: {}, creationParent: at('shelf') });
  expect(editorReducer(state, { type: 'close' })).toEqual({ ...CLOSED, tabPlane: 'order' });
});
