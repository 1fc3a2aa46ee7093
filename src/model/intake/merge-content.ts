import { elementView } from '../edit/describe-element';
import { type Draft, onRoot } from '../edit/edit-root';
import { writeStandard } from '../edit/write-standard';
import type { RecognizedContent } from '../files/recognition/recognize-content';
import type { ElementFact } from '../records/element-fact';
import type { ElementRef } from '../records/element-ref';
import { MOST_FACTS, versionMetadataOf } from '../records/element-standard';

/** Merges the content recognised in an element's file into its standard. Facts stated by the person are kept. */
export function mergeContent(draft: Draft, ref: ElementRef, content: RecognizedContent): void {
  const { node, standard } = elementView(draft, ref);
  const { extractedText = standard.extractedText } = content;
  const isNewText = standard.extractedText !== undefined && standard.extractedText !== extractedText;
  const contentType = content.contentType ?? (isNewText ? undefined : standard.contentType);

  const stays = ({ origin, property }: ElementFact) =>
    origin === 'user' ||
    !(content.facts.some((fact) => fact.property === property) || (isNewText && origin === 'inferred'));
  const facts = (standard.facts ?? []).filter(stays);
  const isSettled = ({ property }: ElementFact) =>
    facts.some((fact) => fact.property === property && fact.origin === 'user' && fact.confirmed);

  const versions = standard.versions?.map((version) => {
    if (version.id !== standard.contentVersion || version.assetId !== node.assetId) return version;
    const known = version.metadata?.facts ?? versionMetadataOf(standard).facts;
    const recognized = content.facts.filter(({ origin }) => origin !== 'user');
    const metadata = {
      facts: [...known.filter(stays), ...recognized].slice(0, MOST_FACTS),
      contentType,
      extractedText,
    };
    return { ...version, metadata };
  });
  writeStandard(draft, ref, {
    facts: [...facts, ...content.facts.filter((fact) => !isSettled(fact))].slice(0, MOST_FACTS),
    contentType,
    extractedText,
    versions,
  });
}

export const mergeRecognizedContent = onRoot(mergeContent);
