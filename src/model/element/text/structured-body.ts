import { oneOf, text } from '../../../base/checks';
import type { PlainObject } from '../../../base/json';
import { colonIn, LOCALES, type Locale, textForLocale } from '../../../base/languages';
import { memoizeWeak } from '../../../base/memoize';
import { joinParts } from '../../../base/text';
import {
  MAPPING_KINDS,
  type MappingKind,
  STRUCTURED_BODY_LABELS,
} from '../../../content/texts/kinds/structured-body-labels';
import { storedTexts } from '../../board/stored-texts';
import type { BoardNode } from '../../board/types';
import { translateSumFromFile } from '../../files/recognition/sum-from-file';
import { LONGEST_BODY } from '../../records/limits';
import { parseWorkPass, WORK_PASS_SOURCE_PREFIX, type WorkPass } from './work-pass';

/** Structured data that a tool has stored in the body of its element. */
export type StructuredBody =
  | { kind: 'dopus'; work: WorkPass }
  | { kind: 'language'; meanings: number; mappings: number; example: boolean }
  | { kind: 'mapping'; relation: MappingKind; language: Locale; note: string };

type Source = Pick<BoardNode, 'source' | 'body'>;

/** Cached, since cards call it at every render. */
export const recognizeStructuredBody = memoizeWeak((node: Source): StructuredBody | undefined => {
  const { source, body } = storedTexts(node);
  if (source.startsWith(WORK_PASS_SOURCE_PREFIX)) {
    const work = parseWorkPass(body);
    if (work && source === WORK_PASS_SOURCE_PREFIX + work.id) return { kind: 'dopus', work };
  }
  if (body.length > LONGEST_BODY || !/^\s*\{/.test(body)) return undefined;
  try {
    const record = JSON.parse(body) as PlainObject;
    return readComparison(record) ?? readMapping(record);
  } catch {
    return undefined;
  }
});

export const hasStructuredBody = (node: Source): boolean => recognizeStructuredBody(node) !== undefined;

/** Ids of meanings begin with "m-", ids of mappings with "r-". */
export function isPrefixedId(value: unknown, prefix: 'm' | 'r'): value is string {
  return typeof value === 'string' && value.startsWith(`${prefix}-`) && /^[\w-]{1,80}$/.test(value.slice(2));
}

const MOST_IDS = 36;

export function isPrefixedIdList(value: unknown, prefix: 'm' | 'r'): value is string[] {
  return (
    Array.isArray(value) &&
    value.length <= MOST_IDS &&
    value.every((id) => isPrefixedId(id, prefix)) &&
    new Set(value).size === value.length
  );
}

function readComparison(record: PlainObject): StructuredBody | undefined {
  const { version, type, origin, meaningKeys, mappingKeys, ...others } = record;
  const isComparison =
    version === 1 &&
    type === 'ruv-language-comparison' &&
    (origin === 'own' || origin === 'example') &&
    isPrefixedIdList(meaningKeys, 'm') &&
    isPrefixedIdList(mappingKeys, 'r') &&
    Object.keys(others).length === 0;
  if (!isComparison) return undefined;
  return {
    kind: 'language',
    meanings: meaningKeys.length,
    mappings: mappingKeys.length,
    example: origin === 'example',
  };
}

const isNote = text(1000);
const isLanguage = oneOf(LOCALES);
const isMappingKind = oneOf(MAPPING_KINDS);

function readMapping(record: PlainObject): StructuredBody | undefined {
  const { id, from, to, targetLanguage, kind, note, ...others } = record;
  const isMapping =
    isPrefixedId(id, 'r') &&
    isPrefixedId(from, 'm') &&
    isLanguage(targetLanguage) &&
    isNote(note) &&
    isMappingKind(kind) &&
    Object.keys(others).length === 0;
  if (!isMapping) return undefined;
  const leadsSomewhere = isPrefixedId(to, 'm') && to !== from;
  const explainsItself = to === undefined && (note as string).trim() !== '';
  if (!(kind === 'none' ? explainsItself : leadsSomewhere)) return undefined;
  return { kind: 'mapping', relation: kind as MappingKind, language: targetLanguage as Locale, note: note as string };
}

/** The element's body as people read it: structured data as a short summary, and what the app wrote in their language. */
export function structuredBodySummary(node: Source, locale: Locale = 'de'): string {
  const body = recognizeStructuredBody(node);
  return body ? summarizeBody(body, locale) : translateSumFromFile(storedTexts(node).body, locale);
}

export const summarizeBody = (body: StructuredBody, locale: Locale): string =>
  summaryLines(body, locale).filter(Boolean).join('\n');

function summaryLines(body: StructuredBody, locale: Locale): string[] {
  const label = (key: keyof typeof STRUCTURED_BODY_LABELS) => textForLocale(STRUCTURED_BODY_LABELS[key], locale);
  const counted = (key: 'meanings' | 'mappings', count: number) => label(key) + colonIn(locale) + count;
  switch (body.kind) {
    case 'dopus': {
      const { title, artist, technique, material, review } = body.work;
      return [`dOPUS · ${title}`, artist, joinParts(technique, material), label(review)];
    }
    case 'language':
      return [
        joinParts(label('comparison'), body.example ? label('example') : ''),
        joinParts(counted('meanings', body.meanings), counted('mappings', body.mappings)),
      ];
    case 'mapping':
      return [`${label(body.relation)} · ${body.language.toUpperCase()}`, body.note];
  }
}
