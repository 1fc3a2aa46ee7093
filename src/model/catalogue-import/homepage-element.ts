import type { BoardDocument } from '../board/types';
import { OWN_SITE_ENTRY } from '../catalogue/own-site';
import { type Draft, editRoot, onRoot } from '../edit/edit-root';
import { updateRecord } from '../edit/update-record';
import { isPutAway } from '../element/marks';
import type { ElementRef } from '../records/element-ref';
import { importIdOfEntry } from '../records/import-id';
import { takeEntry } from './import-entry';

const IMPORT_ID = importIdOfEntry(OWN_SITE_ENTRY.id);

/** Adds the maker's web site, at the top level unless it was filed elsewhere. */
export function collectHomepage(draft: Draft): ElementRef {
  const { ref } = takeEntry(draft, 'websites', OWN_SITE_ENTRY);
  const { element, packageParent = null } = draft.record(ref);
  const collectionState = element?.importId === IMPORT_ID ? 'installed' : 'personal';
  updateRecord(draft, ref, { collectionState, packageParent });
  return ref;
}

export function installHomepageElement(root: BoardDocument): { root: BoardDocument; ref: ElementRef } {
  const { root: next, value } = editRoot(root, collectHomepage);
  return { root: next, ref: value };
}

/** Adds the site to a new project. If a person has removed it, it isn't added again. */
export const ensureHomepageElement = onRoot((draft: Draft) => {
  const [known] = draft.records.find(
    ({ element }) => element?.importId === IMPORT_ID || element?.sourceURI === OWN_SITE_ENTRY.url,
  );
  const standard = known && draft.standardRecords.get(known);
  if (!known || !isPutAway({ record: draft.record(known), standard: standard ?? {} })) collectHomepage(draft);
});
