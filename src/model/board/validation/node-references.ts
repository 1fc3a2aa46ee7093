/*
 * Declares the rules for two references a node can hold, to a board or one of its elements and to
 * a place in a book, and builds a reader from each set.
 */
import { also, optional, type RulesFor, recordValidator, required, text } from '../../../base/checks';
import type { BibReference, NoteAnchor } from '../types';

const isId = text(150);
/**
 * `isId` accepts an empty id, so this second check is what refuses one, with its own code.
 */
const isFilled = also(text(150, 1), 'note-anchor');

const ANCHOR_RULES: RulesFor<NoteAnchor> = {
  board: required(isId, 'invalid', isFilled),
  element: optional(isId, 'invalid', isFilled),
};

export const readNoteAnchor = recordValidator(ANCHOR_RULES, 'note-anchor');

/** A missing text is empty. */
const words = (max: number) =>
  required(
    (value) => text(max)(value ?? ''),
    'invalid',
    (value) => value ?? '',
  );

const BIB_RULES: RulesFor<BibReference> = { id: required(isId, 'invalid'), page: words(40), section: words(500) };

/** A place in a book of the library. */
export const readBibReference = recordValidator(BIB_RULES, 'invalid');
