import { formatCurrency } from '../../base/numbers/money';
import { STANDARD_ORDER_LABELS } from '../../content/texts/standard-order-labels';
import type { FinanceFacet } from '../../model/records/standard-record';
import { useLocale } from '../../shell/language/locale';
import { financeTotals } from './finance-totals';

/** What came in, went out and is left, for each currency. */
export function FinanceTotals({ facets }: { facets: readonly (FinanceFacet | undefined)[] }) {
  const { p, locale } = useLocale();
  return financeTotals(facets).map(({ currency, balance, remaining, income, expense }) => {
    const rows = [
      ['balance', balance],
      ['remaining', remaining],
      ['allIncome', income],
      ['allExpenses', expense],
    ] as const;
    return (
      <dl key={currency} className="totals" aria-label={currency}>
        {rows.map(
          ([name, amount]) =>
            amount !== undefined && (
              <div key={name} data-total={name}>
                <dt>{p(STANDARD_ORDER_LABELS[name])}</dt>
                <dd>
                  <bdi>{formatCurrency(amount, currency, locale)}</bdi>
                </dd>
              </div>
            ),
        )}
      </dl>
    );
  });
}
