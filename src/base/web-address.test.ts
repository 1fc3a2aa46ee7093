import { describe, expect, test } from 'vitest';
import {
  ADDRESS_RULES,
  type AddressKind,
  canonicalizeUrl,
  decodedPath,
  hasSecretParameter,
  isAccountPath,
  isOnSite,
  readAddress,
  readLink,
  readSitePath,
  sanitizePublicUrl,
} from './web-address';

/** The kinds of addresses that each text passes as. */
const CASES: readonly [text: string, kinds: readonly AddressKind[]][] = [
  ['https://example.org/a', ['link', 'media', 'source', 'secure', 'section', 'outside', 'feed', 'public', 'published']],
  ['HTTP://Example.org', ['link', 'source', 'public', 'published']],
  [
    'https://example.org:443/',
    ['link', 'media', 'source', 'secure', 'section', 'outside', 'feed', 'public', 'published'],
  ],
  ['https://example.org:80/', ['link', 'media', 'source', 'secure', 'section', 'outside', 'public']],
  ['https://example.org:8080/', ['link', 'media', 'source', 'secure', 'section', 'outside']],
  ['https://anna@example.org/', ['link', 'media']],
  ['https://printer/', ['link', 'media', 'source', 'secure', 'section', 'published']],
  ['https://localhost./', ['link', 'media', 'source', 'secure', 'section']],
  ['https://nas.local./', ['link', 'media', 'source', 'secure', 'section', 'feed']],
  ['https://mail.internal/', ['link', 'media', 'source', 'secure', 'section', 'outside', 'feed', 'published']],
  ['https://10.1/', ['link', 'media', 'source', 'secure', 'section', 'outside']],
  ['https://0x7f000001/', ['link', 'media', 'source', 'secure', 'section', 'outside']],
  ['https://[::1]/', ['link', 'media', 'source', 'secure', 'section']],
  ['https://example.org/a b', ['link', 'media', 'source', 'secure', 'section', 'outside', 'feed', 'public']],
  [`https://example.org/${'ä'.repeat(500)}`, ['link', 'media', 'source', 'secure', 'outside', 'public']],
  ['ftp://example.org/', []],
  ['mailto:anna@example.org', []],
  ['javascript:alert(1)', []],
  ['/impressum', []],
  ['', []],
];

test.each(CASES)('%s', (text, kinds) => {
  expect(Object.keys(ADDRESS_RULES).filter((kind) => readAddress(text, kind as AddressKind))).toEqual(kinds);
});

test('relative addresses need a base', () => {
  expect(sanitizePublicUrl(' ../b.jpg ', 'https://Example.org/a/c')).toBe('https://example.org/b.jpg');
  expect(sanitizePublicUrl('//nas.local/b.jpg', 'https://example.org/')).toBe('');
});

test.each([
  ['https://www.Example.org/a/?utm_source=x&b=2&UTM_Medium=y&a=1&fbclid=z#top', 'https://example.org/a?a=1&b=2#top'],
  ['https://example.org/?gclid=1&gclid=2', 'https://example.org/'],
  ['https://example.org/a//?utm_=1', 'https://example.org/a/?utm_=1'],
  ['mailto:anna@example.org', ''],
  ['a/b', ''],
])('%s is the same page as %s', (address, canonical) => {
  expect(canonicalizeUrl(address)).toBe(canonical);
});

describe('private addresses', () => {
  const site = 'https://korvo.example';

  test.each([
    ['https://korvo.example/API/x', true],
    ['https://www.korvo.example./%6Bonto-alt', true],
    ['https://korvo.example/kontor', false],
    ['https://other.example/api/x', false],
  ])('%s belongs to an account: %s', (address, expected) => {
    const url = new URL(address);
    expect(isOnSite(url, site) && isAccountPath(decodedPath(url)!)).toBe(expected);
  });

  test('sensitive parameters are recognised by their whole name', () => {
    expect(hasSecretParameter(new URL('https://a.example/?x=1&Token=1'))).toBe(true);
    expect(hasSecretParameter(new URL('https://a.example/?tokens=1'))).toBe(false);
    expect(decodedPath(new URL('https://a.example/100%'))).toBeUndefined();
  });
});

test('a path of the site is refused if it leads elsewhere', () => {
  const site = 'https://korvo.example';
  const read = (path: string) => readSitePath(path, site)?.href;
  expect(read('/konto?back=/a/../b#top')).toBe(`${site}/konto?back=/a/../b#top`);
  expect(read('/works/Grüße 1.pdf')).toBe(`${site}/works/Gr%C3%BC%C3%9Fe%201.pdf`);
  for (const path of ['//x.org', '/\\x.org', '/\t/x.org', '/api/..', '/api/%2E./me', '/api/.\n./me', '/api/.', 'api']) {
    expect(read(path), path).toBeUndefined();
  }
  expect(readLink('/konto', site)?.href).toBe(`${site}/konto`);
  expect(readLink('http://x.org', site)?.href).toBe('http://x.org/');
  expect(readLink('http://x.org', site, 'secure')).toBeUndefined();
  expect(readLink('javascript:alert(1)', site)).toBeUndefined();
});
