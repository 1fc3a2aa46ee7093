import { memoizeWeak } from '../../base/memoize';
import type { KnowledgeEntry } from '../../content/knowledge/entry';
import {
  ATLAS_DERIVED_LOCATOR,
  ATLAS_FRAGMENT_LOCATOR,
  ATLAS_VISIT_LOCATOR,
  PRODUCER_ITEM_LOCATOR,
} from '../../content/vocabulary/element-provenance';
import type { BoardDocument } from '../board/types';
import {
  KNOWLEDGE_KIND_VIEWS,
  knowledgeEntriesById,
  knowledgeEntriesByLegacyId,
  knowledgeEntriesByUrl,
} from '../catalogue/knowledge';
import { MANIFEST_IMPORT } from '../catalogue/manifest-items';
import { type ElementEntry, elementEntries } from '../edit/element-index';
import { bareEntryId } from '../records/import-id';

interface KnownItems {
  /** Elements of knowledge entries by the entry's id. */
  known: ReadonlyMap<string, ElementEntry>;
  /** Ids of entries whose element is visible in its category. */
  visible: ReadonlySet<string>;
  /** All elements that serve as sources. */
  sources: readonly ElementEntry[];
}

/** Finds the elements of knowledge entries, however they were added. */
export const knownManifestItems = memoizeWeak((root: BoardDocument): KnownItems => {
  const known = new Map<string, ElementEntry>();
  const visible = new Set<string>();
  const sources: ElementEntry[] = [];
  for (const element of elementEntries(root)) {
    const { views, historyRole, element: standard } = element.record;
    const entry = knowledgeEntryOf(element);
    if (entry && !known.has(entry.id)) {
      known.set(entry.id, element);
      if (!views?.[KNOWLEDGE_KIND_VIEWS[entry.kind]]?.hidden) visible.add(entry.id);
    }
    const isSource = standard?.contentType === 'source' || (entry ? entry.kind : historyRole) === 'source';
    if (isSource && !views?.files?.hidden) sources.push(element);
  }
  return { known, visible, sources };
});

/** An event that older projects contain from the atlas. */
const WALL_LOCATORS = [ATLAS_VISIT_LOCATOR, ATLAS_DERIVED_LOCATOR].map((locator) => `${locator}history-mauerfall`);

/** The knowledge entry of an element. */
export function knowledgeEntryOf({ node, record }: ElementEntry): KnowledgeEntry | undefined {
  const { functionalMap, element } = record;
  const { importId = '', sourceLocator = '', sourceURI, sourceRef, kind } = element ?? {};
  if (functionalMap || sourceRef || sourceLocator.startsWith(PRODUCER_ITEM_LOCATOR)) return undefined;
  const made = importId.startsWith(MANIFEST_IMPORT) && importId.slice(MANIFEST_IMPORT.length);
  const own = made && knowledgeEntriesById().get(made);
  if (own) return own;
  if (WALL_LOCATORS.includes(sourceLocator)) return knowledgeEntriesById().get('wall-opened');
  if (sourceLocator.startsWith(ATLAS_FRAGMENT_LOCATOR)) return undefined;
  const alike = [
    knowledgeEntriesByLegacyId().get(bareEntryId(importId)),
    knowledgeEntriesByUrl().get(sourceURI || node.url),
  ];
  // An event with an address of its source isn't the source itself.
  return alike.find((entry) => entry && !(kind === 'event' && entry.kind === 'source'));
}
