import { refuse } from '../../base/refuse';
import { CATALOGUE_ORDER_PREFIX } from '../../content/vocabulary/element-provenance';
import { findBoard } from '../board/board-path';
import { flattenBoardTree } from '../board/tree';
import type { BoardDocument } from '../board/types';
import { type Draft, editRoot } from '../edit/edit-root';
import { entryRef } from '../edit/element-index';
import { rootEntries } from '../edit/storage-boards';
import type { CatalogueEntry } from '../public-map/catalogue-entry';
import { publicEntryLink } from '../public-map/entry-link';
import { flattenEntries } from '../public-map/entry-tree';
import type { ElementRef } from '../records/element-ref';
import { putIntoCategory } from './category-members';
import { listCategories } from './category-strip';
import { addCategory, setCategoryHidden } from './change-categories';

/** Finds or creates the category for a person's elements from a public category. */
export function ensureCatalogueOrder(
  root: BoardDocument,
  entry: CatalogueEntry,
): { root: BoardDocument; categoryId: string } {
  const { root: next, value } = editRoot(root, (draft) => gatherEntry(draft, entry));
  return { root: next, categoryId: value };
}

function gatherEntry(draft: Draft, entry: CatalogueEntry): string {
  if (entry.contentType !== 'category') refuse('catalogue-order');
  const source = CATALOGUE_ORDER_PREFIX + entry.id;
  const categoryId = findFrame(draft.tree, source) ?? addFrame(draft, entry.title, source);
  const links = new Set(flattenEntries([entry]).map(publicEntryLink));
  const scope = `korvo-scope:${entry.id}`;
  const gathered = flattenBoardTree(draft.tree).filter(
    ({ node }) => node.submapId !== categoryId && (links.has(node.source) || node.tags.split(/\s+/).includes(scope)),
  );
  putIntoCategory(draft, categoryId, gathered.map(entryRef));
  if (listCategories(draft.tree, true).some(({ id, hidden }) => id === categoryId && hidden)) {
    draft.replaceRoot(setCategoryHidden(draft.root, categoryId, false));
  }
  return categoryId;
}

function findFrame(root: BoardDocument, source: string): string | undefined {
  const frames = rootEntries(root).filter(({ node }) => node.source === source && node.submapId);
  return frames.map(({ node }) => node.submapId!).find((id) => findBoard(root, id));
}

function addFrame(draft: Draft, title: string, source: string): string {
  const { categoryId } = addCategory(draft, title);
  const portal = rootEntries(draft.tree).find(({ node }) => node.submapId === categoryId)!;
  draft.adjustNode(entryRef(portal), { source });
  return categoryId;
}

/** The id of the public category for which a category of the person stands. */
export function catalogueOrderIdOf(root: BoardDocument, categoryId: string): string | undefined {
  const portal = rootEntries(root).find(
    ({ node }) => node.submapId === categoryId && node.source.startsWith(CATALOGUE_ORDER_PREFIX),
  );
  return portal?.node.source.slice(CATALOGUE_ORDER_PREFIX.length);
}

/** Adds elements to the person's category for a public one, which is created if there is none. */
export function fileIntoCatalogueOrder(draft: Draft, entry: CatalogueEntry, refs: readonly ElementRef[]): void {
  putIntoCategory(draft, gatherEntry(draft, entry), refs);
}
