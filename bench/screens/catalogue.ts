/*
 * Times a search through 2,000 public entries while a word is typed letter by letter. The entries
 * are built and prepared once, before any timing. Each prefix of the word then gives one time,
 * which covers the search and both facet counts.
 */
import type { CatalogueEntry } from '../../src/model/public-map/catalogue-entry';
import { flattenEntries } from '../../src/model/public-map/entry-tree';
import { projectMap } from '../../src/model/public-map/project-map';
import { facetCounts, prepareSearch, searchPublicCatalogue } from '../../src/model/public-map/public-search';
import { FRAME, type Measurement, timeOf } from '../measurement';

const ENTRIES = 2000;

/** What the list of public elements does after each typed letter, with both filters' counts. */
async function typeIntoSearch(): Promise<number[]> {
  const sources = flattenEntries(projectMap());
  const entries = Array.from({ length: ENTRIES }, (_, at): CatalogueEntry => {
    const { contentType: _category, page: _page, ...entry } = sources[at % sources.length]!;
    // The sources start over when they run out, so the position is added to keep ids distinct.
    return { ...entry, id: `${entry.id}-${at}` };
  });
  await prepareSearch(entries);
  const letters = [...'wasserstand'];
  return letters.map((_, at) => {
    // At position 2 the query is "was".
    const filter = { topics: [], types: [], query: letters.slice(0, at + 1).join('') };
    return timeOf(() => {
      searchPublicCatalogue(entries, filter);
      facetCounts(entries, filter, 'topics');
      facetCounts(entries, filter, 'types');
    });
  });
}

export const CATALOGUE_MEASUREMENTS: readonly Measurement[] = [
  { name: 'searching 2,000 public elements', target: FRAME, run: typeIntoSearch },
];
