/*
 * Checks when two actions on a web site count as the same, and which address opening or searching
 * leads to.
 */
import { expect, test } from 'vitest';
import { buildSiteActionUrl, normalizeSiteActions, type SiteAction } from './site-actions';

const search: SiteAction = { kind: 'search', label: 'Suche', url: 'https://a.example/s?b=1&a=2&q=alt', queryName: 'q' };

test('actions that do the same show once, and unsafe ones not at all', () => {
  const open: SiteAction = { kind: 'open', label: 'A', url: 'https://a.example/#oben' };
  // The second action differs from the first only in label, order and old term, and the third
  // moves b into its parameters, so all three share a key. The last four drop out for http, a
  // port, a user name and a relative address.
  const actions: SiteAction[] = [
    search,
    { ...search, label: 'noch einmal', url: 'https://a.example/s?a=2&q=neu&b=1' },
    { ...search, url: 'https://a.example/s?a=2', parameters: { b: '1' } },
    open,
    { ...open, url: 'https://a.example/#unten' },
    { ...open, url: 'http://a.example/x' },
    { ...open, url: 'https://a.example:8443/' },
    { ...open, url: 'https://du@a.example/' },
    { ...open, url: '/x' },
  ];
  expect(normalizeSiteActions(actions)).toEqual([search, open]);
});

test('a search puts its term into the address', () => {
  const action = { ...search, parameters: { b: '3' } };
  // Values are replaced where they stand, so b stays first and q last.
  expect(buildSiteActionUrl(action, ' Grüner Tee ')).toBe('https://a.example/s?b=3&a=2&q=Gr%C3%BCner+Tee');
  const long = new URL(buildSiteActionUrl(action, 'x'.repeat(600)));
  expect(long.searchParams.get('q')).toHaveLength(500);
  expect(() => buildSiteActionUrl(search, '  ')).toThrow('site-query');
  expect(() => buildSiteActionUrl({ ...search, url: 'http://a.example' }, 'x')).toThrow('site-action');
});

test('opening keeps the whole address', () => {
  // Further parameters belong to searches, so y is not added.
  const action: SiteAction = { kind: 'open', label: '', url: 'https://a.example/?x=1#teil', parameters: { y: '2' } };
  expect(buildSiteActionUrl(action)).toBe('https://a.example/?x=1#teil');
});
