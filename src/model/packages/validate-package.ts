/*
 * Checks a parsed package file and returns it typed, or refuses it with a code. The checks go from
 * the outside in: format and counts, then files, then each item, then the links between items. The
 * order matters, because items are checked against the file types read before them, and links can
 * only be checked once all items are known. Later steps cast values without testing them again,
 * relying on what the earlier ones refused.
 */
import { anything, isBoolean, isHexColor, listOf, numberIn, oneOf, type Test, text } from '../../base/checks';
import { groupBy } from '../../base/group-by';
import { isPlainObject, type PlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import { address } from '../../base/web-address';
import { UPLOAD_LIMITS } from '../../content/files/uploads';
import { ELEMENT_KINDS } from '../../content/vocabulary/element-vocabulary';
import { isAllowedMediaDataUrl } from '../board/validation/validate-asset';
import { PDF_TYPE } from '../editor/editor-media';
import { validateLineBlockLayout } from '../records/element-relation';
import { validateSourceOrder } from '../records/source-order';
import type { ElementPackageFile } from './package-file';

/** Larger files aren't read at all. */
export const LARGEST_PACKAGE = 68 * 1024 * 1024;

/**
 * Also limits each list inside an item, such as its line or its citations, through `isList`.
 */
export const MOST_ITEMS = 200;
const MOST_ASSETS = 400;
/** The maximum length of a file as base64, which is a third longer than its bytes. */
const LONGEST_DATA = Math.floor(UPLOAD_LIMITS.file * 1.4);

/**
 * An id needs at least one character, while names and bodies may be empty.
 */
const isId = text(150, 1);
const isName = text(500);
const isBody = text(16_000);
const isKind = oneOf(ELEMENT_KINDS);
/**
 * `numberIn` alone would let fractions through.
 */
const isPage: Test = (value) => Number.isInteger(value) && numberIn(0, 20_000)(value);
const isShare = numberIn(0, 1);
const isWebAddress = address('source');

/** Lists whose entries are checked later. */
const isList = (value: unknown): value is unknown[] => Array.isArray(value) && value.length <= MOST_ITEMS;
/**
 * Only `undefined` counts as absent; null is refused.
 */
const isListOrAbsent = (value: unknown): boolean => value === undefined || isList(value);

/**
 * The only validator of package files. They come from unknown sources, so nothing about the value is assumed. Returns
 * the same value; the first error decides the code.
 */
export function validateElementPackage(value: unknown): ElementPackageFile {
  if (!isPlainObject(value) || value.format !== 'korvo-element' || value.version !== 1) return refuse('editor-package');
  const { root, items, assets } = value;
  const hasParts = isList(items) && items.length > 0 && listOf(anything, MOST_ASSETS)(assets);
  if (!hasParts || typeof root !== 'string') return refuse('editor-package');

  const types = readAssets(assets as unknown[]);
  // A map and not an object, so that ids like `__proto__` are ordinary keys.
  const known = new Map<unknown, PlainObject>();
  // Each item is added only after its check, so an id that is already in `known` is a duplicate.
  for (const item of items) {
    checkItem(item, types, known);
    known.set((item as PlainObject).id, item as PlainObject);
  }
  // Has to wait for the end of the loop, since an item may name one that comes later in the list.
  checkReferences(known, root);
  return value as unknown as ElementPackageFile;
}

/** File types by id. */
type FileTypes = ReadonlyMap<unknown, string>;

function readAssets(assets: readonly unknown[]): FileTypes {
  const types = new Map<unknown, string>();
  let total = 0;
  for (const asset of assets) {
    if (!isPlainObject(asset) || !isId(asset.id) || types.has(asset.id) || !isName(asset.name)) refuse('editor-media');
    const { id, mime, src } = asset as PlainObject;
    // The length is tested before the content, so an overlong text isn't examined further. The
    // data must begin with the declared type, because later checks look only at that type.
    const isSound =
      typeof mime === 'string' &&
      typeof src === 'string' &&
      src.length <= LONGEST_DATA &&
      src.startsWith(`data:${mime};base64,`) &&
      isAllowedMediaDataUrl(src);
    if (!isSound) return refuse('editor-media');
    types.set(id, mime);
    total += src.length;
  }
  // Counts characters of the data URLs, not bytes. It comes after the loop, so a bad file is
  // reported before the size.
  if (total > UPLOAD_LIMITS.total) refuse('editor-size');
  return types;
}

function checkItem(item: unknown, types: FileTypes, before: ReadonlyMap<unknown, PlainObject>): void {
  if (!isPlainObject(item)) refuse('editor-item');
  const { id, folder, title, body, color, kind, line, related, asset, cover, wallpaper } = item;
  // An unknown or missing id has no type and so is no picture.
  const isPicture = (file: unknown): boolean => types.get(file)?.startsWith('image/') ?? false;
  // For `asset` and `cover`, null and an empty text mean that there is none.
  const isSound =
    isId(id) &&
    !before.has(id) &&
    isBoolean(folder) &&
    isName(title) &&
    isBody(body) &&
    isHexColor(color) &&
    isKind(kind) &&
    isList(line) &&
    isListOrAbsent(related) &&
    (!asset || types.has(asset)) &&
    (!cover || isPicture(cover));
  if (!isSound) refuse('editor-item');
  // Stricter than for the cover: a wallpaper that is null is refused, only a missing one is fine.
  if (wallpaper !== undefined && !isPicture(wallpaper)) refuse('editor-wallpaper');
  const { retainPdfOnUninstall: keepsPdf } = item;
  // The mark is either `true` or absent, and only an item with a PDF may have it.
  if (keepsPdf !== undefined && (keepsPdf !== true || types.get(asset) !== PDF_TYPE)) refuse('pdf-retention');
  checkLayouts(item.layouts, line as unknown[]);
  checkCitations(item.citations);
  if (!isListOrAbsent(item.placements)) refuse('editor-placement');
  if (!((item.placements ?? []) as unknown[]).every(isPlacement)) refuse('editor-placement');
}

function checkLayouts(layouts: unknown, line: readonly unknown[]): void {
  if (layouts === undefined) return;
  if (!isList(layouts)) refuse('line-block-layout');
  for (const entry of layouts) {
    // A layout belongs to a block of this item's own line. Whether that block exists is checked
    // later, in `checkNames`.
    if (!isPlainObject(entry) || !line.includes(entry.id)) refuse('line-block-layout');
    validateLineBlockLayout(entry.layout);
  }
}

function checkCitations(citations: unknown): void {
  if (citations === undefined) return;
  if (!isList(citations)) refuse('editor-source');
  for (const entry of citations) {
    if (!isPlainObject(entry) || !isName(entry.title)) refuse('editor-source');
    if (entry.url !== undefined && !isWebAddress(entry.url)) refuse('editor-source');
    // A malformed source is refused by `validateSourceOrder` with its own code. This line is for
    // sound ones of another kind, such as a topic.
    if (validateSourceOrder(entry.fact).kind !== 'fact') refuse('editor-source');
  }
}

/** Other fields of a placement are checked when it is stored. */
function isPlacement(value: unknown): boolean {
  if (!isPlainObject(value)) return false;
  const { parent, level, page, hidden, x, y } = value;
  // Position is optional, but `x` and `y` come together: `x` 0.5 without `y` fails, because
  // `undefined` is no share.
  return (
    isId(parent) &&
    oneOf([1, 2, 3])(level) &&
    (page === undefined || isPage(page)) &&
    (hidden === undefined || isBoolean(hidden)) &&
    ((x === undefined && y === undefined) || (isShare(x) && isShare(y)))
  );
}

/** All items must form one tree, in which only folders have children. */
function checkReferences(items: ReadonlyMap<unknown, PlainObject>, root: string): void {
  for (const [id, item] of items) {
    // The root alone has null as parent. For a second item with null, the lookup finds nothing and
    // it is refused.
    const isInPlace = id === root ? item.parent === null : items.get(item.parent)?.folder === true;
    if (!isInPlace) refuse('editor-parent');
    checkNames(items, item);
  }
  const children = groupBy(items.values(), ({ parent }) => parent);
  const reached = items.has(root) ? [items.get(root)!] : [];
  // The list grows while it is read, so the loop visits children of children too. It ends because
  // each item has one parent and the root has none, so nothing is added twice.
  for (const { id } of reached) reached.push(...(children.get(id) ?? []));
  // Items that hold each other pass the parent check but are never reached from the root. If the
  // root is missing, nothing is reached at all.
  if (reached.length < items.size) refuse('editor-cycle');
}

function checkNames(items: ReadonlyMap<unknown, unknown>, { line, related = [], placements = [] }: PlainObject): void {
  const parents = (placements as PlainObject[]).map(({ parent }) => parent);
  const named = [...(line as unknown[]), ...(related as unknown[]), ...parents];
  // Entries of `line` and `related` are tested only here; one that isn't an id simply isn't found.
  if (!named.every((id) => items.has(id))) refuse('editor-reference');
}
