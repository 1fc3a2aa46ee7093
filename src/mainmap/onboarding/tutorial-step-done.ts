import { TUTORIAL_STEPS, type TutorialStep } from '../../content/tutorial/tutorial-steps';
import type { MapInteraction } from '../state/map-host';

const IS_DONE: Record<TutorialStep['id'], (move: MapInteraction) => boolean> = {
  pan: ({ type }) => type === 'pan',
  collect: (move) => move.type === 'assignment' && move.value === 0,
  order: (move) => move.type === 'mainmap' && move.level === 0,
  arrange: (move) => move.type === 'frame' && move.id === '@arrange',
};

/** Whether a move on the map is the one that the step asks for. */
export function tutorialStepDone(step: number, move: MapInteraction): boolean {
  const id = TUTORIAL_STEPS[step]?.id;
  return id !== undefined && IS_DONE[id](move);
}
