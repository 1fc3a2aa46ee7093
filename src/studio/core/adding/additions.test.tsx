import { beforeEach, expect, test } from 'vitest';
import { boardOf, element } from '../../../testing/boards';
import { outcome } from '../../../testing/outcome';
import { propsFor } from '../../../testing/studio-for';
import { noticeInSight, notices } from '../../../ui/notices/notices';
import { frameSelection } from './additions';

beforeEach(() => {
  document.documentElement.lang = 'de';
  notices.setState({ waiting: [], passing: undefined });
});

const jungle = boardOf(
  'jungle',
  Array.from({ length: 200 }, (_, at) => element(`n${at}`)),
  { title: 'Urwald' },
);
const bed = boardOf('bed', [element('seed'), element('leaf')]);
const garden = boardOf('garden', [element('portal', { submapId: 'bed' }, 'map')], { maps: [bed, jungle] });

test('a plain note is added to the root at once, or opens the note editor of a map', () => {
  const { props, getRoot, openBoard, setState } = propsFor(garden);
  const id = props().onAdd('note', { body: 'Kompost umsetzen' });
  expect(getRoot().nodes.at(-1)).toMatchObject({ id, kind: 'note', body: 'Kompost umsetzen' });
  expect(props()).toMatchObject({ revealId: id, revealBoardId: 'garden', noteRequest: undefined });

  openBoard('bed');
  setState({ selection: ['leaf'] });
  expect(props().onAdd('text', { text: 'Läuse' })).toBeUndefined();
  expect(props().noteRequest).toMatchObject({ target: 'leaf', text: 'Läuse' });
  const { token } = props().noteRequest!;
  props().onNoteRequestHandled();
  props().onAdd('note');
  expect(props().noteRequest!.token).toBeGreaterThan(token);
  expect(props().board.nodes).toHaveLength(2);
  expect(props().onAdd('note', { noteFor: { board: 'bed', element: 'leaf' } })).toBe(props().board.nodes[2]!.id);
});

test('elements, connections and frames are a step each', () => {
  const { studio, props, getBoard, getState, openBoard, undo } = propsFor(garden);
  openBoard('bed');
  const id = props().onAdd('task', { text: 'Gießen' });
  expect(getState().selection).toEqual([id]);
  props().onConnect('seed', 'leaf', 'wird');
  expect(getBoard().edges).toMatchObject([{ from: 'seed', to: 'leaf', label: 'wird', effect: '' }]);
  props().onSelection(['seed', 'leaf']);
  frameSelection(studio);
  expect(getState().selection).toEqual([getBoard().nodes[0]!.id, 'seed', 'leaf']);
  for (const count of [3, 3, 2]) {
    undo();
    expect(getBoard().nodes).toHaveLength(count);
  }
  expect(getBoard().edges).toEqual([]);
});

test('a full board shows a message and isn’t changed', async () => {
  const { props, getRoot, openBoard } = propsFor(garden);
  openBoard('jungle');
  const before = getRoot();
  expect(props().onAdd('task')).toBeUndefined();
  await expect.poll(() => noticeInSight(notices.getState())?.text).toMatch(/Urwald.*passt nicht mehr hinein/);
  expect(getRoot()).toBe(before);
});

test('an element moves to another board, or the caller gets an error', () => {
  const { props, getRoot, openBoard } = propsFor(garden);
  openBoard('bed');
  props().onTransfer('leaf', 'garden', 'inner');
  expect(getRoot().nodes.map(({ text }) => text)).toEqual(['portal', 'leaf']);
  expect(outcome(() => props().onTransfer('seed', 'jungle'))).toBe('limit');
});
