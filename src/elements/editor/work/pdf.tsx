import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import { PdfViewer } from '../../../readers';
import { WhenNear } from '../../../ui/files/when-near';

/** The first page of a document, in small. */
export function PdfCover({ item: { media, title } }: { item: ElementTreeItem }) {
  return <WhenNear className="page">{media && <PdfViewer src={media.src} title={title} thumbnail />}</WhenNear>;
}

/** All pages, one beside the other. */
export function WholePdf({ item: { media, title } }: { item: ElementTreeItem }) {
  return media && <PdfViewer src={media.src} title={title} simple horizontal />;
}
