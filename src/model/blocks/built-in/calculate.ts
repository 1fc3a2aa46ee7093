/*
 * Defines the blocks that take in a number, work out a formula, follow it over steps and carry a
 * value round a loop. Numbers come from the parameters or from the inputs by position, so the
 * order of connections matters. What has to outlast a run is returned as state, and feedback is
 * the one that reads it back.
 */
import { refuse } from '../../../base/refuse';
import { evaluateFormula } from '../../script/formula';
import type { BlockBehaviours } from '../block';
import { numberField, textField } from '../fields';
import { finiteNumber, paramOrInput, textForm } from '../values';

export const CALCULATE_BLOCKS = {
  measure: {
    symbol: '⊢',
    fields: [numberField('value', 'value', null), textField('unit', 'unit')],
    run: ({ params }, { inputs }) => ({
      out: finiteNumber(paramOrInput(params.value, inputs[0])),
      outputs: { unit: textForm(params.unit) },
      basis: 'reported',
    }),
  },
  calculate: {
    symbol: 'ƒ',
    fields: [textField('formula', 'formula', 'x+y'), numberField('x', 'x', null), numberField('y', 'y', null)],
    run: ({ params }, { inputs }) => {
      const x = finiteNumber(paramOrInput(params.x, inputs[0]));
      const y = finiteNumber(paramOrInput(params.y, inputs[1]));
      return { out: evaluateFormula(textForm(params.formula), { x, y }) };
    },
  },
  simulate: {
    symbol: '∿',
    fields: [
      numberField('x', 'initialValue', null),
      numberField('rate', 'changePerStep', null),
      numberField('steps', 'steps', 12, 1, 100),
      textField('formula', 'formula', 'x+y*t'),
    ],
    run: ({ params }, { inputs }) => {
      const x = finiteNumber(paramOrInput(params.x, inputs[0]));
      const y = finiteNumber(paramOrInput(params.rate, inputs[1]));
      const steps = finiteNumber(params.steps);
      // The limits of the field are repeated here because the count sets the length of the list
      // below.
      if (!Number.isInteger(steps) || steps < 1 || steps > 100) refuse('steps');
      const formula = textForm(params.formula);
      // Step 0 is included, so there is one entry more than steps. With x = 10, y = 2, 3 steps and
      // x+y*t, the values are 10, 12, 14, 16.
      return {
        out: Array.from({ length: steps + 1 }, (_, t) => ({ step: t, value: evaluateFormula(formula, { x, y, t }) })),
        state: { formula, x, y, steps },
        basis: 'simulation',
      };
    },
  },
  /** Starts a loop with the value that came back last time. */
  feedback: {
    symbol: '↺',
    fields: [numberField('seed', 'initialValue', null)],
    run: ({ params, state }, { inputs }) => {
      // With seed 5 and input 8, the first run gives 5 and keeps 8, which the next run gives.
      // Without an input the block keeps its own output. A previous value of 0 counts, as only
      // null and undefined fall through.
      const out = state.previous ?? params.seed ?? refuse('seed-required');
      return { out, state: { previous: inputs[0]?.value ?? out } };
    },
  },
} satisfies BlockBehaviours;
