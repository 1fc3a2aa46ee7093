import type { Locale } from '../../base/languages';
import { INTAKE_ORDERS } from '../../content/vocabulary/element-vocabulary';
import type { BoardDocument } from '../board/types';
import { buildJuvraEntries, JUVRA_INTRO_ENTRY_ID, JUVRA_LAW_AREAS } from '../catalogue/juvra';
import { knowledgeEntriesById } from '../catalogue/knowledge';
import { knownManifestItems } from '../collection/known-items';
import { type Draft, editRoot, onRoot } from '../edit/edit-root';
import type { ElementEntry } from '../edit/element-index';
import { updateRecord } from '../edit/update-record';
import { writeStandard } from '../edit/write-standard';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import type { ElementRelation } from '../records/element-relation';
import { importIdOfEntry } from '../records/import-id';
import { isLegalModule } from '../records/legal-module';
import { installKnowledge } from './install-knowledge';
import { takeAtlasEntry } from './take-atlas-entry';

interface LegalCatalogue {
  /** The element of the legal module. */
  ref: ElementRef;
  intro: ElementRef;
}

/** Adds the legal module with its introduction and its areas of law. */
export function collectLegalCatalogue(draft: Draft, locale: Locale, known?: ElementRef): LegalCatalogue {
  const entries = buildJuvraEntries(locale);
  const ref = known ?? takeAtlasEntry(draft, 'law', entries.root).ref;
  const intro = (known && findIntro(draft)) ?? takeAtlasEntry(draft, 'law', entries.intro).ref;
  for (const area of JUVRA_LAW_AREAS) installKnowledge(draft, area, locale, { preserveHidden: !!known });

  const items = knownManifestItems(draft.root).known;
  const contents = [intro, ...JUVRA_LAW_AREAS.map((area) => items.get(area)!.ref)];
  const { relations = [] } = draft.record(ref).element ?? {};
  const held = relations.filter(({ type }) => type === 'collection');
  const added = contents
    .filter((content) => !held.some(({ target }) => sameElementRef(target, content)))
    .map((target): ElementRelation => {
      return { type: 'collection', target, origin: 'source', confirmed: true, source: entries.root.sourceURI };
    });
  if (added.length > 0) writeStandard(draft, ref, { kind: 'collection', relations: [...relations, ...added] });
  return { ref, intro };
}

const findIntro = (draft: Draft): ElementRef | undefined =>
  draft.records
    .find(({ element }) => element?.importId === importIdOfEntry(JUVRA_INTRO_ENTRY_ID))
    .find((ref) => draft.find(ref));

export function installLegalCatalogue(
  root: BoardDocument,
  locale: Locale,
  ref?: ElementRef,
): { root: BoardDocument } & LegalCatalogue {
  const { root: next, value } = editRoot(root, (draft) => collectLegalCatalogue(draft, locale, ref));
  return { root: next, ...value };
}

/** Adds missing parts of an installed legal module, and files them in the module's intake orders. */
export const propagateLegalIntakeOrders = onRoot((draft: Draft, ref: ElementRef, locale: Locale) => {
  if (!isLegalModule(draft.root, ref)) return;
  const { atlasOrders = INTAKE_ORDERS } = draft.record(ref);
  const before = draft.root;
  const { intro } = collectLegalCatalogue(draft, locale, ref);
  if (draft.root === before) return;
  const { known } = knownManifestItems(draft.root);
  for (const added of [intro, ...legalItems(known).map((item) => item.ref)]) {
    if (!draft.record(added).atlasOrders) updateRecord(draft, added, { atlasOrders });
  }
});

/** The installed areas of law with all their contents. */
function legalItems(known: ReadonlyMap<string, ElementEntry>): ElementEntry[] {
  const ids = new Set<string>(JUVRA_LAW_AREAS);
  for (const id of ids) for (const child of knowledgeEntriesById().get(id)?.children ?? []) ids.add(child);
  return [...ids].flatMap((id) => known.get(id) ?? []);
}
