import type { Locale } from '../../base/languages';
import { numberFormat } from '../../base/numbers/number-format';

/** Shows up to five decimals; very small and very large numbers in scientific notation. */
export function resultFormat(locale: Locale, significantDigits = 7): (value: number) => string {
  const plain = numberFormat(locale, { maximumFractionDigits: 5 });
  const scientific = numberFormat(locale, { notation: 'scientific', maximumSignificantDigits: significantDigits });
  return (value) => {
    const size = Math.abs(value);
    const isPlain = size === 0 || (size >= 1e-5 && size < 1e9);
    return (isPlain ? plain : scientific)(value);
  };
}
