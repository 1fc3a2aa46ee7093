import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { WORD_CLASSES } from '../../src/content/concepts/word-classes';
import { OWN_SENSE_LABEL } from '../../src/model/tool-records/word-tiles';
import type { NewEntry } from './write-data-set';

const LINE = /^([^:(]+?)(?: \(([^)]+)\))?: (.+)$/;

/** Reads our own words with their meanings, whose format `words/README.md` describes. */
export function readOwnWords(folder: string): NewEntry[] {
  return readdirSync(folder)
    .filter((name) => name.endsWith('.txt'))
    .sort()
    .flatMap((name) => parseOwnWords(readFileSync(join(folder, name), 'utf8'), name));
}

export function parseOwnWords(text: string, name: string): NewEntry[] {
  let pos = '';
  const entries: NewEntry[] = [];
  text.split('\n').forEach((line, index) => {
    const heading = /^\[(\w+)\]$/.exec(line);
    if (heading && WORD_CLASSES.some(({ id }) => id === heading[1])) pos = heading[1]!;
    else if (line) {
      const [, word, forms, senses] = LINE.exec(line) ?? [];
      if (!word || !senses || !pos)
        throw new Error(`${name}, line ${index + 1}: "${line}" is no word with its meaning`);
      entries.push({
        word,
        pos,
        forms: forms?.split(', ') ?? [],
        senses: senses.split(' | ').map((sense) => [sense, OWN_SENSE_LABEL]),
      });
    }
  });
  return entries;
}
