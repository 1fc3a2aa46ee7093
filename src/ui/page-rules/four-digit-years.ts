const LATEST: Readonly<Record<string, string>> = {
  date: '9999-12-31',
  'datetime-local': '9999-12-31T23:59',
  month: '9999-12',
};

/**
 * Lets people type a date and its time in one go. Without a latest date, browsers accept six digits for the year, and
 * the hour ends up there.
 */
export function expectFourDigitYears(): void {
  window.addEventListener('focusin', ({ target }) => {
    if (!(target instanceof HTMLInputElement) || target.max) return;
    const latest = LATEST[target.type];
    if (latest) target.max = latest;
  });
}
