import { expect, test } from 'vitest';
import { luminance } from '../../base/colours';
import { AUTHORED_FUNCTION_MODELS } from './function-models';
import { FUNCTION_TEMPLATE_KEYS } from './function-templates';
import { METAMODEL_CONCEPTS } from './metamodel-concepts';

test('the first of two sentences fits on a card in every language', () => {
  const definitions = [
    ...METAMODEL_CONCEPTS.map((c) => c.definition),
    ...AUTHORED_FUNCTION_MODELS.map((m) => m.summary),
  ];
  const sentences = definitions.flat().map((text) => text.split(/(?<=[.!?])\s+/));
  expect(sentences.filter((pair) => pair.length !== 2 || [...pair[0]!].length > 115)).toEqual([]);
});

test('each function template has its model, and a colour that can be read on pale paper', () => {
  expect(AUTHORED_FUNCTION_MODELS.map((model) => model.id)).toEqual(FUNCTION_TEMPLATE_KEYS);
  const contrast = (colour: string) => (luminance('#ddebed') + 0.05) / (luminance(colour) + 0.05);
  expect(AUTHORED_FUNCTION_MODELS.filter((model) => contrast(model.color) < 4.5)).toEqual([]);
});
