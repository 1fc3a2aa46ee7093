import { expect, test } from 'vitest';
import { LOCALES } from '../../base/languages';
import { TUTORIAL_STEPS } from '../../content/tutorial/tutorial-steps';
import { listOrderFrames } from '../../model/map/order-frames';
import type { MapInteraction } from '../state/map-host';
import { createPracticeBoard } from './practice-board';
import { createPracticeProject, practiceView } from './practice-project';
import { tutorialStepDone } from './tutorial-step-done';

test('each step asks for one move and no other', () => {
  const moves: MapInteraction[] = [
    { type: 'pan' },
    { type: 'assignment', value: 0 },
    { type: 'mainmap', level: 0 },
    { type: 'frame', id: '@arrange' },
    { type: 'assignment', value: 2 },
    { type: 'mainmap', level: 2 },
    { type: 'frame', id: 'wohnung' },
  ];
  const done = [...TUTORIAL_STEPS, undefined].map((_, step) => moves.findIndex((move) => tutorialStepDone(step, move)));
  expect(done).toEqual([0, 1, 2, 3, -1]);
  expect(moves.filter((move) => tutorialStepDone(1, move))).toHaveLength(1);
});

test.each(LOCALES)('the project for practice is sound in %s, and shows its trip as a tile', (locale) => {
  const board = createPracticeBoard(locale);
  expect(board.nodes.map(({ id }) => id)).toEqual(['practice-note', 'practice-folder', 'practice-centre']);
  expect(listOrderFrames(board)).toEqual([]);
  expect(board.maps?.[0]?.nodes).toHaveLength(3);
});

test('practice has its own steps back, and gives nothing away', async () => {
  const project = createPracticeProject('de');
  const { actions } = project;
  actions.onEnterReference(actions.getRoot().id, 'practice-folder');
  expect(practiceView(project.getState()).trail).toHaveLength(2);
  const id = actions.onAdd('note', { text: 'Neu' });
  expect(actions.getBoard().nodes.at(-1)).toMatchObject({ id, text: 'Neu' });
  actions.onUndo();
  expect(actions.getBoard().nodes).toHaveLength(3);
  await expect(actions.onExport()).rejects.toThrow('practice-only');
});
