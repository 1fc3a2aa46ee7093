import type { Locale } from '../../base/languages';
import { memoizeWeak } from '../../base/memoize';
import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import { SITE_ORIGIN } from '../../content/settings';
import type { BoardDocument } from '../board/types';
import type { AtlasEntry } from '../catalogue/atlas-entry';
import { validateAtlasUrl } from '../catalogue/atlas-entry';
import { takeAtlasEntry } from '../catalogue-import/take-atlas-entry';
import { elementView } from '../edit/describe-element';
import { editRoot } from '../edit/edit-root';
import { elementsOf } from '../edit/element-index';
import { elementDisplayName } from '../edit/naming';
import { writeStandard } from '../edit/write-standard';
import { isPhotoName } from '../files/photo-name';
import { placeOnOrderTable } from '../order-table/placements';
import { type ElementKey, type ElementRef, parseElementKey } from '../records/element-ref';
import { type FunctionalWorkspace, functionalWorkspaceOf } from '../records/functional-workspace';
import { importIdOfEntry } from '../records/import-id';
import { isLineId } from './line-ids';
import { type LineReference, lineUrl } from './line-reference';

/** A line, or one of its blocks. */
export type LinePart = Pick<LineReference, 'elementId' | 'blockId'>;

/** A line that was laid on the order table, or taken off it. */
export interface LineOrderChange extends LinePart {
  inOrder: boolean;
  /** The project. */
  boardId: string;
}

const ENTRY_PREFIX = 'korvo-line:';
export const LINE_IMPORT_PREFIX = importIdOfEntry(ENTRY_PREFIX);

/** Unique for each line and block. */
export const lineKey = ({ elementId, blockId }: LinePart): string =>
  blockId === undefined ? elementId : `${elementId}:${blockId}`;

/** Reads back which line an element stands for. */
export function parseLineImportId(importId: string | undefined): LinePart | undefined {
  if (!importId?.startsWith(LINE_IMPORT_PREFIX)) return undefined;
  const [elementId, blockId, ...more] = importId.slice(LINE_IMPORT_PREFIX.length).split(':');
  if (!isLineId(elementId) || more.length > 0) return undefined;
  if (blockId === undefined) return { elementId };
  return isLineId(blockId) ? { elementId, blockId } : undefined;
}

/** The complete address of a line's page, or nothing if it is another one. */
export function canonicalLineUrl(address: string): string | undefined {
  if (!URL.canParse(address, SITE_ORIGIN)) return undefined;
  const { origin, pathname, href } = new URL(address, SITE_ORIGIN);
  const [, id] = /^\/lines\/([^/]+)$/.exec(pathname) ?? [];
  return origin === new URL(SITE_ORIGIN).origin && isLineId(id) ? href : undefined;
}

type Lines = ReadonlyMap<string, LinePart>;

const linesAmong = memoizeWeak((records: FunctionalWorkspace['records']): Lines => {
  const lines = new Map<string, LinePart>();
  for (const { element, orderPlacements } of Object.values(records)) {
    const part = parseLineImportId(element?.importId);
    if (part && orderPlacements?.some(({ hidden }) => !hidden)) lines.set(lineKey(part), part);
  }
  return lines;
});

/** The lines on the order tables of a project, by their keys. */
const linesInOrder = (root: BoardDocument): Lines => linesAmong(functionalWorkspaceOf(root).records);

/**
 * Sections in the person's project that are called like a photo on their author's phone: older servers have published
 * such names, and people have taken them over with the section.
 */
export function sectionsNamedLikePhotos(root: BoardDocument): { ref: ElementRef; part: LinePart }[] {
  const elements = elementsOf(root);
  return Object.entries(functionalWorkspaceOf(root).records).flatMap(([key, { element }]) => {
    const part = parseLineImportId(element?.importId);
    if (part?.blockId === undefined) return [];
    const ref = parseElementKey(key as ElementKey);
    const found = elements.find(ref);
    return found && isPhotoName(elementDisplayName(found.node, found.board)) ? [{ ref, part }] : [];
  });
}

export const isLineInOrder = (root: BoardDocument, part: LinePart): boolean => linesInOrder(root).has(lineKey(part));

/** The lines that were laid on the order table or taken off it between two versions of a project. */
export function lineOrderChanges(previous: BoardDocument, next: BoardDocument): readonly LineOrderChange[] {
  if (previous.id !== next.id) return [];
  const [before, after] = [linesInOrder(previous), linesInOrder(next)];
  const only = (lines: Lines, others: Lines, inOrder: boolean) =>
    [...lines].flatMap(([key, part]) => (others.has(key) ? [] : [{ ...part, inOrder, boardId: next.id }]));
  return before === after ? [] : [...only(after, before, true), ...only(before, after, false)];
}

const LONGEST_TITLE = 120;

/** Covers may have any address; a refused one is left out. */
function coverOf({ cover }: LineReference): string | undefined {
  try {
    return cover ? validateAtlasUrl(cover) : undefined;
  } catch {
    return undefined;
  }
}

/** Files a line as a web site and lays it on the order table. One that was taken before is found again. */
export function addLineToOrder(
  root: BoardDocument,
  line: LineReference,
  locale: Locale,
): { root: BoardDocument; ref: ElementRef } {
  const { elementId, blockId, title } = line;
  if (!isLineId(elementId) || (blockId !== undefined && !isLineId(blockId))) refuse('foundation-reference');
  const url = SITE_ORIGIN + lineUrl({ elementId, blockId });
  const image = coverOf(line);
  const entry: AtlasEntry = {
    id: ENTRY_PREFIX + lineKey(line),
    title: cutText(title.trim(), LONGEST_TITLE).trim() || 'Line',
    body: '',
    url,
    sourceURI: url,
    source: 'Korvo Ruv',
    ...(image && { image }),
    visibility: 'public',
    category: 'websites',
    kind: 'website',
    language: locale,
  };
  const { root: taken, value: ref } = editRoot(root, (draft) => {
    const { ref } = takeAtlasEntry(draft, 'websites', entry);
    // A link to the line that the person had made before becomes its element.
    if (!elementView(draft, ref).standard.importId) writeStandard(draft, ref, { importId: importIdOfEntry(entry.id) });
    return ref;
  });
  return { root: placeOnOrderTable(taken, ref, 'sources'), ref };
}
