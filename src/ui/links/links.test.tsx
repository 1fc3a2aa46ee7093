import { expect, test } from 'vitest';
import { LocaleProvider } from '../../shell/language/locale';
import { show } from '../../testing/show';
import { SafeLink } from './safe-link';
import { SignInLink } from './sign-in-link';

test('a link leads to the web or to our site, and never runs code', () => {
  const { place } = show(
    <>
      <SafeLink href="https://korvo.example/bib">1</SafeLink>
      <SafeLink href="http://example.org/">2</SafeLink>
      <SafeLink href="http://example.org/" secure>
        3
      </SafeLink>
      <SafeLink href={['javascript', 'alert(1)'].join(':')}>4</SafeLink>
    </>,
  );
  const links = Array.from(place.querySelectorAll('a'), (link) => link.href);
  expect(links).toEqual([`${location.origin}/bib`, 'http://example.org/']);
  expect(place.textContent).toBe('1234');
});

test('the login link leads back to the account in the same language', () => {
  const { place } = show(
    <LocaleProvider initial="es">
      <SignInLink />
    </LocaleProvider>,
  );
  const link = place.querySelector('a')!;
  expect(link.href).toBe(`${location.origin}/signin-with-chatgpt?return_to=%2Fkonto%3Flang%3Des`);
  expect(link.textContent).toBe('Iniciar sesión');
});
