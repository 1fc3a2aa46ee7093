import { expect, it } from 'vitest';
import { LOCALES } from './languages';
import { clockText, timeFormats } from './time-formats';

it.each(LOCALES)('the clock shows the time as the browser would write it in the language %s', (locale) => {
  for (const time of ['00:05', '09:34', '12:00', '21:59']) {
    const at = new Date(`2026-12-27T${time}`).getTime();
    expect(clockText(locale, at)).toBe(timeFormats(locale).clock.format(at));
  }
});

it('English dates are British, as the texts are', () => {
  const at = new Date('2027-01-06T08:15');
  expect([timeFormats('en').shortDayOfYear.format(at), clockText('en', at.getTime())]).toEqual(['6 Jan 2027', '08:15']);
});
