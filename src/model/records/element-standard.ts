import type { ContentType, ElementKind, FactProperty, LineKind, RelationType } from '../../content/element-vocabulary';
import type { ElementRef } from './element-ref';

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
