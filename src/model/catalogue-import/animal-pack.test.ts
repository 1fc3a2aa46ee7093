import { expect, test } from 'vitest';
import { validateBoardTree } from '../board/validate-tree';
import { animalReactionKey, createAnimalLearningBoard, hasAnimalPack } from './animal-pack';

test.each([
  ['fox', 'pond', 'rest', 'fox-rest'],
  ['duck', 'forest', 'feed', 'duck-food'],
  ['duck', 'pond', 'explore', 'duck-swim'],
  ['rabbit', 'pond', 'explore', 'rabbit-shore'],
  ['fox', 'pond', 'explore', 'fox-walk'],
  ['fox', 'forest', 'explore', 'fox-forest'],
  ['rabbit', 'forest', 'explore', 'rabbit-hop'],
  ['duck', 'meadow', 'explore', 'duck-walk'],
] as const)('%s, %s, %s: %s', (animal, habitat, action, reaction) => {
  expect(animalReactionKey(animal, habitat, action)).toBe(reaction);
});

test('the pack can be opened as a project', () => {
  expect(hasAnimalPack(validateBoardTree(createAnimalLearningBoard()))).toBe(true);
});
