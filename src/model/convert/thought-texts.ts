import { plainText } from '../../base/checks';
import { memoizeLatest, memoizeWeak } from '../../base/memoize';
import { patched } from '../../base/patched';
import { cleanText } from '../../base/text';
import { boardAtPath, boardPath, nodesById } from '../board/board-path';
import { storedTexts } from '../board/stored-texts';
import type { BoardDocument, BoardNode } from '../board/types';
import type { DeskNote, DeskState } from '../records/desk-state';
import type { ElementRef } from '../records/element-ref';
import type { FunctionalRecord } from '../records/functional-record';
import { mapTable } from '../records/map/map-references';

/** What the element of an empty thought is called. */
export const NO_WORDS = 'Gedanke';

const LONGEST_TEXT = 10_000;
const isDeskText = plainText(LONGEST_TEXT);

/**
 * The text of a thought on the reading desk is that of its element, which people also edit in other places. The desk has a
 * field for it because earlier versions of the app read it there.
 */
function textOfThought({ text, quote }: DeskNote, node: BoardNode | undefined): string {
  if (!node) return text;
  const isUnwritten = quote || node.text === NO_WORDS;
  const written = storedTexts(node).body || (isUnwritten ? '' : node.text);
  return isDeskText(written) ? written : cleanText(written, LONGEST_TEXT);
}

type FindNode = (ref: ElementRef) => BoardNode | undefined;

/** A desk with the texts that its thoughts have by now. */
export const withThoughtTexts = (desk: DeskState, find: FindNode): DeskState =>
  withTexts(desk, ...desk.notes.map((note) => textOfThought(note, note.ref && find(note.ref))));

const withTexts = memoizeLatest((desk: DeskState, ...texts: readonly string[]): DeskState => {
  const notes = desk.notes.map((note, at) => patched(note, { text: texts[at]! }));
  return notes.every((note, at) => note === desk.notes[at]) ? desk : { ...desk, notes };
});

type Records = Readonly<Record<string, FunctionalRecord>>;

/** Whether there are folders of the reading desk, each of which has a desk. */
const hasDesks = memoizeWeak((records: Records) =>
  Object.values(records).some(({ functionalMap }) => functionalMap?.deskState),
);

/** Brings the texts on all desks up to date, for a project that is stored. */
export function renewThoughts(root: BoardDocument): BoardDocument {
  const { mainmap } = root;
  const workspace = mainmap?.functionalWorkspace;
  if (!workspace) return root;
  const find: FindNode = ({ boardId, nodeId }) => {
    const path = boardPath(root, boardId);
    return path && nodesById(boardAtPath(root, path).nodes).get(nodeId);
  };
  const renewed = (desk: DeskState | undefined) => desk && withThoughtTexts(desk, find);
  const records = hasDesks(workspace.records)
    ? mapTable(workspace.records, (key, record) => {
        const { functionalMap } = record;
        const deskState = renewed(functionalMap?.deskState);
        return [key, deskState ? patched(record, { functionalMap: patched(functionalMap!, { deskState }) }) : record];
      })
    : workspace.records;
  const deskState = renewed(workspace.deskState);
  return patched(root, {
    mainmap: patched(mainmap, { functionalWorkspace: patched(workspace, { records, deskState }) }),
  });
}
