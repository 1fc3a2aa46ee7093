import { beforeAll, test, vi } from 'vitest';
import { localTime, utcText } from '../../base/dates';
import { ModelError } from '../../base/refuse';
import type { BoardDocument } from '../../model/board/types';
import { type ElementEntry, elementEntries, elementEntry } from '../../model/edit/element-index';
import { changeElementStatus } from '../../model/element/done';
import { editStandardElement } from '../../model/element/edit-element';
import { isExternal } from '../../model/element/external';
import type { ElementRef } from '../../model/records/element-ref';
import { scheduleAtTime } from '../../model/time/schedule';
import { scheduleElement } from '../../model/time/schedule-element';
import { editByProgram } from './changes/canvas';
import { elementDifferences, storyOf } from './difference';
import { openJoinedProject } from './joined-project';
import { none } from './laws';

type Operation = (root: BoardDocument, ref: ElementRef) => BoardDocument;

const DAY = '2027-02-01';
const TIME = localTime(DAY, '10:00');

/** Ways to make the same edit. The first one is that of a form. */
const EDITS: Readonly<Record<string, Readonly<Record<string, Operation>>>> = {
  name: {
    form: (root, ref) => editStandardElement(root, ref, { text: 'Neu' }),
    program: (root, ref) => editByProgram(root, ref, 'label = "Neu"'),
  },
  text: {
    form: (root, ref) => editStandardElement(root, ref, { body: 'Neu' }),
    program: (root, ref) => editByProgram(root, ref, 'notes = "Neu"'),
  },
  // Where the last day isn't shown, what lasts some days moves as a whole.
  day: {
    form: (root, ref) => editStandardElement(root, ref, { start: DAY, moment: '' }),
    program: (root, ref) => editByProgram(root, ref, `date = "${DAY}"`),
  },
  hour: {
    form: (root, ref) => editStandardElement(root, ref, { start: DAY, moment: utcText(TIME) }),
    timeline: (root, ref) => scheduleAtTime(root, ref, TIME),
  },
  reminder: {
    form: (root, ref) => editStandardElement(root, ref, { start: DAY, moment: utcText(TIME), reminderEnabled: true }),
    map: (root, { boardId, nodeId }) => scheduleElement(root, nodeId, utcText(TIME), true, boardId),
  },
  done: {
    form: (root, ref) => changeElementStatus(root, ref, 'done'),
    program: (root, ref) => editByProgram(root, ref, 'status = "erledigt"'),
  },
};

let root: BoardDocument;

beforeAll(async () => {
  root = await openJoinedProject();
  return () => void vi.useRealTimers();
});

/** Who may not change an element leaves it as it is. */
function edited(edit: Operation, ref: ElementRef): BoardDocument {
  try {
    return edit(root, ref);
  } catch (error) {
    if (error instanceof ModelError || (error as Error).name === 'ProgramError') return root;
    throw error;
  }
}

const WAYS = Object.entries(EDITS).flatMap(([name, { form, ...others }]) =>
  Object.entries(others).map(([who, edit]) => [name, who, form!, edit] as const),
);

/** On the time line, these get a place of their own and keep their date. */
const keepsDate = ({ node, record }: ElementEntry): boolean => node.locked || isExternal(record);

test.each(WAYS)('the same %s comes from the %s as from a form', (_name, who, form, edit) => {
  const faults = elementEntries(root).flatMap((entry) => {
    if (who === 'timeline' && keepsDate(entry)) return [];
    const { ref, node } = entry;
    const [one, other] = [form, edit].map((way) => elementEntry(edited(way, ref), ref)!);
    return elementDifferences(one!, other!)
      .filter(({ field, before, after }) => (before || after) && !['createdAt', 'updatedAt'].includes(field))
      .map((difference) => `"${node.text}": ${storyOf(difference)}`);
  });
  none(faults, 'the same follows from the same edit');
});
