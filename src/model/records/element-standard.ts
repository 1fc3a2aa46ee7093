import {
  integerIn,
  isBoolean,
  isHexColour,
  listOf,
  matching,
  numberIn,
  oneOf,
  onlyTrue,
  optional,
  plainText,
  readFields,
  required,
  type Test,
} from '../../base/checks';
import { isDateTime, isIsoDate } from '../../base/dates';
import { isPlainObject } from '../../base/json';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import { remembered } from '../../base/remembered';
import { address } from '../../base/web-address';
import {
  CONTENT_TYPES,
  type ContentType,
  ELEMENT_KINDS,
  type ElementKind,
  FACT_PROPERTIES,
  type FactProperty,
  LINE_KINDS,
  type LineKind,
  RELATION_TYPES,
  type RelationType,
} from '../../content/element-vocabulary';
import {
  type ElementKey,
  type ElementRef,
  elementKey,
  parseElementKey,
  type RefMapping,
  validateElementRef,
} from './element-ref';
import { mapEntries, mapRef } from './map-references';

/** What is known about one element: its kind, where it came from, facts, relations and stored versions. */
export interface ElementStandard {
  version: 1;
  kind: ElementKind;
  visibility: 'personal' | 'public' | 'shared';
  /** The entry of a catalogue or package it was taken from, e.g. "catalogue:<id>". */
  importId?: string;
  /** A web address, "korvo:asset:<id>" or "korvo:element:<board>:<node>". */
  sourceURI?: string;
  /** Who or what made the element. */
  originSource?: string;
  /** The version of the source from which this element was derived. */
  sourceVersion?: string;
  /** Where in its source the element lies. */
  sourceLocator?: string;
  /** The current one among `versions`. */
  contentVersion?: string;
  /** Keep the PDF when its package is uninstalled. */
  retainPdfOnUninstall?: true;
  lineKind?: LineKind;
  contentType?: ContentType;
  extractedText?: string;
  sourceRef?: ElementRef;
  versions?: readonly ElementVersion[];
  facts?: readonly ElementFact[];
  relations?: readonly ElementRelation[];
}

export interface ElementVersion {
  id: string;
  mime: string;
  /** File name. */
  name: string;
  createdAt: string;
  assetId?: string;
  /** "sha256:" and 64 lower-case hex digits. */
  sha256?: string;
  bytes?: number;
  metadata?: VersionMetadata;
}

/** What was recognised in one version. What the person stated belongs to the element, not to a version. */
export interface VersionMetadata {
  facts: readonly ElementFact[];
  contentType?: ContentType;
  extractedText?: string;
}

export interface ElementFact {
  property: FactProperty;
  value: string | number;
  origin: 'file' | 'source' | 'user' | 'inferred';
  confirmed: boolean;
  source?: string;
  unit?: string;
  locator?: string;
  checkedAt?: string;
}

/** Leads to another element or to a concept, never to both. */
export interface ElementRelation {
  type: RelationType;
  target?: ElementRef;
  conceptId?: string;
  origin: 'user' | 'source' | 'inferred';
  confirmed: boolean;
  source?: string;
  balance?: RelationBalance;
  layout?: LineBlockLayout;
}

/** How a cited source weighs two participants. */
export interface RelationBalance {
  direction: 'connecting' | 'dividing' | 'both';
  participants: readonly [string, string];
  period: string;
  effect: string;
  locator: string;
}

/** How one block of an editor line is set. */
export interface LineBlockLayout {
  height: number;
  gap: number;
  free?: true;
  background?: string;
}

export const DEFAULT_LINE_BLOCK_LAYOUT: LineBlockLayout = { height: 0, gap: 24 };

/** The source of material relations that make up an editor line. */
export const EDITOR_LINE_SOURCE = 'korvo:editor-line:v1';

const MOST = 1e12;
export const MOST_FACTS = 200;
const provenance = (limit: number) => plainText(limit, 1);
const isAnything: Test = () => true;

const readRef = (value: unknown): ElementRef =>
  isPlainObject(value) ? validateElementRef(value) : refuse('element-reference');

const CONTENT_RULES = [
  optional('contentType', oneOf(CONTENT_TYPES), 'element-content-type'),
  optional('extractedText', plainText(16_000), 'element-extracted-text'),
];

const FACTS_RULE = optional('facts', listOf(isAnything, MOST_FACTS), 'element-facts', (facts: unknown[]) =>
  facts.map(validateFact),
);

const STANDARD_RULES = [
  required('version', oneOf([1]), 'element-standard'),
  required('kind', oneOf(ELEMENT_KINDS), 'element-standard'),
  required('visibility', oneOf(['personal', 'public', 'shared']), 'element-standard'),
  optional('importId', provenance(500), 'element-importId'),
  optional('sourceURI', provenance(1200), 'element-sourceURI'),
  optional('originSource', provenance(500), 'element-originSource'),
  optional('sourceVersion', provenance(500), 'element-sourceVersion'),
  optional('sourceLocator', provenance(1200), 'element-sourceLocator'),
  optional('contentVersion', provenance(500), 'element-contentVersion'),
  optional('retainPdfOnUninstall', oneOf([true]), 'pdf-retention'),
  optional('lineKind', oneOf(LINE_KINDS), 'element-line-kind'),
  ...CONTENT_RULES,
  optional('sourceRef', isAnything, 'element-reference', readRef),
  optional('versions', listOf(isAnything, 100), 'element-versions', readVersions),
];

const LIST_RULES = [
  FACTS_RULE,
  optional('relations', listOf(isAnything, 200), 'element-relations', (relations: unknown[]) =>
    relations.map(validateRelation),
  ),
];

export const validateElementStandard = remembered((value): ElementStandard => {
  if (!isPlainObject(value)) return refuse('element-standard');
  const standard = readFields<ElementStandard>(value, STANDARD_RULES);
  const { versions, contentVersion } = standard;
  if (versions && contentVersion !== undefined && !versions.some(({ id }) => id === contentVersion)) {
    refuse('element-current-version');
  }
  return { ...standard, ...readFields<Pick<ElementStandard, 'facts' | 'relations'>>(value, LIST_RULES) };
});

const VERSION_RULES = [
  required('id', provenance(150), 'element-version'),
  required('mime', provenance(200), 'element-version'),
  required('name', provenance(500), 'element-version'),
  required('createdAt', isDateTime, 'element-version'),
  optional('assetId', provenance(150), 'element-version-asset'),
  optional('sha256', matching(/^sha256:[0-9a-f]{64}$/), 'element-digest'),
  optional('bytes', integerIn(0, MOST), 'element-bytes'),
  optional('metadata', isAnything, 'element-version-metadata', validateVersionMetadata),
];

function readVersions(versions: unknown[]): ElementVersion[] {
  const ids = new Set<unknown>();
  return versions.map((value) => {
    if (!isPlainObject(value) || ids.has(value.id)) return refuse('element-version');
    ids.add(value.id);
    return readFields<ElementVersion>(value, VERSION_RULES);
  });
}

const METADATA_FIELDS = ['facts', 'contentType', 'extractedText'];

function validateVersionMetadata(value: unknown): VersionMetadata {
  if (
    !isPlainObject(value) ||
    !Array.isArray(value.facts) ||
    !Object.keys(value).every((field) => METADATA_FIELDS.includes(field))
  ) {
    return refuse('element-version-metadata');
  }
  const metadata = readFields<VersionMetadata>(value, [...CONTENT_RULES, FACTS_RULE]);
  return metadata.facts.some(({ origin }) => origin === 'user') ? refuse('element-version-user-fact') : metadata;
}

/** What was recognised in the current content, kept with its version. */
export function versionMetadataOf({ facts = [], contentType, extractedText }: ElementStandard): VersionMetadata {
  return {
    facts: facts.filter(({ origin }) => origin !== 'user'),
    ...(contentType && { contentType }),
    ...(extractedText !== undefined && { extractedText }),
  };
}

const isFactText = plainText(2000, 1);
const isDateOrMoment: Test = (value) => isIsoDate(value) || isDateTime(value);

const FACT_RULES = [
  required('property', oneOf(FACT_PROPERTIES), 'element-fact'),
  required('value', (value) => isFactText(value) || Number.isFinite(value), 'element-fact'),
  required('origin', oneOf(['file', 'source', 'user', 'inferred']), 'element-fact'),
  required('confirmed', isBoolean, 'element-fact'),
];

const FACT_DETAIL_RULES = [
  optional('source', provenance(1200), 'element-fact-source'),
  optional('unit', provenance(80), 'element-fact-unit'),
  optional('locator', provenance(500), 'element-fact-locator'),
  optional('checkedAt', isDateTime, 'element-fact-checked-at'),
];

/** Properties that take more than any text. */
const FACT_VALUES: Readonly<Partial<Record<FactProperty, readonly [test: Test, code: string]>>> = {
  pages: [integerIn(0, MOST), 'element-fact-number'],
  width: [integerIn(0, MOST), 'element-fact-number'],
  height: [integerIn(0, MOST), 'element-fact-number'],
  bytes: [integerIn(0, MOST), 'element-fact-number'],
  duration: [numberIn(0, MOST), 'element-fact-number'],
  amount: [numberIn(0, MOST), 'element-fact-number'],
  price: [numberIn(0, MOST), 'element-fact-number'],
  quantity: [numberIn(0, MOST), 'element-fact-number'],
  exchangeRate: [numberIn(0, MOST), 'element-fact-number'],
  fileCreatedAt: [isDateTime, 'element-fact-date'],
  fileModifiedAt: [isDateTime, 'element-fact-date'],
  publishedAt: [isDateOrMoment, 'element-fact-date'],
  dueAt: [isDateOrMoment, 'element-fact-date'],
  eventAt: [isDateOrMoment, 'element-fact-date'],
  issuedAt: [isDateOrMoment, 'element-fact-date'],
  editorialDate: [isDateOrMoment, 'element-fact-date'],
  referenceDate: [isDateOrMoment, 'element-fact-date'],
  mediaURL: [address('secure'), 'element-fact-url'],
  licenseURL: [address('secure'), 'element-fact-url'],
  currency: [matching(/^[A-Z]{3}$/), 'element-fact-currency'],
  direction: [oneOf(['income', 'expense']), 'element-fact-direction'],
};

function validateFact(value: unknown): ElementFact {
  if (!isPlainObject(value)) return refuse('element-fact');
  const fact = readFields<ElementFact>(value, FACT_RULES);
  const [test, code] = FACT_VALUES[fact.property] ?? [isFactText, 'element-fact-text'];
  if (code !== 'element-fact-number' && typeof fact.value !== 'string') refuse('element-fact-text');
  if (!test(fact.value)) refuse(code);
  return { ...fact, ...readFields<ElementFact>(value, FACT_DETAIL_RULES) };
}

const RELATION_RULES = [
  required('type', oneOf(RELATION_TYPES), 'element-relation'),
  required('origin', oneOf(['user', 'source', 'inferred']), 'element-relation'),
  required('confirmed', isBoolean, 'element-relation'),
];

const RELATION_DETAIL_RULES = [
  optional('target', isAnything, 'element-reference', readRef),
  optional('conceptId', matching(/^[\w:./-]{1,200}$/), 'element-concept'),
  optional('source', provenance(1200), 'element-relation-source'),
];

function validateRelation(value: unknown): ElementRelation {
  if (!isPlainObject(value)) return refuse('element-relation');
  const kind = readFields<ElementRelation>(value, RELATION_RULES);
  if ((value.target === undefined) === (value.conceptId === undefined)) refuse('element-relation');
  const relation: ElementRelation = { ...kind, ...readFields<ElementRelation>(value, RELATION_DETAIL_RULES) };
  if (value.balance !== undefined) {
    relation.balance = validateRelationBalance(relation, value.balance) ?? refuse('element-relation-balance');
  }
  if (value.layout !== undefined) {
    if (relation.type !== 'material' || relation.source !== EDITOR_LINE_SOURCE) refuse('line-block-layout');
    relation.layout = validateLineBlockLayout(value.layout);
  }
  return relation;
}

const isCitedSource = address('source');

/** One line of text with something to read in it. */
const isLine =
  (limit: number): Test =>
  (value) =>
    plainText(limit)(value) && !/[\t\n\x7f]/.test(value as string) && (value as string).trim() !== '';

const isTwoNames: Test = (value) =>
  listOf(isLine(240), 2, 2)(value) && new Set((value as string[]).map(fold)).size === 2;
const fold = (name: string) => name.trim().toLowerCase();

/** Only a source that can be looked up may weigh two participants. Answers nothing when a rule is broken. */
export function validateRelationBalance(
  { type, origin, confirmed, source }: ElementRelation,
  balance: unknown,
): RelationBalance | undefined {
  const proven = type === 'evidence' && origin === 'source' && confirmed && isCitedSource(source);
  if (!proven || !isPlainObject(balance)) return undefined;
  const { direction, participants, period, effect, locator } = balance as unknown as RelationBalance;
  const sound =
    oneOf(['connecting', 'dividing', 'both'])(direction) &&
    isTwoNames(participants) &&
    isLine(240)(period) &&
    isLine(1200)(effect) &&
    isLine(500)(locator);
  if (!sound) return undefined;
  return {
    direction,
    participants: [participants[0].trim(), participants[1].trim()],
    period: period.trim(),
    effect: effect.trim(),
    locator: locator.trim(),
  };
}

const LAYOUT_RULES = [
  required('height', integerIn(0, 160), 'line-block-layout'),
  required('gap', integerIn(0, 160), 'line-block-layout'),
  optional('free', isBoolean, 'line-block-layout', onlyTrue),
  optional('background', isHexColour, 'line-block-layout'),
];

export function validateLineBlockLayout(value: unknown): LineBlockLayout {
  return isPlainObject(value) ? readFields<LineBlockLayout>(value, LAYOUT_RULES) : refuse('line-block-layout');
}

/** Follows the elements that a standard names: its source, its relations, and those inside its provenance texts. */
export function remapElementStandard(standard: ElementStandard, at: RefMapping): ElementStandard {
  const { importId, sourceURI, originSource, sourceRef, facts, relations } = standard;
  return validateElementStandard(
    patched(standard, {
      importId: moveText(importId, at),
      sourceURI: moveText(sourceURI, at),
      originSource: moveText(originSource, at),
      sourceRef: sourceRef && (mapRef(sourceRef, at) ?? undefined),
      facts: facts && mapEntries(facts, (fact) => patched(fact, { source: moveText(fact.source, at) })),
      relations: relations && mapEntries(relations, (relation) => moveRelation(relation, at)),
    }),
  );
}

function moveRelation(relation: ElementRelation, at: RefMapping): ElementRelation | null {
  if (!relation.target) return relation;
  const target = mapRef(relation.target, at);
  return target && patched(relation, { target });
}

/** The address of an element that has no other. */
export function elementAddress({ boardId, nodeId }: ElementRef): string {
  return `korvo:element:${boardId}:${nodeId}`;
}

/** The source of facts that were taken over from an element's functional record. */
export function recordSource(key: ElementKey): string {
  return `korvo:record:${key}`;
}

/** An address with a further colon in an id can't be told apart and stays as it is. */
const ADDRESS = /^korvo:element:([^:]+):([^:]+)$/;
/** The second form is the import id of a record derived from the element, so that it is found again. */
const WITH_KEY = /^(korvo:record:|recognized:\w+:)(\[".*"\])$/s;

/** Texts may name an element as well. Undefined when it is gone. */
function moveText(text: string | undefined, at: RefMapping): string | undefined {
  if (text === undefined) return undefined;
  const [, boardId, nodeId] = ADDRESS.exec(text) ?? [];
  if (boardId && nodeId) {
    const moved = at({ boardId, nodeId });
    return moved ? elementAddress(moved) : undefined;
  }
  const [, beginning, key] = WITH_KEY.exec(text) ?? [];
  const ref = key && readKey(key);
  if (!ref) return text;
  const moved = at(ref);
  return moved ? beginning + elementKey(moved) : undefined;
}

/** Sources are any text, so what looks like a key may be none. */
function readKey(text: string): ElementRef | undefined {
  try {
    return parseElementKey(text);
  } catch {
    return undefined;
  }
}
