/*
 * Builds the list of symbols with their titles. The keys of `SYMBOL_KEYS` come first and are
 * titled by `titleOf`; the catalogue follows with its own titles, without the keys already listed.
 */
import { type LocalizedText, localizedText } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { blockMotif, CONCEPT_MOTIFS, SYMBOL_KEYS } from '../../content/looks/motif-names';
import { SYMBOL_CATALOGUE } from '../../content/looks/symbol-catalogue';
import { KIND_LABELS } from '../../content/texts/kinds/kind-labels';
import { MAP_LABELS } from '../../content/texts/map-labels';
import { listBlocks } from '../../model/blocks/registry';
import { functionDefinitions } from '../../model/graph/function-definitions';

interface SymbolEntry {
  /** The name of a motif. */
  key: string;
  title: LocalizedText;
}

/**
 * These titles win over those of concepts and blocks with the same motif.
 */
const FIXED_TITLES: Readonly<Record<string, LocalizedText>> = {
  ruv: MAP_LABELS.ruv,
  order: MAP_LABELS.inner,
  profile: MAP_LABELS.profile,
  elements: MAP_LABELS.elements,
  search: MAP_LABELS.search,
  settings: MAP_LABELS.settings,
  plus: MAP_LABELS.create,
  thought: KIND_LABELS.thought,
  note: KIND_LABELS.note,
  image: KIND_LABELS.image,
  video: KIND_LABELS.video,
  audio: KIND_LABELS.audio,
  document: KIND_LABELS.document,
  link: localizedText('Link', 'Link', 'Lien', 'رابط', 'Bağlantı', 'Enlace'),
};

/** All symbols that can be chosen for an element, in display order. */
export function listSymbols(): SymbolEntry[] {
  const keys: readonly string[] = SYMBOL_KEYS;
  return [
    ...keys.map((key) => ({ key, title: titleOf(key) })),
    ...SYMBOL_CATALOGUE.filter(({ key }) => !keys.includes(key)),
  ];
}

function titleOf(symbol: string): LocalizedText {
  // Searches backwards, for the first definition whose motif is this symbol. Like `block`, it's a
  // function, so the definitions are only searched if the sources before it gave no title.
  const concept = () => functionDefinitions().find(({ key }) => ownValue(CONCEPT_MOTIFS, key) === symbol);
  const block = () => listBlocks().find(({ id }) => blockMotif(id) === symbol);
  // The general label comes last, so a symbol without a match still has a title.
  return ownValue(FIXED_TITLES, symbol) ?? concept()?.title ?? block()?.title ?? MAP_LABELS.symbol;
}
