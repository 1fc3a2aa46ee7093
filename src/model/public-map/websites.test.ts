import { describe, expect, test } from 'vitest';
import { topicTagsForUrl } from './topic-tags';
import { findWebCatalogueEntry } from './website-profiles';
import { catalogueCategories, websiteCatalogue } from './websites';

const siteOf = (id: string) => websiteCatalogue().find((site) => site.id === id)!;

describe('web sites of the catalogue', () => {
  test.each([
    ['a page that describes itself', 'web-nasa', /^Die NASA erforscht/],
    ['a page without description', 'web-wikipedia', /^Wikipedia ist ein freies Lexikon/],
    ['a page that begins with a picture', 'web-commons', /^$/],
    ['a page that was never read', 'web-wiktionary', /^$/],
  ])('show packaged sections: %s', (_, id, body) => {
    expect(siteOf(id).body).toMatch(body);
    for (const child of siteOf(id).children!) expect(child.body).not.toBe('');
  });

  test('have selected pages, or their front page', () => {
    expect(siteOf('web-vhs').line).toEqual(['web-vhs-1', 'web-vhs-2', 'web-vhs-3', 'web-vhs-4']);
    expect(siteOf('web-nasa').children![0]).toMatchObject({
      title: 'Missionen',
      url: 'https://www.nasa.gov/missions/',
      region: 'global',
    });
    expect(siteOf('web-archive').children).toMatchObject([
      {
        id: 'web-archive-source',
        url: 'https://archive.org/',
        contentType: 'service',
        verification: { checkedAt: '2026-11-07', status: 'retrieved' },
      },
    ]);
  });

  test('are in every category of their topics, without their contents', () => {
    const nasa = siteOf('web-nasa');
    expect(nasa.relations!.map(({ target }) => target)).toEqual([
      'category-wissenschaft',
      'category-wissen',
      'category-natur',
    ]);
    const nature = catalogueCategories().find(({ categoryId }) => categoryId === 'natur')!;
    const { children, line, ...alone } = nasa;
    expect(nature.children).toContainEqual({ ...alone, id: 'category-natur-ref-web-nasa' });
    expect(nature.line).toEqual(nature.children!.map(({ id }) => id));
  });
});

test('profiles keep editorial texts separate from the site’s own', () => {
  expect(findWebCatalogueEntry('web-commons')!.sourceRead!.entryIds).toEqual([]);
  expect(findWebCatalogueEntry('web-esa')!.sourceRead!.entryIds).toHaveLength(7);
  expect(findWebCatalogueEntry('web-wiktionary')).not.toHaveProperty('sourceRead');
  expect(findWebCatalogueEntry('web-archive')).toMatchObject({
    purpose: siteOf('web-archive').children![0]!.body,
    curatedLinks: [{ label: 'Internet Archive', url: 'https://archive.org/' }],
  });
});

test.each([
  ['@public:category-wissen-ref-web-wikipedia', 'web-wikipedia'],
  ['web-wikipedia-read-f66013a0', 'web-wikipedia'],
  ['web-nasa-2', 'web-nasa'],
  ['web-bundestag-source', 'web-bundestag'],
  ['web-bund', 'web-bund'],
  ['web-bunde', undefined],
  ['constructor', undefined],
])('%s belongs to %s', (itemId, site) => {
  expect(findWebCatalogueEntry(itemId)?.id).toBe(site);
});

describe('topics of a page', () => {
  const ALL = 'Wissen Sprache Kurs Forschung Demokratie News Service Beruf Klima Kunst Produkt Bahn';
  test.each([
    ['of a known site', 'https://nasa.gov/x', 'Museum', ['wissenschaft', 'wissen', 'natur']],
    ['in several languages, accents aside', 'https://a.example/', 'Wörterbuch e-learning', ['sprache', 'lernen']],
    ['only in whole words', 'https://a.example/', 'Straßenbahn, Artenschutz', []],
    [
      'at most six',
      'https://a.example/',
      ALL,
      ['wissen', 'sprache', 'lernen', 'wissenschaft', 'gesellschaft', 'nachrichten'],
    ],
    ['of no address', 'wissen', 'Wissen', []],
  ])('%s', (_, url, title, topics) => {
    expect(topicTagsForUrl(url, title)).toEqual(topics);
    expect(topicTagsForUrl(url, '', title)).toEqual(topics);
  });
});
