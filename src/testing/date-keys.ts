/**
 * The keys that type a day, or a time before noon, into a field of the browser. Each language has another order, and the
 * field follows that of the computer. The day needn't exist.
 */
export function dateKeys(text: string): string {
  const [year = '', month = '', day = '', hour, minute] = text.split(/[-T:]/);
  const values: Readonly<Record<string, string | undefined>> = { year, month, day, hour, minute };
  const shown = new Intl.DateTimeFormat(undefined, {
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    ...(hour !== undefined && { hour: 'numeric', minute: 'numeric' }),
  });
  // The first of the two choices is the time before noon.
  const keyOf = ({ type }: Intl.DateTimeFormatPart) => (type === 'dayPeriod' ? '{ArrowUp}' : (values[type] ?? ''));
  return shown.formatToParts().map(keyOf).join('');
}
