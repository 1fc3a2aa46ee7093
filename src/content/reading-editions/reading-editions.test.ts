/*
 * Holds the reading editions to the library and to the manuscripts they were edited from. The list
 * is compared with the library's volumes first, then each edition is checked on its own for shape,
 * lengths and citations, and last the section numbers named in its basis are looked up in the
 * manuscript texts. The tests share no changing state, so their order doesn't matter. Counts and
 * lengths are fixed bounds, so rewording an article can fail here although no code has changed.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { ATLAS_VOLUMES } from '../library/volumes';
import { READING_EDITIONS } from '.';

/**
 * Both limits are inclusive. The message carries the length and the text, because a failed
 * toBe(true) alone would not say which passage is too long or too short.
 */
const isBetween = (text: string, least: number, most: number) =>
  expect(
    text.length >= least && text.length <= most,
    `${text.length} characters, not ${least} to ${most}: ${text}`,
  ).toBe(true);

test('there is one for each German reading of the library, in its order', () => {
  const volumes = ATLAS_VOLUMES.filter(({ sub }) => sub === 'Lektüre');
  // Spreading line has to give exactly the subtitle and the description, in that order. A volume
  // with a third entry there makes its row longer and fails, and so does an edition listed in
  // another place than its volume.
  expect(READING_EDITIONS.map(({ id, title, subtitle, description }) => [id, title, subtitle, description])).toEqual(
    volumes.map(({ editionGroup, title, line }) => [editionGroup, title, ...line]),
  );
});

test.each(READING_EDITIONS.map((edition) => [edition.id, edition] as const))('%s is complete', (_, edition) => {
  const { sections, questions, changes, basis, sources } = edition;
  expect([sections.length, questions.length, changes.length]).toEqual([5, 3, 3]);
  isBetween(basis, 284, 317);
  for (const change of changes) isBetween(change, 62, 167);
  for (const question of questions) {
    isBetween(question, 71, 101);
    expect(question).toMatch(/\?$/);
  }
  expect(new Set(sections.map(({ id }) => id)).size).toBe(5);
  for (const { id, title, paragraphs } of sections) {
    // No digits, hyphens or umlauts are let through, which is why the editions write ids such as
    // gruen, pruefung and massstab.
    expect(id).toMatch(/^[a-z]+$/);
    isBetween(title, 21, 43);
    expect(paragraphs).toHaveLength(2);
    for (const paragraph of paragraphs) isBetween(paragraph, 387, 507);
  }
  // Every source is cited, and every citation names a source. Manuscripts come first.
  const cited = new Set(sections.flatMap(({ sources = [] }) => sources));
  // Both sides are sorted, since sections cite in reading order and not in the order of the list.
  // A source listed twice under one id fails, because the set holds that id once.
  expect([...cited].sort()).toEqual(sources.map(({ id }) => id).sort());
  // The kinds are joined with commas, so "manuscript,primary" passes, while "primary,manuscript"
  // and an empty list fail: at least one manuscript is required.
  expect(sources.map(({ kind }) => kind).join()).toMatch(/^(manuscript,?)+(primary,?)*$/);
  for (const { kind, url } of sources) {
    if (kind === 'manuscript') {
      // If no volume has this address, find gives undefined, and the comparison fails as it does
      // for a volume of another kind.
      expect(ATLAS_VOLUMES.find((volume) => volume.url === url)?.sub).toBe('Fachmanuskripte');
    } else {
      expect(url).toMatch(/^https:\/\//);
    }
  }
});

test('what an edition says about its manuscripts leads to sections that exist', () => {
  for (const { id, basis, sources } of READING_EDITIONS) {
    // Each match gives a title and one or two single-digit section numbers. From „Ruv ·
    // Gestaltung“, Abschnitt 5, und „Ruv · Bedeutung“, Abschnitt 6 come two matches, each with one
    // number, because the comma after the 5 keeps the optional second number from matching.
    const named = [...basis.matchAll(/„Ruv · (\w+)“, Abschnitte? (\d)(?: und (\d))?/g)];
    expect(named.map(([, title]) => `Elia Vorano: Ruv · ${title}`).sort(), id).toEqual(
      sources
        .filter(({ kind }) => kind === 'manuscript')
        .map(({ title }) => title)
        .sort(),
    );
    for (const [, title, ...numbers] of named) {
      const manuscript = readFileSync(`books/texts/ruv-${title!.toLowerCase()}.md`, 'utf8');
      // The filter drops the undefined left by a missing second number. The line break and the
      // closing space tie the search to a whole heading number, so "# 1 " is not found in "# 10 ".
      for (const number of numbers.filter(Boolean)) expect(manuscript).toContain(`\n# ${number} `);
    }
  }
});
