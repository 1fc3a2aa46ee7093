/*
 * Times the validation of a full-size document after a small change. The document is built and
 * validated once, then forty rounds each change one record, validate the result and carry it into
 * the next round.
 */
import { elementKey } from '../src/model/records/element-ref';
import { type MainmapDocument, validateMainmapDocument } from '../src/model/records/mainmap-document';
import type { Measurement } from './measurements';

const ELEMENTS = 4000;

/** A project of full size: every element has a standard with facts, a place in a category and a standard record. */
function fullDocument(): MainmapDocument {
  // The elements are spread over 64 boards: number 64 is on `board-0` again, but its node id stays
  // unique.
  const keys = Array.from({ length: ELEMENTS }, (_, index) =>
    elementKey({ boardId: `board-${index % 64}`, nodeId: `element-${index}` }),
  );
  // The three tables built with this share the same keys, so each element appears in all of them.
  const tableOf = (entry: (index: number) => unknown) => Object.fromEntries(keys.map((key, at) => [key, entry(at)]));
  const fact = { origin: 'file', confirmed: true };
  return validateMainmapDocument({
    version: 1,
    theme: 'cream',
    standardOrders: { version: 1, records: tableOf((index) => ({ favorite: index % 9 === 0 })) },
    functionalWorkspace: {
      version: 1,
      visible: ['bib'],
      assignments: tableOf(() => ['bib', 'notes']),
      records: tableOf((index) => ({
        amount: index,
        views: { bib: { position: index } },
        element: {
          version: 1,
          kind: 'document',
          visibility: 'personal',
          facts: [
            { ...fact, property: 'title', value: `Seite ${index}` },
            { ...fact, property: 'pages', value: index },
          ],
        },
      })),
    },
  });
}

function changeOne(document: MainmapDocument, index: number): MainmapDocument {
  const workspace = document.functionalWorkspace!;
  const key = Object.keys(workspace.records)[index]!;
  // Copies only what leads to the one record; all other records stay the same objects.
  const records = { ...workspace.records, [key]: { ...workspace.records[key], amount: index + 1 } };
  return { ...document, functionalWorkspace: { ...workspace, records } };
}

export const RECORD_MEASUREMENTS: readonly Measurement[] = [
  {
    name: `${ELEMENTS} element records, one changed`,
    run: async () => {
      let document = fullDocument();
      const times: number[] = [];
      for (let index = 0; index < 40; index++) {
        const changed = changeOne(document, index);
        // The clock starts after the change is made, so only the validation is timed.
        const start = performance.now();
        document = validateMainmapDocument(changed);
        times.push(performance.now() - start);
      }
      return times;
    },
  },
];
