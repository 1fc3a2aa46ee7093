import { beforeAll, test, vi } from 'vitest';
import { tidyProject } from '../../model/board/all-boards/tidy-project';
import type { BoardDocument } from '../../model/board/types';
import { duplicateNodes } from '../../model/canvas/duplicate-nodes';
import { createDeskFolder } from '../../model/desk/create-desk-folder';
import { hideOnDesk, restoreOnDesk } from '../../model/desk/desk-moves';
import { deskStateOf } from '../../model/desk/desk-store';
import { type ElementEntry, elementEntries } from '../../model/edit/element-index';
import { toggleDone } from '../../model/element/done';
import { setArchived, setFavorite } from '../../model/element/marks';
import { recurrenceOf } from '../../model/element/standard-record';
import type { ElementRef } from '../../model/records/element-ref';
import { removeElements } from '../../model/removing/removed-orders';
import { projectDifferences, storyOf } from './difference';
import { openJoinedProject } from './joined-project';
import { checkBills, none } from './laws';

type Operation = (root: BoardDocument, ref: ElementRef) => BoardDocument;

const removeNew: Operation = (after) => {
  const known = new Set(elementEntries(root).map(({ key }) => key));
  const made = elementEntries(after).flatMap(({ key, ref }) => (known.has(key) ? [] : ref));
  return tidyProject(removeElements(after, made, 'remove'));
};

interface Way {
  there: Operation;
  /** Without this, all that is new is removed. */
  back?: Operation;
  fits?: (entry: ElementEntry) => boolean;
}

const isOnDesk = ({ key }: ElementEntry): boolean => {
  const card = deskStateOf(root)!.books[key];
  return !!card && !card.hidden;
};

/** Changes that can be taken back, and how. */
const WAYS: Readonly<Record<string, Way>> = {
  tick: { there: toggleDone, back: toggleDone, fits: (entry) => recurrenceOf(entry) === 'none' },
  star: { there: (root, ref) => setFavorite(root, ref, true), back: (root, ref) => setFavorite(root, ref, false) },
  archive: { there: (root, ref) => setArchived(root, ref, true), back: (root, ref) => setArchived(root, ref, false) },
  hideOnDesk: {
    there: (root, ref) => hideOnDesk(root, [ref]),
    back: (root, ref) => restoreOnDesk(root, [ref]),
    fits: isOnDesk,
  },
  copy: { there: (root, ref) => duplicateNodes(root, ref.boardId, [ref.nodeId]).root },
  deskFolder: { there: (root, ref) => createDeskFolder(root, [ref], 'Neu').root, fits: isOnDesk },
};

/** They say when something was changed. */
const TIMES = ['createdAt', 'updatedAt', 'lastCompletedAt', 'completionCount'];

let root: BoardDocument;

beforeAll(async () => {
  // What is new is removed as when the project is opened anew.
  root = tidyProject(await openJoinedProject());
  return () => void vi.useRealTimers();
});

test.each(Object.entries(WAYS))(
  '%s and back changes nothing',
  (name, { there, back = removeNew, fits = () => true }) => {
    const faults = elementEntries(root).flatMap((entry) => {
      const { ref, node } = entry;
      const after = fits(entry) && !node.locked ? there(root, ref) : root;
      if (after === root) return [];
      const again = back(after, ref);
      const differences = projectDifferences(root, again, [ref], []).filter(
        ({ field, before, after: now }) => (before || now) && !TIMES.includes(field.replace(/^(bill|twin)\./, '')),
      );
      return differences.map((difference) => `"${node.text}": ${storyOf(difference)}`);
    });
    none(faults, `what is taken back leaves nothing: ${name}`);
  },
);

test('a bill is settled as a whole', () => checkBills(root));
