import type { Locale } from '../../base/languages';

/** Shows up to five decimals; very small and very large numbers in scientific notation. Negative zero is 0. */
export function numberFormat(locale: Locale, significantDigits = 7): (value: number) => string {
  const plain = new Intl.NumberFormat(locale, { maximumFractionDigits: 5 });
  const scientific = new Intl.NumberFormat(locale, {
    notation: 'scientific',
    maximumSignificantDigits: significantDigits,
  });
  return (value) => {
    const size = Math.abs(value);
    const isPlain = size === 0 || (size >= 1e-5 && size < 1e9);
    return (isPlain ? plain : scientific).format(value || 0);
  };
}
