import { refuse } from '../../base/refuse';
import { ELEMENT_EDITOR_ORIGIN } from '../../content/vocabulary/element-provenance';
import type { ElementKind } from '../../content/vocabulary/element-vocabulary';
import { WORK_PAPER } from '../board/create';
import type { BoardTreeEntry } from '../board/tree';
import type { BoardDocument } from '../board/types';
import { addEntry } from '../collection/collection-entries';
import { joinCategory } from '../collection/file-elements';
import { intakeOrderIdOf } from '../collection/intake-orders';
import { type Draft, editRoot } from '../edit/edit-root';
import { type Elements, elementsOf, findElement } from '../edit/element-index';
import { writeStandard } from '../edit/write-standard';
import type { ElementRef } from '../records/element-ref';
import { isOfEditor } from '../records/functional-record';

/** The stored origin of an element. */
export const elementOriginSource = (root: BoardDocument, ref: ElementRef): string | undefined =>
  elementsOf(root).record(ref).element?.originSource;

/** Works are created in the editor or installed from a package. Only the former can be edited. */
export const isEditorElement = (root: BoardDocument, ref: ElementRef): boolean =>
  isOfEditor(elementsOf(root).record(ref));

export const isEditorMade = (root: BoardDocument, ref: ElementRef): boolean =>
  elementOriginSource(root, ref) === ELEMENT_EDITOR_ORIGIN;

export const findElementNode = (root: BoardDocument, ref: ElementRef): BoardTreeEntry =>
  findElement(root, ref) ?? refuse('element-missing');

export const entryOf = (elements: Elements, ref: ElementRef): BoardTreeEntry =>
  elements.find(ref) ?? refuse('element-missing');

interface EditorElementSpec {
  id?: string;
  title: string;
  parent: ElementRef | null;
  /** Can contain other elements. Its kind is always "collection". */
  isFolder: boolean;
  kind?: ElementKind;
  origin?: string;
}

/** Adds a work, or a part of one. One that is made for an intake order is listed there, and at the top level too. */
export function addEditorElement(
  draft: Draft,
  { id, title, parent, isFolder, kind = 'text', origin = ELEMENT_EDITOR_ORIGIN }: EditorElementSpec,
): ElementRef {
  const isForOrder = parent !== null && intakeOrderIdOf(draft.record(parent)) !== undefined;
  const ref = addEntry(draft, isFolder ? { id, title } : { id, title, kind }, isForOrder ? null : parent, isFolder);
  if (isForOrder) joinCategory(draft, ref, parent);
  writeStandard(draft, ref, { originSource: origin });
  if (isFolder) draft.adjustNode(ref, { fill: WORK_PAPER });
  return ref;
}

/** The same for a root instead of a draft. */
export function createEditorElement(
  root: BoardDocument,
  title: string,
  parent: ElementRef | null,
  isFolder: boolean,
  kind?: ElementKind,
  origin?: string,
): { root: BoardDocument; ref: ElementRef } {
  const { root: edited, value } = editRoot(root, (draft) =>
    addEditorElement(draft, { title, parent, isFolder, kind, origin }),
  );
  return { root: edited, ref: value };
}
