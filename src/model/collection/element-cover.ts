import { ownValue } from '../../base/lookup';
import { MAGAZINE_COVER, MAGAZINE_PDF_PATH } from '../../content/library/magazine';
import { SITE_ORIGIN } from '../../content/settings';
import type { BoardDocument, BoardNode } from '../board/types';
import { productOfEntry } from '../catalogue/products';
import { assetUrl } from '../files/board-asset';
import { pdfPageOf } from '../files/pdf-element';
import { coverForCatalogueId, localCoverForUrl, volumeCoverForUrl } from '../pictures/covers';
import { isMagazineSource, magazinePageImage } from '../pictures/magazine';
import type { ElementStandard } from '../records/element-standard';
import type { FunctionalRecord } from '../records/functional-record';
import { entryOfImportId } from '../records/import-id';

interface CoveredElement {
  node: BoardNode;
  board: BoardDocument;
  record: FunctionalRecord;
}

/** The picture on an element's card: a chosen one, else its own, else that of its source. */
export function resolveElementCover({ node, board, record }: CoveredElement): string | undefined {
  const { cover, previewImage } = node.elementPresentation ?? {};
  const { importId, sourceURI } = record.element ?? {};
  const product = productOfEntry(node);
  const entryId = entryOfImportId(importId) ?? product?.id;
  return (
    pictureOf(board, cover?.assetId) ||
    (previewImage && localCoverForUrl(entryId, previewImage, node.url)) ||
    (record.element && magazinePageOf(record.element)) ||
    pictureOf(board, node.assetId) ||
    (importId && coverForCatalogueId(importId)) ||
    volumeCoverForUrl(node.url) ||
    (sourceURI && volumeCoverForUrl(sourceURI)) ||
    product?.cover ||
    (isMagazineSource(node.source, node.url) ? MAGAZINE_COVER : undefined)
  );
}

/** The data of a file, if it is a picture. */
function pictureOf(board: BoardDocument, id = ''): string | undefined {
  const file = ownValue(board.assets, id);
  return !file || file.mime.startsWith('image/') ? assetUrl(id, board) : undefined;
}

function magazinePageOf(element: ElementStandard): string | undefined {
  const page = pdfPageOf(element);
  return page && element.sourceURI === SITE_ORIGIN + MAGAZINE_PDF_PATH ? magazinePageImage(page) : undefined;
}
