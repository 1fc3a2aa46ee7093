import { integerIn } from '../../base/checks';
import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';
import { readLink } from '../../base/web-address';
import { type FunctionalCategory, isFunctionalCategory } from '../../content/categories/functional-categories';
import { MAGAZINE_PDF_PATH } from '../../content/library/magazine';
import { SITE_ORIGIN } from '../../content/settings';
import { PDF_PAGE_SOURCE } from '../../content/vocabulary/element-provenance';
import type { BoardTreeEntry } from '../board/tree';
import type { BoardAsset, BoardDocument, BoardNode } from '../board/types';
import { createElement } from '../edit/create-element';
import { type Draft, withResult } from '../edit/edit-root';
import { findElement } from '../edit/element-index';
import { showCategories } from '../edit/visible-categories';
import { isPdfElement, pdfPageOf } from '../files/pdf-element';
import { isMagazineSource } from '../pictures/magazine';
import type { ElementRef } from '../records/element-ref';
import type { ElementStandard } from '../records/element-standard';
import { functionalRecordOf, functionalWorkspaceOf } from '../records/functional-workspace';
import { moveIntoFolder, putIntoListOf } from './desk-moves';

const isPage = integerIn(1, 100_000);
/** Address prefix by which a page refers to the file from which it was saved. */
const FILE_ADDRESS = 'korvo:asset:';
const LONGEST_ADDRESS = 1200;

export interface PageDestination {
  category: FunctionalCategory;
  /** The map of a folder in that category. */
  folder?: ElementRef;
}

/** Creates an element for one page of a work. */
function keepPdfPage(
  draft: Draft,
  workRef: ElementRef,
  page: number,
  title: string,
  { category, folder }: PageDestination,
): ElementRef {
  if (!isPage(page) || !isFunctionalCategory(category)) refuse('pdf-page');
  const work = draft.find(workRef);
  if (!work || !isReadable(work)) return refuse('pdf-source');
  if (folder) {
    const map = draft.record(folder).functionalMap;
    if (!map || map.detached || map.profile !== category) refuse('pdf-page-destination');
  }
  const sourceURI = addressOf(work.node);
  const sourceVersion = draft.record(workRef).element?.contentVersion;
  const element: ElementStandard = {
    version: 1,
    kind: 'document',
    lineKind: 'medium',
    visibility: 'personal',
    originSource: PDF_PAGE_SOURCE,
    sourceRef: workRef,
    sourceLocator: `page:${page}`,
    ...(sourceURI && sourceURI.length <= LONGEST_ADDRESS && { sourceURI }),
    ...(sourceVersion && { sourceVersion }),
    relations: [{ type: 'derived-from', target: workRef, confirmed: true, origin: 'user' }],
  };
  const ref = createElement(draft, category, { text: title, kind: 'note', record: { element } });
  putIntoListOf(draft, ref, category);
  if (folder) moveIntoFolder(draft, [ref], folder);
  const { visible } = functionalWorkspaceOf(draft.tree);
  if (!visible.includes(category)) showCategories(draft, [...visible, category]);
  return ref;
}

export const savePdfPageElement = withResult(keepPdfPage);

const isReadable = (work: BoardTreeEntry): boolean =>
  isPdfElement(work) || isMagazineSource(work.node.source, work.node.url);

function addressOf({ assetId, source, url }: BoardNode): string {
  if (assetId) return FILE_ADDRESS + assetId;
  return isMagazineSource(source, url) ? SITE_ORIGIN + MAGAZINE_PDF_PATH : url;
}

/** The file and page number behind a saved page. */
export interface PageSource {
  page: number;
  /** Set if the file is part of the project. */
  asset?: BoardAsset;
  src: string;
  /** The title of the work; empty when it is gone. */
  title: string;
  magazine: boolean;
}

export function resolvePageSource(root: BoardDocument, standard: ElementStandard): PageSource | undefined {
  const page = pdfPageOf(standard);
  const { sourceRef, sourceURI, sourceVersion } = standard;
  if (!page || !sourceRef) return undefined;
  const work = findElement(root, sourceRef);
  const { text: title = '', source = '', url = '' } = work?.node ?? {};

  const namedFile = sourceURI?.startsWith(FILE_ADDRESS) ? sourceURI.slice(FILE_ADDRESS.length) : undefined;
  const { versions } = functionalRecordOf(root, sourceRef).element ?? {};
  const versionFile = sourceVersion && versions?.find(({ id }) => id === sourceVersion)?.assetId;
  // If the work has another file by now, the page number may mean another page.
  const isOfOneFile = !!sourceVersion || !!namedFile;
  const file = versionFile || namedFile || (isOfOneFile ? undefined : work?.node.assetId);
  const asset = file ? ownValue(work?.board.assets ?? {}, file) : undefined;
  if (asset?.mime === 'application/pdf') return { page, asset, src: asset.src, title, magazine: false };
  if (isOfOneFile) return undefined;

  const src = sourceURI ?? url;
  return isPdfData(src) || readLink(src, SITE_ORIGIN)
    ? { page, src, title, magazine: isMagazineSource(source, src) }
    : undefined;
}

const isPdfData = (address: string): boolean => /^data:application\/pdf[;,]/i.test(address);
