/*
 * Formats a byte count as megabytes from 1,000,000 on, and as kilobytes below that.
 */
import type { Locale } from '../languages';

const UNITS = [
  { unit: 'megabyte', bytes: 1e6, maximumFractionDigits: 1 },
  { unit: 'kilobyte', bytes: 1e3, maximumFractionDigits: 0 },
] as const;

/** "1,8 MB" or "84 kB", as people write sizes. */
export function fileSizeText(bytes: number, locale: Locale): string {
  const { bytes: size, ...format } = UNITS.find((row) => bytes >= row.bytes) ?? UNITS[1];
  // The minimum of 1 shows even an empty file as 1 kB.
  return new Intl.NumberFormat(locale, { style: 'unit', ...format }).format(Math.max(1, bytes / size));
}
