import { utcText } from '../../base/dates';
import { generateId } from '../../base/ids';
import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';
import { elementView } from '../edit/describe-element';
import { type Draft, onRoot } from '../edit/edit-root';
import { writeStandard } from '../edit/write-standard';
import { editElement } from '../element/edit-element';
import { withAsset } from '../files/board-asset';
import type { PreparedFile } from '../files/prepare-file';
import { cleanFileText } from '../files/recognition/clean-text';
import type { ElementFact } from '../records/element-fact';
import type { ElementRef } from '../records/element-ref';
import { type ElementVersion, MOST_VERSIONS, versionMetadataOf } from '../records/element-standard';
import { mergeContent } from './merge-content';

/** Switches to another stored version of an element's file and its recognised content. */
function switchVersion(draft: Draft, ref: ElementRef, versionId: string): void {
  const { node, board, standard } = elementView(draft, ref);
  const version = standard.versions?.find(({ id }) => id === versionId);
  const asset = version?.assetId ? ownValue(board.assets, version.assetId) : undefined;
  if (!version || !asset || asset.mime !== version.mime) refuse('element-version-asset');
  if (node.assetId !== asset.id) editElement(draft, ref, { assetId: asset.id });
  const { facts, contentType, extractedText } = version.metadata ?? { facts: fileFacts(version.mime, version.bytes) };
  writeStandard(draft, ref, {
    contentVersion: version.id,
    facts: joinFacts(userFacts(standard.facts), facts),
    contentType,
    extractedText,
  });
}

export const switchContentVersion = onRoot(switchVersion);

/** Stores a file as the current version of an element, with its recognised content. */
function addVersion(draft: Draft, ref: ElementRef, file: PreparedFile): void {
  const { standard } = elementView(draft, ref);
  const { asset, sha256, bytes, importId } = file;
  const facts = fileFacts(asset.mime, bytes, file.fileModifiedAt);
  const version: ElementVersion = {
    // By this, what was recognised in a deleted file is known again.
    id: sha256,
    assetId: asset.id,
    sha256,
    mime: asset.mime,
    name: cleanFileText(asset.name, 500) || asset.mime,
    bytes,
    createdAt: utcText(Date.now()),
    metadata: { facts },
  };
  const language = cleanFileText(file.language, 80);
  writeStandard(draft, ref, {
    ...(importId && { importId }),
    contentVersion: version.id,
    versions: [...(standard.versions ?? []), version],
    facts: joinFacts(userFacts(standard.facts), [
      ...(language ? [{ property: 'language', value: language, origin: 'user', confirmed: true } as const] : []),
      ...facts,
    ]),
    // The content recognised in the former file doesn't apply to this one.
    ...(standard.versions && { contentType: undefined, extractedText: undefined }),
  });
  mergeContent(draft, ref, file.content);
}

/** Switches to the version with this file if there is one, else adds a new version. */
export function takeVersion(draft: Draft, ref: ElementRef, file: PreparedFile): void {
  const { asset: present, board, standard } = elementView(draft, ref);
  const { versions = [], contentVersion } = standard;
  const isFile = ({ sha256, assetId = '' }: ElementVersion) =>
    sha256 ? sha256 === file.sha256 : ownValue(board.assets, assetId)?.src === file.asset.src;
  const stored = versions.find((version) => version.id === contentVersion && isFile(version)) ?? versions.find(isFile);
  const isPresent = present?.src === file.asset.src;
  if (!stored && isPresent) addVersion(draft, ref, { ...file, asset: present });
  else if (!stored) replaceFile(draft, ref, file);
  else if (!isPresent && stored.id !== contentVersion && file.allowVersionUpdate) switchVersion(draft, ref, stored.id);
}

function replaceFile(draft: Draft, ref: ElementRef, file: PreparedFile): void {
  const { asset: present, board, standard } = elementView(draft, ref);
  const { versions = [], contentVersion } = standard;
  const mime = versions.find(({ id }) => id === contentVersion)?.mime ?? present?.mime;
  if (!file.allowVersionUpdate) refuse('element-import-conflict');
  if (mime && mime !== file.asset.mime) refuse('element-version-mime');

  // The current file may have no version yet: it gets one, since it would be lost otherwise.
  const isLoose = present && !versions.some(({ assetId }) => assetId === present.id);
  if (versions.length + (isLoose ? 1 : 0) >= MOST_VERSIONS) refuse('element-versions');
  if (isLoose) {
    const version = {
      id: generateId(),
      assetId: present.id,
      mime: present.mime,
      name: cleanFileText(present.name, 500) || present.mime,
      createdAt: utcText(Date.now()),
      metadata: versionMetadataOf(standard),
    };
    writeStandard(draft, ref, { versions: [...versions, version], contentVersion: version.id });
  }

  if ((ownValue(board.assets, file.asset.id) ?? file.asset).src !== file.asset.src) {
    refuse('element-asset-identity-conflict');
  }
  draft.changeBoard(ref.boardId, (changed) => withAsset(changed, file.asset));
  editElement(draft, ref, { assetId: file.asset.id });
  addVersion(draft, ref, file);
}

const userFacts = (facts: readonly ElementFact[] = []) => facts.filter(({ origin }) => origin === 'user');

/** The first facts, and those of the others with different properties. */
function joinFacts(first: readonly ElementFact[], others: readonly ElementFact[]): ElementFact[] {
  const known = new Set(first.map(({ property }) => property));
  return [...first, ...others.filter(({ property }) => !known.has(property))];
}

/** Facts that are known without reading a file. */
function fileFacts(mime: string, bytes?: number, fileModifiedAt?: string): ElementFact[] {
  const values = { mime, bytes, fileModifiedAt };
  return (Object.keys(values) as (keyof typeof values)[]).flatMap((property) => {
    const value = values[property];
    return value === undefined ? [] : [{ property, value, origin: 'file', confirmed: true }];
  });
}
