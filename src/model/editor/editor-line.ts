import { EDITOR_LINE_SOURCE } from '../../content/vocabulary/element-provenance';
import type { BoardDocument } from '../board/types';
import { type Draft, onRoot } from '../edit/edit-root';
import { refuseLocked } from '../edit/locked';
import { updateRecord } from '../edit/update-record';
import { writeStandard } from '../edit/write-standard';
import { type ElementKey, type ElementRef, elementKey, sameElementRef } from '../records/element-ref';
import { type ElementRelation, type LineBlockLayout, validateLineBlockLayout } from '../records/element-relation';
import type { FunctionalRecord } from '../records/functional-record';
import { functionalRecordOf } from '../records/functional-workspace';

// The line of a work is the ordered list of its blocks, stored as relations. Each relation may contain the layout of
// its block.

/** A block of a line. */
export interface LineBlock {
  target: ElementRef;
  layout?: LineBlockLayout;
}

const isOfLine = ({ source }: ElementRelation): boolean => source === EDITOR_LINE_SOURCE;

const relationsOf = ({ element }: FunctionalRecord): readonly ElementRelation[] => element?.relations ?? [];

export const lineBlocksOf = (record: FunctionalRecord): LineBlock[] =>
  relationsOf(record).flatMap((relation) => {
    const { type, target, layout } = relation;
    return isOfLine(relation) && type === 'material' && target ? { target, ...(layout && { layout }) } : [];
  });

export const readEditorLine = (root: BoardDocument, ref: ElementRef): ElementRef[] =>
  lineBlocksOf(functionalRecordOf(root, ref)).map(({ target }) => target);

/** Sets the blocks of the line in this order. Blocks that were in it keep their layout. */
export function writeLine(draft: Draft, ref: ElementRef, targets: readonly ElementRef[]): void {
  const before = lineBlocksOf(draft.record(ref));
  const layouts = new Map<ElementKey, LineBlockLayout | undefined>(
    before.map(({ target, layout }) => [elementKey(target), layout]),
  );
  writeBlocks(
    draft,
    ref,
    targets.map((target) => ({ target, layout: layouts.get(elementKey(target)) })),
  );
}

export const setEditorLine = onRoot(writeLine);

/** Adds blocks at the end of the line. */
export const appendToLine = (draft: Draft, ref: ElementRef, ...added: readonly ElementRef[]): void =>
  writeLine(draft, ref, [...lineBlocksOf(draft.record(ref)).map(({ target }) => target), ...added]);

/** Takes a block out of the line, or puts it at the end, where it looks as it did before. */
export function toggleInLine(draft: Draft, ref: ElementRef, target: ElementRef): void {
  const line = lineBlocksOf(draft.record(ref));
  const block = line.find((other) => sameElementRef(other.target, target));
  const blocks = block
    ? line.filter((other) => other !== block)
    : [...line, { target, layout: draft.record(target).lineLayout }];
  writeBlocks(draft, ref, blocks);
  updateRecord(draft, target, { lineLayout: block?.layout });
}

/** Moves a block to the position of another one. Elements outside the line change nothing. */
export function moveInLine(draft: Draft, ref: ElementRef, block: ElementRef, place: ElementRef): void {
  const line = lineBlocksOf(draft.record(ref)).map(({ target }) => target);
  const indexOf = (wanted: ElementRef) => line.findIndex((target) => sameElementRef(target, wanted));
  const [from, to] = [indexOf(block), indexOf(place)];
  if (from < 0 || to < 0 || from === to) return;
  writeLine(draft, ref, line.toSpliced(from, 1).toSpliced(to, 0, block));
}

/** Replaces the whole line including layouts. */
export function writeBlocks(draft: Draft, ref: ElementRef, blocks: readonly LineBlock[]): void {
  refuseLocked(draft, ref);
  const others = relationsOf(draft.record(ref)).filter((relation) => !isOfLine(relation));
  writeStandard(draft, ref, { relations: [...others, ...blocks.map(lineRelation)] });
}

const lineRelation = ({ target, layout }: LineBlock): ElementRelation => ({
  type: 'material',
  target,
  origin: 'user',
  confirmed: true,
  source: EDITOR_LINE_SOURCE,
  ...(layout && { layout }),
});

/** Sets the layout of one block. Elements outside the line have none. */
export function layOutBlock(draft: Draft, ref: ElementRef, target: ElementRef, layout: LineBlockLayout): void {
  refuseLocked(draft, ref);
  const checked = validateLineBlockLayout(layout);
  const relations = relationsOf(draft.record(ref)).map((relation) =>
    isOfLine(relation) && relation.type === 'material' && sameElementRef(relation.target, target)
      ? { ...relation, layout: checked }
      : relation,
  );
  writeStandard(draft, ref, { relations });
}

export const setLineBlockLayout = onRoot(layOutBlock);
