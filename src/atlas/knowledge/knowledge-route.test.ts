import { expect, test } from 'vitest';
import { SITE_ORIGIN } from '../../content/settings';
import { resolveKnowledgeRoute } from './knowledge-route';

const { host } = new URL(SITE_ORIGIN);

test.each<[sourceId: string, address: string | undefined, article: string | undefined]>([
  ['public-website-bib', undefined, 'public-website-bib'],
  ['constructor', undefined, undefined],
  ['', '/bib', 'public-website-bib'],
  ['', '/bib/', 'public-website-bib'],
  ['', `https://www.${host}/bib?lang=fr#top`, 'public-website-bib'],
  ['', '/projekte/nelu', 'project-nelu'],
  ['', '/', undefined],
  ['', '/constructor', undefined],
  ['public-website-bib', 'https://other.example/bib', undefined],
  ['', `https://${host}:8443/bib`, undefined],
  ['', `https://anna:secret@${host}/bib`, undefined],
  ['', 'javascript:alert(1)', undefined],
])('the article for "%s" at %s is %s', (sourceId, address, article) => {
  expect(resolveKnowledgeRoute(sourceId, address)).toBe(article);
});
