import {
  anything,
  hasOnlyFields,
  integerIn,
  listOf,
  matching,
  oneOf,
  optional,
  plainText,
  type RulesFor,
  readFields,
  required,
} from '../../base/checks';
import { isDateTime } from '../../base/dates';
import { isPlainObject, type PlainObject } from '../../base/json';
import { memoizeValidator } from '../../base/memoize-validator';
import { patched } from '../../base/patched';
import { refuse } from '../../base/refuse';
import {
  CONTENT_TYPES,
  type ContentType,
  ELEMENT_KINDS,
  type ElementKind,
  LINE_KINDS,
  type LineKind,
} from '../../content/vocabulary/element-vocabulary';
import { type ElementFact, validateFact } from './element-fact';
import {
  type ElementKey,
  type ElementRef,
  elementKey,
  parseElementKey,
  type RefMapping,
  validateElementRef,
} from './element-ref';
import { type ElementRelation, remapRelation, validateRelation } from './element-relation';
import { mapEntries, mapRef } from './map/map-references';

/** "public" is what was taken from a catalogue or a published line. Stored data may also say "shared", which nothing writes. */
type ElementOrigin = 'personal' | 'public' | 'shared';

/** The general record of an element: its kind, origin, facts, relations and stored versions. */
export interface ElementStandard {
  version: 1;
  kind: ElementKind;
  /** Where the element comes from, not who sees it: that is what `isForOthers` answers. */
  visibility: ElementOrigin;
  /** The entry of a catalogue or package it was taken from, e.g. "catalogue:<id>". */
  importId?: string;
  /** A web address, "korvo:asset:<id>" or "korvo:element:<board>:<node>". */
  sourceURI?: string;
  /** The person or program that created the element. */
  originSource?: string;
  /** The version of the source from which this element was derived. */
  sourceVersion?: string;
  /** The position of the element within its source. */
  sourceLocator?: string;
  /** Id of the current one among `versions`. */
  contentVersion?: string;
  /** Keep the PDF when its package is uninstalled. */
  retainPdfOnUninstall?: true;
  lineKind?: LineKind;
  contentType?: ContentType;
  extractedText?: string;
  /** The words that were taken from the source, which may be deleted later. */
  quote?: string;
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

/** Recognised facts of one version. Facts that the person stated belong to the element, not to a version. */
export interface VersionMetadata {
  facts: readonly ElementFact[];
  contentType?: ContentType;
  extractedText?: string;
}

export const MOST_FACTS = 200;
export const MOST_RELATIONS = 200;
export const MOST_VERSIONS = 100;
const provenance = (limit: number) => plainText(limit, 1);

const CONTENT_RULES: RulesFor<Pick<ElementStandard, 'contentType' | 'extractedText'>> = {
  contentType: optional(oneOf(CONTENT_TYPES), 'element-content-type'),
  extractedText: optional(plainText(16_000), 'element-extracted-text'),
};

const readFacts = memoizeValidator((facts) => (facts as unknown[]).map((fact) => validateFact(fact)));
const readRelations = memoizeValidator((relations) =>
  (relations as unknown[]).map((relation) => validateRelation(relation)),
);

const FACTS_RULE = optional(listOf(anything, MOST_FACTS), 'element-facts', readFacts);

const STANDARD_RULES: RulesFor<Omit<ElementStandard, 'facts' | 'relations'>> = {
  version: required(oneOf([1]), 'element-standard'),
  kind: required(oneOf(ELEMENT_KINDS), 'element-standard'),
  visibility: required(oneOf(['personal', 'public', 'shared']), 'element-standard'),
  importId: optional(provenance(500), 'element-importId'),
  sourceURI: optional(provenance(1200), 'element-sourceURI'),
  originSource: optional(provenance(500), 'element-originSource'),
  sourceVersion: optional(provenance(500), 'element-sourceVersion'),
  sourceLocator: optional(provenance(1200), 'element-sourceLocator'),
  contentVersion: optional(provenance(500), 'element-contentVersion'),
  retainPdfOnUninstall: optional(oneOf([true]), 'pdf-retention'),
  lineKind: optional(oneOf(LINE_KINDS), 'element-line-kind'),
  ...CONTENT_RULES,
  quote: optional(plainText(30_000), 'element-quote'),
  sourceRef: optional(isPlainObject, 'element-reference', validateElementRef),
  versions: optional(listOf(anything, MOST_VERSIONS), 'element-versions', memoizeValidator(readVersions)),
};

const LIST_RULES: RulesFor<Pick<ElementStandard, 'facts' | 'relations'>> = {
  facts: FACTS_RULE,
  relations: optional(listOf(anything, MOST_RELATIONS), 'element-relations', readRelations),
};

export const validateElementStandard = memoizeValidator((value): ElementStandard => {
  if (!isPlainObject(value)) return refuse('element-standard');
  const standard = readFields(value, STANDARD_RULES);
  const { versions, contentVersion } = standard;
  if (versions && contentVersion !== undefined && !versions.some(({ id }) => id === contentVersion)) {
    refuse('element-current-version');
  }
  return { ...standard, ...readFields(value, LIST_RULES) };
});

const VERSION_RULES: RulesFor<ElementVersion> = {
  id: required(provenance(150), 'element-version'),
  mime: required(provenance(200), 'element-version'),
  name: required(provenance(500), 'element-version'),
  createdAt: required(isDateTime, 'element-version'),
  assetId: optional(provenance(150), 'element-version-asset'),
  sha256: optional(matching(/^sha256:[0-9a-f]{64}$/), 'element-digest'),
  bytes: optional(integerIn(0, 1e12), 'element-bytes'),
  metadata: optional(anything, 'element-version-metadata', validateVersionMetadata),
};

const readVersion = memoizeValidator((version) => readFields(version as PlainObject, VERSION_RULES));

function readVersions(versions: unknown): readonly ElementVersion[] {
  const ids = new Set<unknown>();
  return (versions as unknown[]).map((value) => {
    if (!isPlainObject(value) || ids.has(value.id)) return refuse('element-version');
    ids.add(value.id);
    return readVersion(value);
  });
}

const METADATA_RULES: RulesFor<VersionMetadata> = { ...CONTENT_RULES, facts: FACTS_RULE };

function validateVersionMetadata(value: unknown): VersionMetadata {
  if (!isPlainObject(value) || !Array.isArray(value.facts) || !hasOnlyFields(value, METADATA_RULES)) {
    return refuse('element-version-metadata');
  }
  const metadata = readFields(value, METADATA_RULES);
  return metadata.facts.some(({ origin }) => origin === 'user') ? refuse('element-version-user-fact') : metadata;
}

/** Recognised facts of the current content, stored with its version. */
export function versionMetadataOf({ facts = [], contentType, extractedText }: ElementStandard): VersionMetadata {
  return {
    facts: facts.filter(({ origin }) => origin !== 'user'),
    ...(contentType && { contentType }),
    ...(extractedText !== undefined && { extractedText }),
  };
}

/** Maps the references in an element's standard: its source, its relations, and those inside its provenance texts. */
export function remapElementStandard(standard: ElementStandard, at: RefMapping): ElementStandard {
  const { importId, sourceURI, originSource, sourceRef, facts, relations } = standard;
  return validateElementStandard(
    patched(standard, {
      importId: moveText(importId, at),
      sourceURI: moveText(sourceURI, at),
      originSource: moveText(originSource, at),
      sourceRef: sourceRef && (mapRef(sourceRef, at) ?? undefined),
      facts: facts && mapEntries(facts, (fact) => patched(fact, { source: moveText(fact.source, at) })),
      relations: relations && mapEntries(relations, (relation) => remapRelation(relation, at)),
    }),
  );
}

/** The `korvo:` address of an element without a web address. */
export function elementAddress({ boardId, nodeId }: ElementRef): string {
  return `korvo:element:${boardId}:${nodeId}`;
}

const RECORD_SOURCE = 'korvo:record:';

/** The source of facts that were copied from an element's functional record. */
export function recordSource(key: ElementKey): string {
  return RECORD_SOURCE + key;
}

/** Whether a fact was copied from the element's functional record: then the person stated it. */
export function isRecordFact({ source }: ElementFact): boolean {
  return source?.startsWith(RECORD_SOURCE) ?? false;
}

/** Ids that contain a colon make the address ambiguous; such addresses aren't mapped. */
const ADDRESS = /^korvo:element:([^:]+):([^:]+)$/;
/** The second form is the import id of a derived record, by which it is found again. */
const WITH_KEY = /^(korvo:record:|recognized:\w+:)(\[".*"\])$/s;

/** Maps an element reference inside a text. Undefined when the element is gone. */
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

/** Sources are free texts, so a text that looks like a key may not be one. */
function readKey(text: string): ElementRef | undefined {
  try {
    return parseElementKey(text);
  } catch {
    return undefined;
  }
}
