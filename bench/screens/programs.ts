/*
 * Times the preview and the application of rule programs on a nearly full project, without opening
 * a page. Each run builds its project before the clock starts. The previews are timed once, while
 * the last run gives 25 times.
 */
import type { BoardDocument } from '../../src/model/board/types';
import { EXAMPLE_PROGRAM } from '../../src/model/script/example-program';
import { applyProgram, previewProgram } from '../../src/model/script/programs-on-board';
import { type Measurement, timeOf } from '../measurement';
import { fullProject } from '../projects/full-project';

/** Leaves space for elements that programs add. */
const project = () => fullProject(0.95);

/** 100 rules that each move an element, 50 times. */
function manyAssignments({ nodes }: BoardDocument): string {
  // Two rules for each of 50 elements make 100, and 50 steps make 5,000 assignments.
  const rules = nodes.slice(0, 50).flatMap(({ id }) =>
    ['x', 'y'].map((field) => {
      // Adds 1 to the field's own value, so each step has something to change.
      const value = { op: '+', args: [{ field: [id, field] }, 1] };
      return `RULE "${id}.${field}" ${JSON.stringify({ when: true, set: { target: id, field, value } })}`;
    }),
  );
  return [...rules, 'STEP 50'].join('\n');
}

export const PROGRAM_MEASUREMENTS: readonly Measurement[] = [
  {
    name: 'preview of a small program, at first',
    target: 100,
    run: async () => {
      const root = project();
      return timeOf(() => previewProgram(root, EXAMPLE_PROGRAM));
    },
  },
  {
    name: 'preview of 5,000 assignments',
    target: 1000,
    run: async () => {
      const root = project();
      return timeOf(() => previewProgram(root, manyAssignments(root)));
    },
  },
  {
    name: 'applying a program again and again',
    target: 100,
    run: async () => {
      let root = project();
      return Array.from({ length: 25 }, (_, count) =>
        timeOf(() => {
          // Each program works on the result of the one before, and the number keeps the element
          // names distinct.
          root = applyProgram(root, `ELEMENT "new${count}" "Neu"\nLET "x" = ${count}`).root;
        }),
      );
    },
  },
];
