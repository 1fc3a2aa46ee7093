import { appendFileSync, existsSync, renameSync, rmSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { LIBRARY_TOPIC_WORDS } from '../../src/content/library/volumes';
import { type ExtractedEntry, readExtractionRecord } from './extraction-record';
import { readLines } from './read-lines';
import { DataSetWriter } from './write-data-set';

/** Stored elements refuse higher entry numbers. */
const MOST_ENTRIES = 1_016_948;
const LINES_IN_MEMORY = 10_000;

export interface Options {
  /** Called with sentences about the progress. */
  report?: (sentence: string) => void;
  mostEntries?: number;
  leafSize?: number;
}

/** An error that the developer can fix. */
const failure = (sentence: string) => Object.assign(new Error(sentence), { sentence });

/**
 * Builds a dictionary from Wiktextract's raw data of the German Wiktionary. The folder's earlier content is replaced only
 * when all went well.
 */
export async function buildFullDictionary(file: string, folder: string, options: Options = {}): Promise<void> {
  const { report = () => {}, mostEntries = MOST_ENTRIES, leafSize } = options;
  const size = statSync(file, { throwIfNoEntry: false });
  if (!size?.isFile()) throw failure(`There is no file ${file}.`);
  if (existsSync(folder) && !existsSync(join(folder, 'index.json'))) {
    throw failure(`${folder} holds something other than a dictionary. Name another folder.`);
  }
  const writer = new DataSetWriter(folder, { firstWords: LIBRARY_TOPIC_WORDS, leafSize });
  try {
    const seen = { lines: 0, broken: 0, foreign: 0, german: 0, inflections: 0, left: 0 };
    const unknownWordClasses: Record<string, number> = {};
    const add = (entry: ExtractedEntry) => {
      if (writer.entries >= mostEntries && !writer.isReserved(entry)) seen.left++;
      else writer.add(entry);
    };

    // Records that only name a form of another word come last, since they are left out first.
    const waiting = join(writer.folder, 'forms.jsonl');
    let lines: string[] = [];
    const source = readLines(file);
    let nextReport = 10;
    try {
      for await (const { text, isComplete } of source.lines) {
        if (!text.trim()) continue;
        seen.lines++;
        const entry = readExtractionRecord(text);
        if (!entry && !isComplete) throw failure(`${file} is cut off: its last line is incomplete.`);
        if (!entry) seen.broken++;
        else if (entry === 'foreign') seen.foreign++;
        else {
          seen.german++;
          seen.inflections += entry.inflections;
          if (entry.pos !== entry.sourcePos) {
            const name = entry.sourcePos || '(none)';
            unknownWordClasses[name] = (unknownWordClasses[name] ?? 0) + 1;
          }
          if (entry.isFormOf) lines.push(JSON.stringify(entry));
          else add(entry);
          if (lines.length === LINES_IN_MEMORY) {
            appendFileSync(waiting, `${lines.join('\n')}\n`);
            lines = [];
          }
        }
        const percent = (source.bytesRead() / size.size) * 100;
        if (percent >= nextReport) {
          report(`${Math.floor(percent)} % read, ${seen.german} German entries`);
          nextReport = percent + 10;
        }
      }
    } catch (error) {
      if (error instanceof Error && 'code' in error && String(error.code).startsWith('Z_')) {
        throw failure(`${file} is cut off or damaged: it can't be unpacked.`);
      }
      throw error;
    }
    if (!seen.german) throw failure(`${file} has no German records of Wiktextract.`);

    if (existsSync(waiting)) {
      for await (const { text } of readLines(waiting).lines) add(JSON.parse(text));
      rmSync(waiting);
    }
    for (const line of lines) add(JSON.parse(line));

    report('Writing the search files …');
    const counts = writer.finish({
      dumpDate: null,
      url: null,
      downloadedAt: null,
      sizeBytes: size.size,
      sha256: source.sha256(),
      lines: seen.lines,
      records: seen.lines - seen.broken,
      otherLanguages: seen.foreign,
      inflections: seen.inflections,
      isComplete: seen.broken === 0,
      unknownWordClasses,
      scope: `Die deutschen Einträge der angegebenen Extraktion des deutschsprachigen Wiktionary${seen.left ? `, ohne ${seen.left} Einträge, für die kein Platz war` : ''}; vollständig ist der Wortschatz nicht.`,
      origin: `Die Beitragenden des deutschsprachigen Wiktionary (https://de.wiktionary.org). Die Einträge wurden mit Wiktextract
ausgelesen (https://kaikki.org). Größe und SHA-256-Prüfsumme der verwendeten Datei stehen in source.json.`,
      licence: LICENCE,
    });
    replaceFolder(writer.folder, folder);

    if (seen.broken) report(`${seen.broken} broken ${seen.broken === 1 ? 'line was' : 'lines were'} skipped.`);
    if (seen.left) report(`${seen.left} entries were left out: the app has room for ${mostEntries}.`);
    report(`${folder} has ${counts.entries} entries with ${counts.senses} senses.`);
  } catch (error) {
    writer.discard();
    throw error;
  }
}

function replaceFolder(from: string, to: string): void {
  const earlier = `${from}-earlier`;
  if (existsSync(to)) renameSync(to, earlier);
  renameSync(from, to);
  rmSync(earlier, { recursive: true, force: true });
}

const LICENCE = `Creative Commons Namensnennung – Weitergabe unter gleichen Bedingungen 4.0 (CC BY-SA 4.0)
https://creativecommons.org/licenses/by-sa/4.0/deed.de

Rechte: die Beitragenden des deutschsprachigen Wiktionary. Geändert wurde Folgendes: Nur deutsche Einträge und nur
einige Felder wurden übernommen, die Texte nach NFC normalisiert und zu Suchverzeichnissen mit Verweisen geordnet. Die
Daten werden ohne Gewähr weitergegeben.`;
