import { formatCurrency } from '../../base/numbers/money';
import { STANDARD_ORDER_LABELS } from '../../content/texts/standard-order-labels';
import type { FinanceFacet } from '../../model/records/standard-record';
import { useLocale } from '../../shell/language/locale';
import { type FinanceTotal, financeTotals } from './finance-totals';

/** What is left, and from what: large for the most used currency, and one line for all others, as from a journey. */
export function FinanceTotals({ facets }: { facets: readonly (FinanceFacet | undefined)[] }) {
  const [main, ...others] = financeTotals(facets);
  if (!main) return null;
  return (
    <div className="totals">
      <Sums total={main} />
      {others.length > 0 && (
        <div className="others">
          {others.map((total) => (
            <Sums key={total.currency} total={total} />
          ))}
        </div>
      )}
    </div>
  );
}

function Sums({ total }: { total: FinanceTotal }) {
  const { p, locale } = useLocale();
  const { currency, balance, remaining, income, expense } = total;
  // With only one of them, the balance says the same.
  const parts =
    income && expense
      ? ([
          ['allIncome', income],
          ['allExpenses', expense],
        ] as const)
      : [];
  const rows = [['balance', balance], ['remaining', remaining], ...parts] as const;
  return (
    <dl aria-label={currency}>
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
}
