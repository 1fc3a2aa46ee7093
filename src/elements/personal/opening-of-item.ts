import { PDF_PAGE_SOURCE } from '../../content/vocabulary/element-provenance';
import type { BoardDocument } from '../../model/board/types';
import { findLibraryPacket } from '../../model/catalogue/library';
import { elementMediaKind, type ReferenceLineKind, referenceLineKind } from '../../model/collection/element-art';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { isEditorElement } from '../../model/editor/editor-element';
import { placeOfThought } from '../../model/element/place-of-thought';
import { type OpenTarget, resolveOpenTarget } from '../../model/pages/open-target';
import { functionalRecordOf } from '../../model/records/functional-workspace';

/** How an element of the person's opens. */
type ItemOpening =
  /** Works of the editor. */
  | { in: 'editor' }
  | { in: 'line'; line: ReferenceLineKind }
  /** The workspace chooses the page or layer for it. */
  | { in: 'workspace' }
  | { in: 'reader' };

const PAGES: readonly OpenTarget['kind'][] = [
  'functional-map',
  'suborder',
  'desk-folder',
  'app',
  'order-tool',
  'product',
];

export function openingOfItem(root: BoardDocument, item: ElementTreeItem): ItemOpening {
  const { ref, sourceId = '', isCategory, kind, children, url, media } = item;
  if (isCategory && isEditorElement(root, ref)) return { in: 'editor' };
  const line = referenceLineKind(sourceId);
  if (line) return { in: 'line', line };
  const { sourceOrder, element } = functionalRecordOf(root, ref);
  const isPage = element && (element.originSource === PDF_PAGE_SOURCE || placeOfThought(element));
  if (sourceOrder || isPage) return { in: 'workspace' };
  const isFolder = isCategory || kind === 'collection' || children.length > 0;
  const isWebsite = elementMediaKind(item) === 'link' && !!url && !media;
  const target = resolveOpenTarget(root, ref);
  const hasPage = !!target && PAGES.includes(target.kind);
  return !isFolder && (isWebsite || hasPage) ? { in: 'workspace' } : { in: 'reader' };
}

/** Whether an element is a packet of the library. Missing parts of packets are added before they open. */
export const isPacket = ({ sourceId = '' }: ElementTreeItem): boolean => findLibraryPacket(sourceId) !== undefined;
