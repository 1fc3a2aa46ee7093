import { generateId } from '../../base/ids';
import { cutText } from '../../base/text';
import { OWN_WORD_SOURCE } from '../../content/vocabulary/element-provenance';
import type { BoardNode } from '../board/types';
import {
  graphKindOfWordClass,
  type LexicalSnapshot,
  validateLexicalSnapshot,
  wiktionaryUrl,
} from '../graph/word-model';

/** The label of the senses that we wrote ourselves; it is also the name of their origin. */
export const OWN_SENSE_LABEL = 'Korvo-Grundwortschatz';

/** Where a meaning comes from, by the label of its sense. */
export const meaningOrigin = (senseLabel: string): string =>
  senseLabel === OWN_SENSE_LABEL ? OWN_SENSE_LABEL : 'Wiktionary';

const TILE = { w: 240, h: 240, tileFormat: 'square', animation: 'emerge' } as const;

/** The fields of an element that shows a word of the dictionary. */
export function dictionaryWordFields(snapshot: LexicalSnapshot): Partial<BoardNode> {
  const dictra = validateLexicalSnapshot(snapshot);
  const { form, meaning, pos, word } = dictra;
  const kind = graphKindOfWordClass(pos);
  const source = wiktionaryUrl(word);
  return {
    ...TILE,
    dictra,
    text: form,
    body: meaning,
    source,
    ruvKind: kind,
    word: { id: generateId(), form: cutText(form, 120), meaning, kind, aliases: [], context: '', source },
    personalNotes: '',
    font: 'sans',
    fontSize: 18,
    bold: false,
    align: 'center',
  };
}

/** The fields of an element that shows a word of the user's own. */
export function ownWordFields(typed: string): Partial<BoardNode> {
  const text = cutText(typed.trim(), 1000);
  const form = cutText(text, 120);
  return {
    ...TILE,
    customElement: true,
    text,
    body: '',
    ruvKind: 'element',
    source: OWN_WORD_SOURCE,
    ruvEvidence: { source: OWN_WORD_SOURCE, location: 'Plexa', confidence: null, status: 'unresolved' },
    word: { id: generateId(), form, meaning: '', kind: 'element', aliases: [], context: '', source: OWN_WORD_SOURCE },
  };
}
