import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import { DESK_FOLDER_SOURCE } from '../../content/vocabulary/element-provenance';
import type { BoardDocument } from '../board/types';
import { createElement } from '../edit/create-element';
import { type Draft, editRoot } from '../edit/edit-root';
import { type ElementRef, elementKey, uniqueRefs } from '../records/element-ref';
import { changeCards, hideOn, moveIntoFolder } from './desk-moves';
import { type DeskScope, readDesk } from './desk-store';
import { addMapMember, openFunctionalMap } from './functional-maps';

interface CreatedDeskFolder {
  root: BoardDocument;
  ref: ElementRef;
  mapRef: ElementRef;
}

/** Creates a folder for books of a desk, at the place of the first one. */
export function createDeskFolder(
  root: BoardDocument,
  refs: readonly ElementRef[],
  name: string,
  scope?: DeskScope,
): CreatedDeskFolder {
  const { root: next, value } = editRoot(root, (draft) => addDeskFolder(draft, refs, name, scope));
  return { root: next, ...value };
}

function addDeskFolder(draft: Draft, refs: readonly ElementRef[], name: string, scope: DeskScope) {
  const books = uniqueRefs(refs);
  const title = cutText(name.trim(), 120);
  const [first] = books;
  if (!first || !title) return refuse('desk-folder-input');
  const place = readDesk(draft, scope)?.books[elementKey(first)];

  const element = { version: 1, kind: 'collection', visibility: 'personal', originSource: DESK_FOLDER_SOURCE } as const;
  const ref = createElement(draft, 'bib', { text: title, kind: 'frame', record: { element } }, books);
  if (scope) {
    addMapMember(draft, scope, ref);
    hideOn(draft, [ref]);
  }
  const mapRef = openFunctionalMap(draft, 'bib', { context: ref, title });
  moveIntoFolder(draft, books, mapRef, scope);
  changeCards(draft, [ref], scope, (card) => ({ ...card, ...(place && { x: place.x, y: place.y }) }));
  return { ref, mapRef };
}
