import { utcText } from '../../base/dates';
import { sha256Hex } from '../../base/sha256';
import type { FunctionalCategory } from '../../content/categories/functional-categories';
import type { BoardAsset } from '../board/types';
import { decodeAssetBytes, readFileAsset } from './board-asset';
import { routeFile } from './file-category';
import { checkFileSignature } from './file-signature';
import type { RecognizedContent } from './recognize-content';
import { type PdfReader, recognizeFile } from './recognize-file';

/** What else is known about a file that comes in. */
export interface ImportOptions {
  /** The source from which the file came: another file from there is a new version of the same element. */
  importId?: string;
  /** Whether a file that differs from the stored one may take its place. */
  allowVersionUpdate?: boolean;
  fileModifiedAt?: string;
  language?: string;
  /** Else the file says its title, or its name is the title. */
  title?: string;
}

/** A file that was read, checked and recognised, and can be taken into any project. */
export interface PreparedFile extends ImportOptions {
  asset: BoardAsset;
  /** "sha256:" and 64 hex digits. */
  sha256: string;
  bytes: number;
  content: RecognizedContent;
  /** Where its content belongs. */
  category: FunctionalCategory;
}

/** Does all of an import that takes time. It needs no project, which may change meanwhile. */
export async function prepareFile(file: File, readPdf: PdfReader, options: ImportOptions = {}): Promise<PreparedFile> {
  const asset = await readFileAsset(file);
  const bytes = new Uint8Array(await file.arrayBuffer());
  return prepareAsset(asset, readPdf, { fileModifiedAt: utcText(file.lastModified), ...options }, bytes);
}

/** The same for a file that was read already. */
export async function prepareAsset(
  asset: BoardAsset,
  readPdf: PdfReader,
  options: ImportOptions = {},
  bytes = decodeAssetBytes(asset),
): Promise<PreparedFile> {
  const { length } = bytes;
  checkFileSignature(asset.mime, bytes);
  const sha256 = `sha256:${await sha256Hex(bytes)}`;
  // From here on a PDF's bytes belong to its reader.
  const content = await recognizeFile(asset, readPdf, bytes);
  const { title = content.title } = options;
  const { primary } = routeFile(asset, { ...content, title });
  return { ...options, ...(title && { title }), asset, sha256, bytes: length, content, category: primary };
}
