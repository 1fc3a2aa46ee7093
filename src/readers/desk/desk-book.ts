import { reuseIfEqual } from '../../base/reuse-if-equal';
import { isPdfAddress, isPdfData } from '../../base/web-address';
import { MAGAZINE_PDF_PATH } from '../../content/library/magazine';
import { DESK_FOLDER_SOURCE, PDF_PAGE_SOURCE } from '../../content/vocabulary/element-provenance';
import type { BoardDocument } from '../../model/board/types';
import type { CategoryItem } from '../../model/collection/category-items';
import { resolveElementCover } from '../../model/collection/element-cover';
import { type PageSource, resolvePageSource } from '../../model/desk/pdf-pages';
import { shownName } from '../../model/edit/naming';
import { formText } from '../../model/element/text/element-text';
import { assetUrl } from '../../model/files/board-asset';
import { isPdfElement } from '../../model/files/pdf-element';
import { volumeForUrl } from '../../model/pictures/covers';
import { isMagazineSource } from '../../model/pictures/magazine';
import { type ElementKey, type ElementRef, elementKey } from '../../model/records/element-ref';
import { resolveAssetUrl } from '../../shell/files/assets';
import { pageLocale } from '../../shell/language/page-locale';

/** What the desk shows of an element. */
export interface DeskBook {
  key: ElementKey;
  ref: ElementRef;
  title: string;
  /** Documents and the magazine are read on the desk; everything else opens elsewhere. */
  kind: 'document' | 'magazine' | 'page' | 'folder' | 'other';
  /** The address of its document. */
  src: string;
  isPdf: boolean;
  /** Its words, when it has no PDF. */
  text: string;
  cover?: string;
  version?: string;
  /** Where a saved page comes from. */
  page?: PageSource;
}

export const isReadable = ({ kind }: DeskBook): boolean => kind === 'document' || kind === 'magazine';

function kindOf({ node, board, record }: CategoryItem): DeskBook['kind'] {
  const source = record.element?.originSource;
  if (source === PDF_PAGE_SOURCE) return 'page';
  if (source === DESK_FOLDER_SOURCE) return 'folder';
  if (isMagazineSource(node.source, node.url)) return 'magazine';
  return isPdfElement({ node, board, path: [] }) ? 'document' : 'other';
}

/** Whether the desk of papers shows an element. */
export const isPaper = (item: CategoryItem): boolean => kindOf(item) !== 'other';

/** The address from which a document can be loaded. */
export function deskBookDocumentUrl({ node, board }: Pick<CategoryItem, 'node' | 'board'>): string {
  if (isMagazineSource(node.source, node.url)) return resolveAssetUrl(MAGAZINE_PDF_PATH);
  if (node.assetId) return assetUrl(node.assetId, board);
  return resolveAssetUrl(volumeForUrl(node.url)?.url ?? node.url);
}

function describeDeskBook(root: BoardDocument, item: CategoryItem): DeskBook {
  const { ref, node, board, record } = item;
  const { element } = record;
  const kind = kindOf(item);
  const src = deskBookDocumentUrl(item);
  return {
    key: elementKey(ref),
    ref,
    title: shownName(node, board, pageLocale()),
    kind,
    src,
    isPdf: kind === 'magazine' || isPdfData(src) || isPdfAddress(src),
    text: element?.extractedText || formText(node, pageLocale()),
    cover: resolveElementCover(item),
    version: element?.contentVersion,
    page: kind === 'page' && element ? resolvePageSource(root, element) : undefined,
  };
}

/** Describes books, and returns the same objects for those that haven't changed. */
export function createBookDescriptions() {
  let known: ReadonlyMap<ElementKey, DeskBook> = new Map();
  return (root: BoardDocument, items: readonly CategoryItem[]): ReadonlyMap<ElementKey, DeskBook> => {
    const books = items.map((item) => describeDeskBook(root, item));
    known = new Map(books.map((book) => [book.key, reuseIfEqual(known.get(book.key), book)]));
    return known;
  };
}
