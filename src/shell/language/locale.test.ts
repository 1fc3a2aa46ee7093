import { afterEach, expect, test, vi } from 'vitest';
import { detectInitialLocale, LANGUAGE_KEY } from './initial-locale';
import { localizeLink } from './locale';

afterEach(() => vi.unstubAllGlobals());

test.each([
  ['/konto', 'fr', '/konto?lang=fr'],
  ['/konto?x=1#top', 'es', '/konto?x=1&lang=es#top'],
  ['/konto?lang=de', 'en', '/konto?lang=de&lang=en'],
  ['/a#', 'de', '/a?lang=de'],
  ['/works/a.pdf', 'en', '/works/a.pdf'],
  ['//host/a', 'en', '//host/a'],
  ['https://example.org/', 'en', 'https://example.org/'],
  ['bib', 'en', 'bib'],
] as const)('%s in %s is %s', (path, locale, link) => {
  expect(localizeLink(path, locale)).toBe(link);
});

test('the first language comes from the address, else the stored choice, else the browser', () => {
  const detect = (search: string, language: string) =>
    detectInitialLocale({ location: { search }, navigator: { language } } as Window);

  vi.stubGlobal('localStorage', { getItem: (key: string) => (key === LANGUAGE_KEY ? 'en' : null) });
  expect(detect('?lang=ar', 'tr')).toBe('ar');
  expect(detect('?lang=xx', 'tr')).toBe('de');
  expect(detect('?lang=', 'tr')).toBe('en');

  vi.stubGlobal('localStorage', undefined);
  expect(detect('', 'tr-TR')).toBe('tr');
  expect(detect('', 'ja')).toBe('de');
});
