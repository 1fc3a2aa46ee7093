import type { Locale } from '../../base/languages';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import type { FunctionalCategory } from '../../content/categories/functional-categories';
import type { KnowledgeEntry } from '../../content/knowledge/entry';
import { KNOWLEDGE_KIND_VIEWS, knowledgeEntriesById, knowledgeEntryTitle } from '../catalogue/knowledge';
import { manifestClosure, manifestElementRecord, manifestSourceFacts } from '../catalogue/manifest-items';
import { knownManifestItems } from '../collection/known-items';
import { assignCategory } from '../edit/assign-category';
import { createElement } from '../edit/create-element';
import { elementView } from '../edit/describe-element';
import { type Draft, onRoot } from '../edit/edit-root';
import { writeStandard } from '../edit/write-standard';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import type { ElementRelation } from '../records/element-relation';
import { MOST_FACTS } from '../records/element-standard';

export interface InstallOptions {
  /** Elements that the person has hidden in their category stay hidden. */
  preserveHidden?: boolean;
}

/** Adds a knowledge entry with its contents and sources. Existing elements are reused and filed again. */
export function installKnowledge(
  draft: Draft,
  id: string,
  locale: Locale = 'de',
  { preserveHidden = false }: InstallOptions = {},
): void {
  const wanted = knowledgeEntriesById().get(id) ?? refuse('knowledge-item');
  const entries = [...manifestClosure(id).values()].map(({ entry }) => entry);
  const elements = new Map([...knownManifestItems(draft.root).known].map(([known, { ref }]) => [known, ref]));

  const file = (ref: ElementRef, category: FunctionalCategory): void => {
    const isHidden = draft.record(ref).views?.[category]?.hidden;
    if (!isHidden || !preserveHidden) assignCategory(draft, ref, category);
  };
  for (const entry of entries) {
    const category = KNOWLEDGE_KIND_VIEWS[entry.kind];
    const known = elements.get(entry.id);
    const ref = known ?? createElement(draft, category, elementOf(entry, locale));
    elements.set(entry.id, ref);
    if (known) {
      file(known, category);
      if (entry.kind === 'source') describeSource(draft, known, entry);
    }
    if (wanted.kind === 'packet' && entry.kind === 'source') file(ref, 'history');
  }
  for (const entry of entries) relateChildren(draft, entry, elements);
}

export const installKnowledgeItem = onRoot(installKnowledge);

function elementOf(entry: KnowledgeEntry, locale: Locale) {
  const { url, date } = entry;
  return { text: knowledgeEntryTitle(entry, locale), url, start: date, record: manifestElementRecord(entry) };
}

/** Stores the facts of a source in an existing element. */
function describeSource(draft: Draft, ref: ElementRef, entry: KnowledgeEntry): void {
  const { contentType, facts = [] } = elementView(draft, ref).standard;
  if (contentType) return;
  const known = [...facts, ...manifestSourceFacts(entry)].slice(0, MOST_FACTS);
  writeStandard(draft, ref, { contentType: 'source', facts: known });
}

/** Creates relations from the entry to its contents. */
function relateChildren(draft: Draft, entry: KnowledgeEntry, elements: ReadonlyMap<string, ElementRef>): void {
  const ref = elements.get(entry.id)!;
  const before = elementView(draft, ref).standard.relations ?? [];
  let relations = before;
  for (const child of entry.children ?? []) {
    const target = elements.get(child);
    if (!target || sameElementRef(target, ref)) continue;
    const relation = relationTo(target, entry, child);
    const index = relations.findIndex(({ type, target: other }) => {
      return type === relation.type && sameElementRef(other, target);
    });
    if (index < 0) relations = [...relations, relation];
    else if (relation.balance && !relations[index]!.balance) relations = relations.with(index, relation);
  }
  if (relations !== before) writeStandard(draft, ref, { relations });
}

/** A picture of an event, which isn't a proof of it. */
const PICTURE = 'wall-photo';

function relationTo(target: ElementRef, { kind, effect }: KnowledgeEntry, child: string): ElementRelation {
  if (kind !== 'event') return { type: 'collection', target, origin: 'user', confirmed: true };
  if (child === PICTURE) return { type: 'related', target, origin: 'user', confirmed: true };
  const proof: ElementRelation = { type: 'evidence', target, origin: 'source', confirmed: true };
  const isEffect = effect?.source === child;
  return patched(proof, {
    source: knowledgeEntriesById().get(child)?.url,
    balance: isEffect ? effect.observation : undefined,
  });
}
