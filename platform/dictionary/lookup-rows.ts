import { appendFileSync, existsSync, mkdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { foldText } from '../../src/base/text';

/** A written form that leads to an entry. */
export interface LookupRow {
  /** The folded form, by which it is found. */
  key: string;
  form: string;
  entry: number;
  isHeadword: boolean;
  hasMeaning: boolean;
}

/** About 100 MB of text. */
const MOST_ROWS_IN_MEMORY = 1_000_000;
const LONGEST_FORM = 1000;

/**
 * Collects lookup rows by the first two characters of their keys. A full dictionary has millions of them: what exceeds
 * the memory waits in files.
 */
export class LookupRows {
  private readonly waiting = new Map<string, string[]>();
  /** Prefixes, by the position that names their file. */
  private readonly prefixes: string[] = [];
  private rowsInMemory = 0;
  private readonly folder: string;

  constructor(folder: string) {
    this.folder = folder;
  }

  /** Returns false for forms that can't be looked up. */
  add(text: string, entry: number, isHeadword: boolean, hasMeaning: boolean): boolean {
    const form = text.replace(/\s+/g, ' ').trim();
    const key = foldText(form).trimStart();
    if (!key || form.length > LONGEST_FORM || key.length > LONGEST_FORM) return false;
    const prefix = Array.from(key.slice(0, 4)).slice(0, 2).join('');
    let lines = this.waiting.get(prefix);
    if (!lines) {
      lines = [];
      this.waiting.set(prefix, lines);
      this.prefixes.push(prefix);
    }
    lines.push(`${key}\t${form}\t${entry}\t${isHeadword ? 1 : 0}\t${hasMeaning ? 1 : 0}\n`);
    if (++this.rowsInMemory >= MOST_ROWS_IN_MEMORY) this.writeDown();
    return true;
  }

  private writeDown(): void {
    mkdirSync(this.folder, { recursive: true });
    this.prefixes.forEach((prefix, index) => {
      const lines = this.waiting.get(prefix)!;
      if (lines.length) appendFileSync(this.fileOf(index), lines.join(''));
      lines.length = 0;
    });
    this.rowsInMemory = 0;
  }

  private fileOf(index: number): string {
    return join(this.folder, String(index));
  }

  /** The rows of one prefix after the other, each list sorted by key. */
  *byPrefix(): Generator<[prefix: string, rows: LookupRow[]]> {
    for (const [index, prefix] of this.prefixes.entries()) {
      const file = this.fileOf(index);
      const written = existsSync(file) ? readFileSync(file, 'utf8') : '';
      const lines = (written + this.waiting.get(prefix)!.join('')).split('\n');
      this.waiting.delete(prefix);
      lines.pop();
      yield [prefix, lines.map(readLine).sort(inOrder)];
    }
  }
}

function readLine(line: string): LookupRow {
  const [key, form, entry, isHeadword, hasMeaning] = line.split('\t') as [string, string, string, string, string];
  return { key, form, entry: Number(entry), isHeadword: isHeadword === '1', hasMeaning: hasMeaning === '1' };
}

/** A search shows the first row of each entry, which has to be the headword: "Vater", not "Väter". */
function inOrder(a: LookupRow, b: LookupRow): number {
  if (a.key !== b.key) return a.key < b.key ? -1 : 1;
  return Number(b.isHeadword) - Number(a.isHeadword) || a.entry - b.entry;
}
