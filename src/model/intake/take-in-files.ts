import { ownValue } from '../../base/lookup';
import { ModelError, refuse } from '../../base/refuse';
import type { FunctionalCategory } from '../../content/categories/functional-categories';
import { listBoards } from '../board/board-path';
import { flattenBoardTree } from '../board/tree';
import type { BoardAsset, BoardDocument, NodeKind } from '../board/types';
import { assignCategory } from '../edit/assign-category';
import { createElement } from '../edit/create-element';
import { type Draft, editRoot, type ImportResult } from '../edit/edit-root';
import { entryRef, locateElement } from '../edit/element-index';
import { archive } from '../element/marks';
import { type ImportOptions, type PreparedFile, prepareAsset } from '../files/prepare-file';
import { cleanFileText } from '../files/recognition/clean-text';
import type { ReadPdf } from '../files/recognition/recognize-file';
import { type ElementRef, sameElementRef } from '../records/element-ref';
import { takeVersion } from './content-versions';
import { type Routed, routeInto } from './route-element';

export interface TakenFile extends Routed {
  file: PreparedFile;
  ref: ElementRef;
  /** The file was added to an existing element. */
  reused: boolean;
}

export interface Intake {
  root: BoardDocument;
  taken: readonly TakenFile[];
  refused: readonly { file: PreparedFile; code: string }[];
}

/**
 * Creates elements for files in one edit. Each is filed by its content, or under the given category. A refused file
 * doesn't affect the others.
 */
export function takeInFiles(
  root: BoardDocument,
  files: readonly PreparedFile[],
  category?: FunctionalCategory,
): Intake {
  try {
    const { root: edited, value } = editRoot(root, (draft) => files.map((file) => takeInFile(draft, file, category)));
    return { root: edited, taken: value, refused: [] };
  } catch (error) {
    if (!(error instanceof ModelError)) throw error;
    const [file, ...others] = files;
    if (file && others.length === 0) return { root, taken: [], refused: [{ file, code: error.message }] };
  }
  const half = files.length >> 1;
  const first = takeInFiles(root, files.slice(0, half), category);
  const second = takeInFiles(first.root, files.slice(half), category);
  return {
    root: second.root,
    taken: [...first.taken, ...second.taken],
    refused: [...first.refused, ...second.refused],
  };
}

/** Finds the element of a file, or creates one. */
export function takeInFile(draft: Draft, file: PreparedFile, category = file.category): TakenFile {
  const known = findKnown(draft, file);
  const ref = known ?? createFileElement(draft, file, category);
  fileByContent(draft, ref, file, category);
  const routed = routeInto(draft, ref, file.locale);
  // It may have been archived, and so may a payment that has outlived its file.
  for (const found of [ref, ...routed.workRefs]) archive(draft, found, false);
  return { file, ref, reused: known !== undefined, ...routed };
}

/**
 * The same for an element that was made for the file, wherever it lies. The payment and event in a file that another
 * element has too are known already.
 */
export function fileNewElement(draft: Draft, ref: ElementRef, file: PreparedFile): void {
  const isCopy = findKnown(draft, file, ref) !== undefined;
  fileByContent(draft, ref, file);
  routeInto(draft, ref, file.locale, isCopy);
}

function fileByContent(draft: Draft, ref: ElementRef, file: PreparedFile, category = file.category): void {
  takeVersion(draft, ref, file);
  assignCategory(draft, ref, category);
}

/** Prepares and adds a file, for projects that don't change meanwhile. */
export async function importFile(
  root: BoardDocument,
  category: FunctionalCategory,
  asset: BoardAsset,
  readPdf: ReadPdf,
  options?: ImportOptions,
): Promise<ImportResult & Routed> {
  const file = await prepareAsset(asset, readPdf, options);
  const { root: edited, value } = editRoot(root, (draft) => takeInFile(draft, file, category));
  const { ref, reused, detected, workRefs } = value;
  return { root: edited, ref, node: locateElement(edited, ref).node, reused, detected, workRefs };
}

/** The element of a file, other than the given one. */
function findKnown(
  draft: Draft,
  { importId, sha256, asset }: PreparedFile,
  given?: ElementRef,
): ElementRef | undefined {
  if (importId) return draft.records.find(({ element }) => element?.importId === importId)[0];
  const known = flattenBoardTree(draft.tree).find((entry) => {
    const file = entry.node.assetId && ownValue(entry.board.assets, entry.node.assetId);
    if (!file || sameElementRef(entryRef(entry), given)) return false;
    return file.src === asset.src || draft.record(entryRef(entry)).element?.versions?.some((v) => v.sha256 === sha256);
  });
  return known && entryRef(known);
}

function createFileElement(draft: Draft, file: PreparedFile, category: FunctionalCategory): ElementRef {
  const { asset } = file;
  const isTaken = listBoards(draft.tree).some(({ assets }) => (ownValue(assets, asset.id) ?? asset).src !== asset.src);
  if (isTaken) refuse('element-asset-identity-conflict');
  const [, medium = 'file'] = /^(image|video|audio)\//.exec(asset.mime) ?? [];
  const text = titleOfFile(draft, file) || cleanFileText(asset.name, 120) || asset.mime;
  return createElement(draft, category, { text, kind: medium as NodeKind, asset });
}

/**
 * The title that was given, or else found in the file. The parts of one piece of music often have the same, so that only
 * the names of their files tell them apart.
 */
function titleOfFile(draft: Draft, { title, content }: PreparedFile): string {
  const text = cleanFileText(title, 120);
  const isTaken = title === content.title && flattenBoardTree(draft.tree).some(({ node }) => node.text === text);
  return isTaken ? '' : text;
}
