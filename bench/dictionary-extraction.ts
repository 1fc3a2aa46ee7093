import { once } from 'node:events';
import { createWriteStream, renameSync } from 'node:fs';
import { readWordPackages } from '../platform/dictionary/word-packages';

const ENTRIES = 1_016_948;

/** Writes data like Wiktextract's, as large as that of the whole German Wiktionary, with compounds as words. */
export async function writeExtraction(file: string): Promise<void> {
  const nouns = readWordPackages().flatMap(({ word, pos }) => (pos === 'noun' ? [word] : []));
  const unfinished = `${file}.new`;
  const output = createWriteStream(unfinished);
  for (let at = 0; at < ENTRIES; at++) {
    const first = nouns[at % nouns.length]!;
    // Another second word in each round, so that no compound appears twice.
    const second = nouns[(at * 7 + Math.floor(at / nouns.length) * 31) % nouns.length]!.toLowerCase();
    const word = first + second;
    const endings = ['s', 'e', 'en', 'es', ...(at % 3 ? [] : ['ern'])];
    const record = {
      word,
      pos: 'noun',
      lang_code: 'de',
      lang: 'Deutsch',
      senses: [1, 2, 3].map((sense) => ({ glosses: [`${sense}. Bedeutung von ${first} und ${second}`] })),
      forms: endings.map((ending) => ({ form: word + ending, article: 'des', tags: ['genitive', 'singular'] })),
    };
    if (!output.write(`${JSON.stringify(record)}\n`)) await once(output, 'drain');
  }
  output.end();
  await once(output, 'finish');
  renameSync(unfinished, file);
}
