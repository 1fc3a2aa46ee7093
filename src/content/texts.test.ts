import { describe, expect, it } from 'vitest';
import { LOCALES } from '../base/languages';

/** The quotation marks of the other languages. */
const FOREIGN_MARKS = [/[”«»]/, /[„«»]/, /[„“”]/, /[„“”]/, /[„«»]/, /[„“”]/];

/** Keys and ids may come in lists of six too. */
const isForPeople = (texts: readonly string[]) => texts.some((text) => !/^[a-z\d@/#][\w:@/.-]*$/.test(text));

function collectTexts(value: unknown, place: string, found: Map<string, readonly string[]>): void {
  if (typeof value !== 'object' || value === null) return;
  const entries = Object.entries(value);
  if (Array.isArray(value) && value.length === LOCALES.length && value.every((entry) => typeof entry === 'string')) {
    if (isForPeople(value)) found.set(place, value);
    return;
  }
  for (const [key, entry] of entries) collectTexts(entry, `${place}.${key}`, found);
}

describe('texts in six languages', () => {
  const modules = import.meta.glob(['./**/*.ts', '../**/{*-,}{labels,texts}.ts', '!./**/*.test.ts'], { eager: true });
  const found = new Map<string, readonly string[]>();
  for (const [path, exports] of Object.entries(modules)) collectTexts(exports, path, found);

  it('are complete', () => {
    expect(found.size).toBeGreaterThan(100);
    const blank = [...found].filter(([, texts]) => texts.some((text) => !text.trim()));
    expect(blank).toEqual([]);
  });

  it('are Arabic in Arabic, unless they are names', () => {
    const isName = (texts: readonly string[]) => new Set(texts).size === 1;
    const foreign = [...found].filter(([, texts]) => !isName(texts) && !/\p{Script=Arabic}/u.test(texts[3]!));
    expect(foreign).toEqual([]);
  });

  it('take the same values and quote as is usual in their language', () => {
    const placesIn = (text: string) => [...text.matchAll(/\{\w+\}/g)].sort().join();
    const different = [...found].filter(([, texts]) => new Set(texts.map(placesIn)).size > 1);
    const misquoted = [...found].filter(([, texts]) => texts.some((text, index) => FOREIGN_MARKS[index]!.test(text)));
    expect([...different, ...misquoted]).toEqual([]);
  });
});
