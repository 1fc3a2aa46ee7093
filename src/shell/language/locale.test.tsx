import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { show } from '../../testing/show';
import { LocaleProvider, useLocale } from './locale';

function Probe() {
  const { setLocale, t } = useLocale();
  return (
    <>
      <button type="button" onClick={() => setLocale('ar')}>
        {t('back')}
      </button>
      <button type="button" onClick={() => setLocale('tr')}>
        tr
      </button>
    </>
  );
}

test('changing the language updates the page’s direction and its address without a new entry', async () => {
  const address = location.href;
  history.replaceState({ kept: true }, '', '?board=b1&lang=fr#top');
  const entries = history.length;
  const { place } = show(
    <LocaleProvider initial="fr">
      <Probe />
    </LocaleProvider>,
  );
  const page = document.documentElement;
  const [toArabic, toTurkish] = place.querySelectorAll('button');
  expect([page.lang, page.dir, toArabic!.textContent]).toEqual(['fr', 'ltr', 'Retour']);

  await userEvent.click(toArabic!);
  expect([page.lang, page.dir, toArabic!.textContent]).toEqual(['ar', 'rtl', 'رجوع']);
  await userEvent.click(toTurkish!);
  expect([page.lang, page.dir]).toEqual(['tr', 'ltr']);

  expect(location.search + location.hash).toBe('?board=b1&lang=tr#top');
  expect([history.length, history.state]).toEqual([entries, { kept: true }]);
  expect(document.cookie).toContain('korvo_lang=tr');
  history.replaceState(null, '', address);
});

test('a screen without a provider is German', () => {
  const { place } = show(<Probe />);
  place.querySelector('button')!.click();
  expect(place.textContent).toContain('Zurück');
});
