import { expect, test } from 'vitest';
import type { Locale } from '../base/languages';
import { sanitizeReturnPath, signInLink } from './return-path';

const CONNECTION = '0f8fad5b-d9cb-469f-a165-70867728950e';

test.each<[path: string, kept: string | undefined, locale?: Locale]>([
  ['/lines/a?from=elsewhere&block=b&x=1', '/lines/a?block=b'],
  ['/lines/a?from=own-element&contact=1&block=b', '/lines/a?block=b&contact=1&from=own-element'],
  ['/plexa/app?map=home&lang=tr', '/plexa/app?map=home&lang=tr'],
  ['/plexa/app?map=home&lang=tr', '/plexa/app?map=home&lang=de', 'de'],
  ['/plexa/app?map=atlas&lang=xx', '/plexa/app?map=atlas'],
  ['/plexa/app?map=nowhere', '/plexa/app'],
  ['/plexa/app?map=personal:a/b', '/plexa/app'],
  [`/plexa/app?connection=${CONNECTION}&map=line-messenger`, `/plexa/app?map=line-messenger&connection=${CONNECTION}`],
  [`/plexa/app?connection=${CONNECTION}&map=atlas`, '/plexa/app?map=atlas'],
  ['/messenger?return_to=%2Flines%2Fa%3Fx%3D1', '/messenger?return_to=%2Flines%2Fa'],
  ['/messenger?return_to=%2Fmessenger&peer=ada', '/messenger?peer=ada'],
  ['/lines/a/../b', undefined],
  ['/lines/%2e%2e', undefined],
  ['//evil.example/lines/a', undefined],
  ['/\\evil.example', undefined],
  ['https://evil.example/plexa/app', undefined],
  ['/plexa/app#x', undefined],
  ['/konto', undefined],
  [`/lines/a?block=${'b'.repeat(2040)}`, undefined],
])('%s leads back to %s', (path, kept, locale) => {
  expect(sanitizeReturnPath(path, locale)).toBe(kept);
});

test('the login link contains the way back, in the same language', () => {
  expect(signInLink('/lines/a', 'fr')).toBe('/mein-element?return_to=%2Flines%2Fa%3Flang%3Dfr&lang=fr');
  expect(signInLink('/plexa/app?map=home', undefined, 'back')).toBe(
    '/mein-element?back_to=%2Fplexa%2Fapp%3Fmap%3Dhome',
  );
  expect(signInLink('/elsewhere')).toBe('/mein-element');
});
