import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import { httpUrlOrEmpty, isPdfAddress } from '../../base/web-address';
import type { FunctionalCategory } from '../../content/categories/functional-categories';
import { ATLAS_FRAGMENT_LOCATOR, PRODUCER_ITEM_LOCATOR } from '../../content/vocabulary/element-provenance';
import type { ElementKind } from '../../content/vocabulary/element-vocabulary';
import { listBoards } from '../board/board-path';
import { fileElement } from '../edit/assign-category';
import { createElement } from '../edit/create-element';
import { type Draft, withResult } from '../edit/edit-root';
import { writeStandard } from '../edit/write-standard';
import { archive } from '../element/marks';
import type { ElementRef } from '../records/element-ref';
import type { ElementStandard } from '../records/element-standard';
import type { FunctionalRecord } from '../records/functional-record';
import { importIdOfEntry } from '../records/import-id';

/** The fields of a catalogue entry that an element needs. */
export interface ImportableEntry {
  id: string;
  title: string;
  body?: string;
  url?: string;
  kind?: ElementKind;
  /** The name of the publisher. */
  source?: string;
  language?: string;
}

/** Creates an element for an entry and files it under a category. An existing element of the entry is reused. */
export function takeEntry(
  draft: Draft,
  category: FunctionalCategory,
  entry: ImportableEntry,
): { ref: ElementRef; reused: boolean } {
  if (!entry.id || entry.id.length > 450) refuse('element-importId');
  const importId = importIdOfEntry(entry.id);
  const known = findImported(draft, importId) ?? findByAddress(draft, entry.url);
  if (!known) return { ref: createElement(draft, category, entryElement(entry, importId)), reused: false };
  // Who takes something again wants to see it.
  archive(draft, known, false);
  fileElement(draft, known, category);
  if (!draft.record(known).element) {
    writeStandard(draft, known, { ...(entry.kind && { kind: entry.kind }), importId, ...originOf(entry) });
  }
  return { ref: known, reused: true };
}

export const importCatalogueEntry = withResult(takeEntry);

/** The new element for an entry. */
export function entryElement(entry: Omit<ImportableEntry, 'id'>, importId: string) {
  const { title, body, url = '', kind = isPdfAddress(url) ? 'document' : 'link' } = entry;
  const element: ElementStandard = { version: 1, kind, visibility: 'personal', importId, ...originOf(entry) };
  return { text: title, body, url, kind: 'link', record: { element } } as const;
}

function originOf({ url, language, ...entry }: Omit<ImportableEntry, 'id'>): Partial<ElementStandard> {
  const source = entry.source || url;
  return {
    ...(url && { sourceURI: url }),
    ...(source && { originSource: cutText(source, 500) }),
    ...(language && {
      facts: [{ property: 'language', value: language, origin: 'source', confirmed: true, ...(source && { source }) }],
    }),
  };
}

/** Maps, derived records and outputs of tools don't represent an entry. */
const isOriginal = ({ functionalMap, element }: FunctionalRecord): boolean =>
  !functionalMap && !element?.sourceRef && !element?.sourceLocator?.startsWith(PRODUCER_ITEM_LOCATOR);

function findImported(draft: Draft, importId: string): ElementRef | undefined {
  const found = draft.records.find((record) => record.element?.importId === importId && isOriginal(record));
  return found.find((ref) => draft.find(ref));
}

/** Finds an element by its address. Elements store addresses in normal form. */
export function findByAddress(draft: Draft, address: string | undefined): ElementRef | undefined {
  const url = httpUrlOrEmpty(address);
  if (!url) return undefined;
  for (const { id, nodes } of listBoards(draft.tree)) {
    for (const node of nodes) {
      if (node.url !== url) continue;
      const ref = { boardId: id, nodeId: node.id };
      const record = draft.record(ref);
      if (isOriginal(record) && !record.element?.sourceLocator?.startsWith(ATLAS_FRAGMENT_LOCATOR)) return ref;
    }
  }
  return undefined;
}
