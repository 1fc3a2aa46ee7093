/*
 * Pins down which addresses and entries are accepted, in what form they come back, and which code
 * a refusal carries. `outcome` lets one table hold both results and codes. Refusals start from one
 * valid entry with a few fields replaced, so the code can be traced to those fields. The codes
 * matter as much as the refusal, since they show the order of the checks.
 */
import { describe, expect, test } from 'vitest';
import { SITE_ORIGIN } from '../../content/settings';
import { outcome } from '../../testing/outcome';
import { isSitePostEntry, validateAtlasEntry, validateAtlasUrl } from './atlas-entry';

const site = (path: string) => SITE_ORIGIN + path;
/**
 * Its keys stand in the same order as the rules of validateAtlasEntry, which the test of the field
 * order relies on.
 */
const entry = {
  id: 'a-1',
  title: 'Titel',
  body: '',
  url: 'https://a.example/',
  sourceURI: 'https://a.example/',
  source: 'A',
  visibility: 'public',
  category: 'bib',
  kind: 'article',
  language: 'de-AT',
};

describe('addresses of the atlas', () => {
  // Rows often come in pairs that mark a border. The default port 443 vanishes, 8443 is refused.
  // "Token" is a secret parameter in either case of its letters, but "tokens" isn't. "/api" is
  // private on the site itself, not on another host. "/kontor" passes while "/konto-alt" doesn't.
  // "/%61pi" shows that the path is decoded before it is judged.
  test.each([
    [' https://a.example:443/x y', 'atlas-url'],
    [' https://a.example:443/x ', 'https://a.example/x'],
    ['https://a.example:8443/', 'atlas-url'],
    ['https://user@a.example/', 'atlas-url'],
    ['https://10.1/', 'atlas-url'],
    ['https://[::1]/', 'atlas-url'],
    ['https://localhost./', 'atlas-url'],
    ['https://x.local/', 'atlas-url'],
    ['ftp://a.example/', 'atlas-url'],
    ['//a.example/', 'atlas-url'],
    ['https://a.example/%E0%A4%A', 'atlas-url'],
    ['https://a.example/?Token=1', 'atlas-private-url'],
    ['https://a.example/?tokens=1', 'https://a.example/?tokens=1'],
    ['https://a.example/api', 'https://a.example/api'],
    ['/elements/x', site('/elements/x')],
    ['/kontor', site('/kontor')],
    ['/API/x', 'atlas-private-url'],
    ['/%61pi/x', 'atlas-private-url'],
    ['/konto-alt', 'atlas-private-url'],
    [site('/settings').replace('//', '//www.'), 'atlas-private-url'],
    ['', 'atlas-text'],
  ])('"%s" gives %s', (url, result) => {
    expect(outcome(() => validateAtlasUrl(url))).toBe(result);
  });
});

describe('atlas entries', () => {
  // The relative source is resolved against the site, as the normalized result below shows.
  const fact = { property: 'author', value: 'Ada', origin: 'source', confirmed: true, source: '/p/x' };

  // Several rows hold two faults, and the code tells which check comes first. With `tags` and an
  // empty id, the unknown field is reported. With the id "a/b" and the kind "x", it is the id.
  // With the language "Deutsch" and an empty title, it is the language.
  test.each<[string, object, unknown]>([
    ['a personal one, whatever else is wrong', { visibility: 'personal', tags: [] }, 'atlas-public-only'],
    ['a field of its own', { tags: [], id: '' }, 'atlas-entry-field'],
    ['an id with a slash', { id: 'a/b', kind: 'x' }, 'atlas-id'],
    ['a category without a place of its own', { category: 'law', language: '' }, 'atlas-category-kind'],
    ['a language by its name', { language: 'Deutsch', title: '' }, 'atlas-language'],
    ['a blank title', { title: ' ' }, 'atlas-text'],
    ['a carriage return', { body: '\r' }, 'atlas-text'],
    ['an unknown type before a bad picture', { contentType: 'pdf', image: '' }, 'atlas-content-type'],
    ['a day that doesn’t exist', { date: '2025-02-30' }, 'atlas-date'],
    ['a moment without a zone', { moment: '2025-01-02T10:00' }, 'atlas-moment'],
    ['a detail that entries don’t have', { details: { paid: true } }, 'atlas-details'],
    ['a negative amount', { details: { amount: -1 } }, 'functional-amount'],
    ['a fact that a person stated', { facts: [{ ...fact, origin: 'user' }] }, 'atlas-fact-provenance'],
    ['a fact without a source', { facts: [{ ...fact, source: undefined }] }, 'atlas-fact-provenance'],
  ])('refuses %s', (_, parts, code) => {
    expect(outcome(() => validateAtlasEntry({ ...entry, ...parts }))).toBe(code);
  });

  test('are normalized, with their fields in order', () => {
    // The moment and the facts are put in front on purpose, to show that the order of the input
    // doesn't matter.
    const given = { moment: '2025-01-02T10:00+01:00', facts: [fact], ...entry, title: ' Titel ', image: '/p/x.webp' };
    // 10:00 at +01:00 comes back as 09:00 UTC, the title loses its blanks, and both paths become
    // complete addresses.
    const result = validateAtlasEntry(given);
    expect(result).toStrictEqual({
      ...entry,
      image: site('/p/x.webp'),
      moment: '2025-01-02T09:00:00.000Z',
      facts: [{ ...fact, source: site('/p/x') }],
    });
    // toStrictEqual ignores the order of keys, so it is compared separately.
    expect(Object.keys(result)).toEqual([...Object.keys(entry), 'image', 'moment', 'facts']);
  });

  test('only posts of the site may use its media', () => {
    const post = '01234567-89ab-cdef-0123-456789abcdef';
    const url = site(`/p/${post}`);
    // Upper case shows that the id in a media address is matched without regard to case and
    // returned as written.
    const image = site(`/api/media/${post.toUpperCase()}`);
    const published = validateAtlasEntry({ ...entry, id: `post:${post}`, url, sourceURI: url, image });
    expect(published.image).toBe(image);
    expect(isSitePostEntry(published)).toBe(true);
    // The same addresses under an ordinary id: without "post:" and the matching UUID the picture
    // is judged like other addresses and is private.
    expect(outcome(() => validateAtlasEntry({ ...entry, url, sourceURI: url, image }))).toBe('atlas-private-url');
    // A longer path no longer matches the media pattern, even for a genuine post.
    expect(outcome(() => validateAtlasEntry({ ...published, image: `${image}/x` }))).toBe('atlas-private-url');
  });
});
