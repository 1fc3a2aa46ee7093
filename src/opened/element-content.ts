import type { Locale } from '../base/languages';
import { ownValue } from '../base/lookup';
import { memoizeWeak } from '../base/memoize';
import { cleanText, cutText } from '../base/text';
import type { FactProperty } from '../content/vocabulary/element-vocabulary';
import { shownFileId } from '../model/board/files/shown-file';
import type { BoardTreeEntry } from '../model/board/tree';
import type { BoardAsset, BoardDocument } from '../model/board/types';
import { type PageBehind, pageBehind } from '../model/desk/page-behind';
import { entryRef, findElement } from '../model/edit/element-index';
import { formText, ownTextBelowName } from '../model/element/text/element-text';
import { assetUrl, decodeAssetBytes } from '../model/files/board-asset';
import { isTableFile } from '../model/files/file-type';
import { isPageOfFile, mediumAt } from '../model/files/medium-at';
import { decodeText } from '../model/files/read-text-parts';
import { EXTRACTED_TEXT_LIMIT } from '../model/files/recognition/clean-text';
import { calendarWords } from '../model/files/recognition/read-calendar';
import type { ElementStandard } from '../model/records/element-standard';
import { isRecognizedRecord } from '../model/records/functional-record';
import { functionalRecordOf } from '../model/records/functional-workspace';
import { entryOfImportId } from '../model/records/import-id';
import { checkExternalUrl } from '../shell/native/device';

/** An element and the board on which it lies. */
export type OpenedItem = Pick<BoardTreeEntry, 'node' | 'board'>;

/** The visible content of an element. */
export interface ElementContent {
  /** The picture that the person has chosen for it. */
  cover?: string;
  medium?: Medium;
  text: string;
  /** The web page of the element, or empty. */
  url: string;
  /** The catalogue entry from which an element without a file was made: there may be an article about it. */
  catalogueId?: string;
}

/** `src` is a path of our site, a web address or a data URL. `file` is set for files of the project. */
export type Medium =
  | { kind: 'image'; src: string; credit?: Credit; file?: BoardAsset }
  | { kind: 'video' | 'audio'; src: string; file?: BoardAsset }
  /** With the page that the address names: a word was taken from there. */
  | { kind: 'pdf'; src: string; page?: number }
  | ({ kind: 'page' } & PageBehind)
  | FileMedium;

/** Tables can be viewed; other files can only be saved. */
export interface FileMedium {
  kind: 'file';
  file: BoardAsset;
}

/** Author and licence of a picture. */
export interface Credit {
  author?: string;
  license?: string;
  licenseUrl?: string;
}

/** With `isBrief`, only the beginning of a long text file. */
export function elementContent(root: BoardDocument, item: OpenedItem, locale: Locale, isBrief = false): ElementContent {
  const record = functionalRecordOf(root, entryRef(item));
  const { element } = record;
  const { url } = item.node;
  const behind = element && pageBehind(root, item.node, element);
  if (behind) return { medium: { kind: 'page', ...behind }, text: ownTextBelowName(item.node, locale), url };
  const source = element?.sourceRef && findElement(root, element.sourceRef);
  const importId = item.node.assetId || element?.sourceRef ? undefined : element?.importId;
  const medium = mediumOf(item, source ? sourceFile(root, source, element?.sourceVersion) : item, element);
  const rawText = medium?.kind === 'file' ? textOfFile(medium.file, element) : element?.extractedText;
  // The appointment of a calendar file has its date already.
  const fileText = rawText && (calendarWords(rawText, locale, !!source) ?? textToRead(rawText, medium, isBrief));
  const written = ownTextBelowName(item.node, locale);
  // What is noted about a file, or about the sum that was read in it, stands above what the file says.
  const isAboutFile = medium?.kind === 'file' && (item.node.assetId !== '' || isRecognizedRecord(record));
  const text = isAboutFile ? [written, fileText].filter(Boolean).join('\n\n') : written || fileText;
  return {
    catalogueId: entryOfImportId(importId) || undefined,
    cover: assetUrl(item.node.elementPresentation?.cover?.assetId ?? '', item.board) || undefined,
    medium,
    text: text || (source ? formText(source.node, locale) : ''),
    url,
  };
}

/** The beginning of a text. The text of a table is what its rows show. */
function textOfFile(file: BoardAsset, element: ElementStandard | undefined): string | undefined {
  if (isTableFile(file.mime)) return '';
  return element?.extractedText ?? (file.mime.startsWith('text/') ? beginningOf(file) : undefined);
}

/** Long texts have no recognised content, nor had those in an old encoding in former versions. */
const beginningOf = (file: BoardAsset): string => cutText(readText(file), EXTRACTED_TEXT_LIMIT);

/** What was recognised of a long text is only its beginning. Its last letter may consist of several characters. */
function textToRead(known: string, medium: Medium | undefined, isBrief: boolean): string {
  const isText = medium?.kind === 'file' && medium.file.mime.startsWith('text/');
  if (!isText || known.length <= EXTRACTED_TEXT_LIMIT - 100) return known;
  return isBrief ? `${known}…` : readText(medium.file) || known;
}

/** Longer ones would keep a phone busy. Their file can be saved. */
const LONGEST_TEXT = 1_000_000;

const readText = memoizeWeak((file: BoardAsset): string => {
  const text = cleanText(decodedText(file), Number.POSITIVE_INFINITY);
  return text.length > LONGEST_TEXT ? `${cutText(text, LONGEST_TEXT)}\n\n…` : text;
});

/** Empty when the file is damaged. */
function decodedText(file: BoardAsset): string {
  try {
    return decodeText(decodeAssetBytes(file));
  } catch {
    return '';
  }
}

/** The file of an element's source, in the version from which the element was created. */
function sourceFile(root: BoardDocument, source: OpenedItem, versionId: string | undefined): OpenedItem {
  const { versions = [] } = functionalRecordOf(root, entryRef(source)).element ?? {};
  const { assetId } = versions.find(({ id }) => id === versionId) ?? {};
  return assetId ? { ...source, node: { ...source.node, assetId, elementPresentation: undefined } } : source;
}

function mediumOf(item: OpenedItem, source: OpenedItem, element: ElementStandard | undefined): Medium | undefined {
  const { node, board } = item.node.assetId ? item : source;
  const assetId = shownFileId(node, board);
  const file = ownValue(board.assets, assetId);
  const stated = !assetId && element ? statedPicture(element) : undefined;
  const src = assetId ? assetUrl(assetId, board) : stated?.src || item.node.url || node.url;
  // A data URL may be several megabytes.
  const address = src.startsWith('data:') ? '' : src;

  const isMade = (kind: 'image' | 'video' | 'audio') => node.kind === kind || file?.mime.startsWith(`${kind}/`);
  const isPdf = file?.mime === 'application/pdf' || mediumAt(address) === 'pdf';
  const page = Number(/#page=(\d+)/.exec(address)?.[1]);
  if (src && isPdf) return { kind: 'pdf', src, ...(page && { page }) };
  if (src && !isPageOfFile(address)) {
    if (stated?.src || isMade('image') || mediumAt(address) === 'image')
      return { kind: 'image', src, credit: stated?.credit, file };
    for (const kind of ['video', 'audio'] as const) {
      if (isMade(kind) || mediumAt(item.node.url) === kind) return { kind, src, file };
    }
  }
  return file && { kind: 'file', file };
}

/** The picture named in the source of a medium, with its credit. */
function statedPicture({ lineKind, kind, sourceURI, facts = [] }: ElementStandard) {
  if (lineKind !== 'medium' || kind !== 'image') return undefined;
  const stated = facts.filter((fact) => fact.origin === 'source' && fact.confirmed && fact.source === sourceURI);
  const textOf = (property: FactProperty): string | undefined => {
    const { value } = stated.find((fact) => fact.property === property) ?? {};
    return typeof value === 'string' ? value : undefined;
  };
  const [author, license] = [textOf('author'), textOf('license')];
  const licenseUrl = license && checkExternalUrl(textOf('licenseURL') ?? '');
  return {
    src: checkExternalUrl(textOf('mediaURL') ?? ''),
    credit: author || license ? { author, license, licenseUrl } : undefined,
  };
}
