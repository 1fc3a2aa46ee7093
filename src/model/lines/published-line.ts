import { anything, isBoolean, listOf, optional, type RulesFor, readIfValid, required, text } from '../../base/checks';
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

const id = required(isLineId, REFUSED);
const textField = required(isText, REFUSED);
/** Servers also write `null` for a missing text. */
const maybe = optional(
  (value) => value === null || isText(value),
  REFUSED,
  (value: string | null) => value ?? undefined,
);
const time = required(isReadableTime, REFUSED);
const ids = required(isList, REFUSED, (values: unknown[]) => values.filter(isLineId));

/** Leaves out broken records, so that one of them doesn't take the others along. */
const readAll =
  <T>(rules: RulesFor<T>) =>
  (values: readonly unknown[]): T[] =>
    values.flatMap((value) => readIfValid(value, rules) ?? []);

const many = <T>(rules: RulesFor<T>) => required(isList, REFUSED, readAll(rules));

const ASSET_RULES: RulesFor<PublishedAsset> = { id, url: textField, mimeType: textField };
const MATERIAL_RULES: RulesFor<PublishedMaterial> = {
  id,
  title: textField,
  description: maybe,
  assetId: id,
  folderId: maybe,
};
const FOLDER_RULES: RulesFor<PublishedFolder> = { id, parentId: maybe, title: textField };
const BLOCK_RULES: RulesFor<PublishedBlock> = {
  id,
  kind: textField,
  title: maybe,
  text: maybe,
  symbol: maybe,
  width: optional(isNumber, REFUSED),
  align: maybe,
  palette: maybe,
  font: maybe,
  materialIds: ids,
};
const PUBLICATION_RULES: RulesFor<LinePublication> = {
  id,
  revision: required(isNumber, REFUSED),
  publishedAt: time,
  summary: maybe,
  blockIds: ids,
};

const DRAFT_RULES: RulesFor<PublishedLineDraft> = {
  title: textField,
  coverId: textField,
  atlasColor: textField,
  atlasFont: textField,
  line: many(BLOCK_RULES),
  materials: many(MATERIAL_RULES),
  folders: many(FOLDER_RULES),
  foldersTitle: maybe,
};

const part = <T>(rules: RulesFor<T>) =>
  required(isPlainObject, REFUSED, (value) => readIfValid(value, rules) ?? refuse(REFUSED));

const OWNER_RULES: RulesFor<PublishedLine['owner']> = { displayName: maybe, avatarUrl: maybe };

const LINE_RULES: RulesFor<PublishedLine> = {
  id,
  revision: required(isNumber, REFUSED),
  isOwner: required(isBoolean, REFUSED),
  orderCount: optional(isNumber, REFUSED),
  publishedAt: time,
  owner: part(OWNER_RULES),
  assets: many(ASSET_RULES),
  draft: part(DRAFT_RULES),
  timeline: optional(isList, REFUSED, readAll(PUBLICATION_RULES)),
};

const ITEM_RULES: RulesFor<CollectionItem> = {
  elementId: id,
  blockId: required((value) => value === null || isLineId(value), REFUSED),
  collected: required(isBoolean, REFUSED),
  inOrder: required(isBoolean, REFUSED),
  savedAt: time,
  line: part(LINE_RULES),
};

const NOTIFICATION_RULES: RulesFor<LineNotification> = {
  id,
  elementId: id,
  blockId: optional((value) => value === null || isLineId(value), REFUSED),
  publicationId: id,
  title: textField,
  createdAt: time,
  readAt: required((value) => value === null || isReadableTime(value), REFUSED),
};

export const readPublishedLine = (value: unknown): PublishedLine | undefined => readIfValid(value, LINE_RULES);
export const readPublishedLines = readAll(LINE_RULES);
export const readCollectionItems = readAll(ITEM_RULES);
export const readNotifications = readAll(NOTIFICATION_RULES);
export const readBlockedAuthors = readAll<BlockedAuthor>({ elementId: id, title: textField });
