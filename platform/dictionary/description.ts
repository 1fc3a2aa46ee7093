import { AUTHORED_FUNCTION_MODELS } from '../../src/content/concepts/function-models';
import type { Counts } from './write-data-set';

/** Where a data set comes from. Unknown values are null. */
export interface Sources {
  dumpDate: string | null;
  url: string | null;
  downloadedAt: string | null;
  sizeBytes: number | null;
  sha256: string | null;
  lines: number | null;
  records: number | null;
  otherLanguages: number | null;
  inflections: number | null;
  /** All lines of the source could be read. */
  isComplete: boolean;
  /** Word classes of the source that the app doesn't know, with their number of records. */
  unknownWordClasses: Readonly<Record<string, number>>;
  /** One German sentence on what the data set covers. */
  scope: string;
  /** German paragraphs of the licence note. */
  origin: string;
  licence: string;
}

export function sourceRecord(sources: Sources, counts: Counts) {
  return {
    version: '0.2',
    language: 'de',
    source_records_total: sources.records,
    german_records: counts.entries,
    unique_written_forms: counts.words,
    sense_records: counts.senses,
    inflection_records_in_forms: sources.inflections,
    records_without_gloss: counts.withoutSense,
    non_german_records_excluded: sources.otherLanguages,
    part_of_speech_records: counts.byWordClass,
    unmapped_source_pos: sources.unknownWordClasses,
    individual_ruv_functional_models: AUTHORED_FUNCTION_MODELS.length,
    source_line_count: sources.lines,
    complete_source_parse: sources.isComplete,
    scope: sources.scope,
    source: {
      source_url: sources.url,
      downloaded_at: sources.downloadedAt,
      source_dump_date: sources.dumpDate,
      size_bytes: sources.sizeBytes,
      sha256: sources.sha256,
      headers: { 'content-length': null, 'last-modified': null, etag: null },
    },
    form_lookup_links: counts.formLinks,
    nonword_form_records_not_added_to_lookup: counts.refusedForms,
    unique_indexed_strings_including_paradigms: counts.forms,
    functional_models_are_candidates: true,
    word_index_sort: 'Unicode / BINARY; Groß- und Kleinschreibung und Umlaute bleiben erhalten',
  };
}

export const licenceNote = ({ origin, licence }: Sources): string => `LEXIKALISCHE QUELLEN

${origin}

LIZENZ DES LEXIKALISCHEN DATENTEILS

${licence}

UNABHÄNGIGER RUV-MODELLTEIL

Die ${AUTHORED_FUNCTION_MODELS.length} Funktionsmodelle der App sind unabhängig von diesen Daten entstanden. Welche Rolle ein Wort in einem Modell
hat, legt das Modell fest und nicht die Quelle. Wer eine Bedeutung übernimmt, macht sie nicht zu einer offiziellen
Definition von Ruv.

METHODISCHER HINWEIS ZUM OFFENEN WORTSCHATZ

Im Deutschen entstehen ständig neue Wörter, etwa durch Zusammensetzung. Deshalb kann kein Wörterbuch behaupten,
vollständig zu sein, auch dieses nicht.
`;
