import { utcText } from '../../base/dates';
import { sha256Hex } from '../../base/files/sha256';
import type { Locale } from '../../base/languages';
import type { FunctionalCategory } from '../../content/categories/functional-categories';
import type { BoardAsset } from '../board/types';
import { decodeAssetBytes, readFileAsset } from './board-asset';
import { routeFile } from './file-category';
import { checkFileSignature } from './file-signature';
import type { RecognizedContent } from './recognition/recognize-content';
import { type ReadPdf, recognizeFile } from './recognition/recognize-file';

/** Options for importing a file. */
export interface ImportOptions {
  /** Identifies the source of the file: another file with the same id is a new version of the element. */
  importId?: string;
  /** Whether a changed file may replace the stored one. */
  allowVersionUpdate?: boolean;
  fileModifiedAt?: string;
  language?: string;
  /** The person's language, for what is written about the file. */
  locale?: Locale;
  /** Defaults to the title in the file, or to its name. */
  title?: string;
}

/** A file that was read, checked and recognised, ready to be added to any project. */
export interface PreparedFile extends ImportOptions {
  asset: BoardAsset;
  /** "sha256:" and 64 hex digits. */
  sha256: string;
  bytes: number;
  content: RecognizedContent;
  /** The category for its content. */
  category: FunctionalCategory;
}

/** Does the slow part of an import. It doesn't need the project, which may change meanwhile. */
export async function prepareFile(file: File, readPdf: ReadPdf, options: ImportOptions = {}): Promise<PreparedFile> {
  const asset = await readFileAsset(file);
  const bytes = new Uint8Array(await file.arrayBuffer());
  return prepareAsset(asset, readPdf, { fileModifiedAt: utcText(file.lastModified), ...options }, bytes);
}

/** The same for a file that was read already. */
export async function prepareAsset(
  asset: BoardAsset,
  readPdf: ReadPdf,
  options: ImportOptions = {},
  bytes = decodeAssetBytes(asset),
): Promise<PreparedFile> {
  const { length } = bytes;
  checkFileSignature(asset.mime, bytes);
  const sha256 = `sha256:${await sha256Hex(bytes)}`;
  // The PDF reader transfers the bytes, so they can't be used after this.
  const content = await recognizeFile(asset, readPdf, bytes);
  const { title = content.title } = options;
  const { primary } = routeFile(asset, { ...content, title });
  return { ...options, ...(title && { title }), asset, sha256, bytes: length, content, category: primary };
}
