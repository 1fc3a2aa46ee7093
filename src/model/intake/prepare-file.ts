import { utcText } from '../../base/dates';
import { sha256Hex } from '../../base/sha256';
import type { FunctionalCategory } from '../../content/functional-categories';
import type { BoardAsset } from '../board/types';
import { decodeAssetBytes, readFileAsset } from './board-asset';
import { routeFile } from './file-category';
import { checkFileSignature } from './file-signature';
import { NOTHING_RECOGNIZED, type RecognizedContent } from './recognize-content';
import { type PdfReader, recognizeBytes } from './recognize-file';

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
  return prepareAsset(asset, readPdf, { fileModifiedAt: utcText(file.lastModified), ...options });
}

export async function prepareAsset(
  asset: BoardAsset,
  readPdf: PdfReader,
  options: ImportOptions = {},
): Promise<PreparedFile> {
  const data = decodeAssetBytes(asset);
  const bytes = data.length;
  checkFileSignature(asset.mime, data);
  const sha256 = `sha256:${await sha256Hex(data)}`;
  const content = await recognizeBytes(asset, data, readPdf).catch(() => NOTHING_RECOGNIZED);
  const { title = content.title } = options;
  const { primary } = routeFile(asset, { ...content, title });
  return { ...options, ...(title && { title }), asset, sha256, bytes, content, category: primary };
}
