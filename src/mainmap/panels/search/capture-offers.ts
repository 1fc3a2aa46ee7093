import { type Locale, type LocalizedText, textForLocale } from '../../../base/languages';
import { readQuery, searchForm } from '../../../base/search-text';
import type { IconName } from '../../../content/drawings/icon-paths';
import { KIND_LABELS } from '../../../content/texts/kinds/kind-labels';
import type { BlockDefinition } from '../../../model/blocks/block';
import { searchBlocks } from '../../../model/blocks/registry';
import type { BoardDocument } from '../../../model/board/types';
import { boardEntries, type ElementEntry } from '../../../model/edit/element-index';
import { searchWords } from '../../../model/element/text/search-words';
import type { FunctionDefinition } from '../../../model/graph/function-definitions';
import { searchFunctionDefinitions } from '../../../model/graph/search-definitions';

export type CapturedFile = 'image' | 'video' | 'audio' | 'file';

interface FileOffer {
  kind: CapturedFile;
  label: LocalizedText;
  icon: IconName;
  /** Further words that find it. */
  words: readonly string[];
}

const FILE_OFFERS: readonly FileOffer[] = [
  { kind: 'image', label: KIND_LABELS.image, icon: 'image', words: ['Bild', 'Foto', 'photo', 'image'] },
  { kind: 'video', label: KIND_LABELS.video, icon: 'play', words: ['Video', 'Film'] },
  {
    kind: 'audio',
    label: KIND_LABELS.audio,
    icon: 'time',
    words: ['Audio', 'Ton', 'Musik', 'Sprache', 'Aufnahme'],
  },
  {
    kind: 'file',
    label: KIND_LABELS.document,
    icon: 'text',
    words: ['Dokument', 'Datei', 'PDF', 'Text', 'document', 'file'],
  },
];

const THOUGHT_WORDS: readonly string[] = [
  'notiz',
  'gedanke',
  'beobachtung',
  'frage',
  'erkenntnis',
  'reflexion',
  'vermutung',
  ...KIND_LABELS.note,
  ...KIND_LABELS.thought,
].map(searchForm);

const MOST_KNOWN = 4;
const SUGGESTED_CONCEPTS = 6;

/** What a typed text may become, besides a word of the dictionary. */
interface CaptureOffers {
  /** The newest elements of the board that say it already. */
  known: readonly ElementEntry[];
  blocks: readonly BlockDefinition[];
  thought: boolean;
  files: readonly FileOffer[];
  /** An address, or empty. */
  link: string;
  concepts: readonly FunctionDefinition[];
}

export function captureOffers(root: BoardDocument, board: BoardDocument, typed: string, locale: Locale): CaptureOffers {
  const query = typed.trim();
  const concepts = searchFunctionDefinitions(query);
  if (!query) {
    return {
      known: [],
      blocks: [],
      thought: false,
      files: [],
      link: '',
      concepts: concepts.slice(0, SUGGESTED_CONCEPTS),
    };
  }
  const isFound = readQuery(query);
  return {
    known: boardEntries(root, board)
      .filter((entry) => isFound(searchWords(entry, locale)))
      .slice(-MOST_KNOWN)
      .toReversed(),
    blocks: searchBlocks(query, locale),
    thought: THOUGHT_WORDS.some((word) => isFound(word)),
    files: FILE_OFFERS.filter(({ label, words }) =>
      isFound(searchForm([textForLocale(label, locale), ...words].join(' '))),
    ),
    link: /^https:\/\/\S+$/.test(query) ? query : '',
    concepts,
  };
}

/** The function or concept that is called exactly like the typed text, in any language. */
export function namesakeOf({ blocks, concepts }: CaptureOffers, typed: string) {
  const wanted = searchForm(typed.trim());
  const isNamesake = (found?: { title: LocalizedText }) => found?.title.some((title) => searchForm(title) === wanted);
  const [block] = blocks;
  const [concept] = concepts;
  if (isNamesake(block)) return { block };
  return isNamesake(concept) ? { concept } : {};
}
