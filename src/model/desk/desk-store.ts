import { refuse } from '../../base/refuse';
import { reuseIfEqual } from '../../base/reuse-if-equal';
import { cutText } from '../../base/text';
import type { BoardDocument } from '../board/types';
import { withThoughtTexts } from '../convert/thought-texts';
import { createElement } from '../edit/create-element';
import { type Draft, onRoot } from '../edit/edit-root';
import { type Elements, elementsOf } from '../edit/element-index';
import { updateRecord } from '../edit/update-record';
import { editElement } from '../element/edit-element';
import { isNamedByWords, nameByWords } from '../element/text/name-of-thought';
import { type DeskNote, type DeskState, emptyDeskState, validateDeskState } from '../records/desk-state';
import { type ElementRef, parseElementKey } from '../records/element-ref';
import type { ElementStandard } from '../records/element-standard';
import { functionalWorkspaceOf } from '../records/functional-workspace';
import { mapEntries } from '../records/map/map-references';
import { changeFunctionalMap } from './functional-maps';

/** The map of a desk folder; undefined for the project's own desk. */
export type DeskScope = ElementRef | undefined;

export function deskStateOf(root: BoardDocument, scope?: DeskScope): DeskState | undefined {
  return readDesk({ ...elementsOf(root), tree: root }, scope);
}

export function deskStateOrEmpty(root: BoardDocument, scope?: DeskScope): DeskState {
  return deskStateOf(root, scope) ?? emptyDeskState();
}

/** The same during an edit. */
export function readDesk(draft: Elements & Pick<Draft, 'tree'>, scope: DeskScope): DeskState | undefined {
  const desk = scope ? readingMapAt(draft, scope).deskState : functionalWorkspaceOf(draft.tree).deskState;
  return desk && withThoughtTexts(desk, (ref) => draft.find(ref)?.node);
}

function readingMapAt(elements: Elements, ref: ElementRef) {
  const map = elements.find(ref) && elements.record(ref).functionalMap;
  return map?.profile === 'bib' ? map : refuse('desk-scope');
}

/** Stores a desk. Each thought on it is also an element among the notes. */
export function storeDesk(draft: Draft, desk: DeskState, scope?: DeskScope): void {
  const state = validateDeskState(desk);
  const stored = readDesk(draft, scope);
  const before = new Map(stored?.notes.map((note) => [note.id, note]));
  const notes = mapEntries(state.notes, (note) => {
    if (!note.ref || !draft.find(note.ref)) return { ...note, ref: elementOfNote(draft, note, scope) };
    const known = before.get(note.id);
    if (known && known.text !== note.text) {
      const hasName = nameOfThought(draft, known) !== '';
      editElement(draft, note.ref, hasName ? { body: note.text } : wordsOf(note));
    }
    keepQuote(draft, note.ref, note);
    return note;
  });
  const deskState = reuseIfEqual(stored, validateDeskState({ ...state, notes }));
  if (deskState === stored) return;
  if (scope) changeFunctionalMap(draft, scope, { ...readingMapAt(draft, scope), deskState });
  else draft.changeWorkspace({ deskState });
}

export const saveDeskState = onRoot(storeDesk);

const wordsOf = ({ text, quote }: DeskNote) => ({ text: nameByWords(text, quote), body: text });

/** The name that the person has given a thought; empty while it is called by its words. */
export function nameOfThought({ find }: Pick<Elements, 'find'>, note: DeskNote): string {
  const { text = '' } = (note.ref && find(note.ref)?.node) ?? {};
  return isNamedByWords(text, note.text, note.quote) ? '' : text;
}

/** Elements of earlier versions have only the beginning of their quote, in the locator. */
function keepQuote(draft: Draft, ref: ElementRef, { quote }: DeskNote): void {
  const { element } = draft.record(ref);
  if (quote && element && !element.quote) updateRecord(draft, ref, { element: { ...element, quote } });
}

/** Finds or creates the element of a thought. */
function elementOfNote(draft: Draft, note: DeskNote, scope: DeskScope): ElementRef {
  const importId = ['bib-note', draft.tree.id, ...(scope ? [scope.nodeId] : []), note.id].join(':');
  const known = draft.records.find(({ element }) => element?.importId === importId).find((ref) => draft.find(ref));
  if (known) return known;
  const element: ElementStandard = {
    version: 1,
    kind: 'text',
    visibility: 'personal',
    importId,
    ...(scope && { relations: [{ type: 'part-of', target: scope, confirmed: true, origin: 'user' }] }),
    ...sourceOf(draft, note),
    ...(note.quote && { quote: note.quote }),
  };
  return createElement(draft, 'notes', { ...wordsOf(note), record: { element } });
}

/** The book and the position in it where the thought was noted. `placeOfThought` reads it. */
function sourceOf(elements: Elements, { book, sourcePage, sourceVersion, box, quote }: DeskNote) {
  const sourceRef = book === undefined ? undefined : parseElementKey(book);
  const places = [
    `page:${sourcePage}`,
    ...(box ? [`box:${JSON.stringify(box)}`] : []),
    ...(quote ? [`quote:${quote}`] : []),
  ];
  return {
    ...(sourceRef && elements.find(sourceRef) && { sourceRef }),
    ...(sourceVersion && { sourceVersion }),
    ...(sourcePage !== undefined && { sourceLocator: cutText(places.join(';'), 1200) }),
  };
}
