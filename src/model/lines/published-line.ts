import { anything, isBoolean, listOf, optional, readFields, required, text } from '../../base/checks';
import { isReadableTime } from '../../base/dates';
import { isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import { isLineId } from './line-ids';

/** A page that somebody has published: blocks on one line, with their materials. */
export interface PublishedLine {
  id: string;
  /** Higher numbers are newer. */
  revision: number;
  isOwner: boolean;
  /** How many people keep the line in their order. */
  orderCount?: number;
  publishedAt: string;
  owner: { displayName?: string; avatarUrl?: string };
  assets: readonly PublishedAsset[];
  draft: PublishedLineDraft;
  timeline?: readonly LinePublication[];
}

export interface PublishedLineDraft {
  title: string;
  coverId: string;
  /** A colour of the form #rrggbb; anything else is ignored. */
  atlasColor: string;
  atlasFont: string;
  line: readonly PublishedBlock[];
  materials: readonly PublishedMaterial[];
  folders: readonly PublishedFolder[];
  foldersTitle?: string;
}

export interface PublishedBlock {
  id: string;
  /** "symbol", "series", or anything else for materials below each other. */
  kind: string;
  title?: string;
  text?: string;
  symbol?: string;
  /** Of the content, in percent. */
  width?: number;
  align?: string;
  palette?: string;
  font?: string;
  materialIds: readonly string[];
}

export interface PublishedMaterial {
  id: string;
  title: string;
  description?: string;
  assetId: string;
  folderId?: string;
}

export interface PublishedAsset {
  id: string;
  url: string;
  mimeType: string;
}

export interface PublishedFolder {
  id: string;
  parentId?: string;
  title: string;
}

export interface LinePublication {
  id: string;
  revision: number;
  publishedAt: string;
  summary?: string;
  blockIds: readonly string[];
}

/** A line or a block that the person has collected or keeps in their order. */
export interface CollectionItem {
  elementId: string;
  /** `null` for the whole line. */
  blockId: string | null;
  collected: boolean;
  inOrder: boolean;
  savedAt: string;
  line: PublishedLine;
}

export interface LineNotification {
  id: string;
  elementId: string;
  blockId?: string | null;
  publicationId: string;
  title: string;
  createdAt: string;
  readAt: string | null;
}

export interface BlockedAuthor {
  elementId: string;
  title: string;
}

const REFUSED = 'line-data';
const isText = text(100_000);
/** Numbers that others have written may be anything; what reads them sets the bounds. */
const isNumber = (value: unknown) => Number.isFinite(value);
const isList = listOf(anything, 10_000);

const id = (field: string) => required(field, isLineId, REFUSED);
const textField = (field: string) => required(field, isText, REFUSED);
/** Servers also write `null` for a missing text. */
const maybe = (field: string) =>
  optional(
    field,
    (value) => value === null || isText(value),
    REFUSED,
    (value: string | null) => value ?? undefined,
  );
const time = (field: string) => required(field, isReadableTime, REFUSED);
const ids = (field: string) => required(field, isList, REFUSED, (values: unknown[]) => values.filter(isLineId));

type Rules = Parameters<typeof readFields>[1];

/** Reads a record, or nothing if any part of it is broken. */
function readRecord<T>(value: unknown, rules: Rules): T | undefined {
  try {
    return isPlainObject(value) ? readFields<T>(value, rules) : undefined;
  } catch {
    return undefined;
  }
}

/** Leaves out broken records, so that one of them doesn't take the others along. */
const readAll =
  <T>(rules: Rules) =>
  (values: readonly unknown[]): T[] =>
    values.flatMap((value) => readRecord<T>(value, rules) ?? []);

const many = (field: string, rules: Rules) => required(field, isList, REFUSED, readAll(rules));

const ASSET_RULES: Rules = [id('id'), textField('url'), textField('mimeType')];
const MATERIAL_RULES: Rules = [id('id'), textField('title'), maybe('description'), id('assetId'), maybe('folderId')];
const FOLDER_RULES: Rules = [id('id'), maybe('parentId'), textField('title')];
const BLOCK_RULES: Rules = [
  id('id'),
  textField('kind'),
  maybe('title'),
  maybe('text'),
  maybe('symbol'),
  optional('width', isNumber, REFUSED),
  maybe('align'),
  maybe('palette'),
  maybe('font'),
  ids('materialIds'),
];
const PUBLICATION_RULES: Rules = [
  id('id'),
  required('revision', isNumber, REFUSED),
  time('publishedAt'),
  maybe('summary'),
  ids('blockIds'),
];

const DRAFT_RULES: Rules = [
  textField('title'),
  textField('coverId'),
  textField('atlasColor'),
  textField('atlasFont'),
  many('line', BLOCK_RULES),
  many('materials', MATERIAL_RULES),
  many('folders', FOLDER_RULES),
  maybe('foldersTitle'),
];

const readPart = (rules: Rules) => (value: unknown) => readRecord(value, rules) ?? refuse(REFUSED);

const LINE_RULES: Rules = [
  id('id'),
  required('revision', isNumber, REFUSED),
  required('isOwner', isBoolean, REFUSED),
  optional('orderCount', isNumber, REFUSED),
  time('publishedAt'),
  required('owner', isPlainObject, REFUSED, readPart([maybe('displayName'), maybe('avatarUrl')])),
  many('assets', ASSET_RULES),
  required('draft', isPlainObject, REFUSED, readPart(DRAFT_RULES)),
  optional('timeline', isList, REFUSED, readAll(PUBLICATION_RULES)),
];

const ITEM_RULES: Rules = [
  id('elementId'),
  required('blockId', (value) => value === null || isLineId(value), REFUSED),
  required('collected', isBoolean, REFUSED),
  required('inOrder', isBoolean, REFUSED),
  time('savedAt'),
  required('line', isPlainObject, REFUSED, readPart(LINE_RULES)),
];

const NOTIFICATION_RULES: Rules = [
  id('id'),
  id('elementId'),
  optional('blockId', (value) => value === null || isLineId(value), REFUSED),
  id('publicationId'),
  textField('title'),
  time('createdAt'),
  required('readAt', (value) => value === null || isReadableTime(value), REFUSED),
];

export const readPublishedLine = (value: unknown): PublishedLine | undefined => readRecord(value, LINE_RULES);
export const readPublishedLines = readAll<PublishedLine>(LINE_RULES);
export const readCollectionItems = readAll<CollectionItem>(ITEM_RULES);
export const readNotifications = readAll<LineNotification>(NOTIFICATION_RULES);
export const readBlockedAuthors = readAll<BlockedAuthor>([id('elementId'), textField('title')]);
