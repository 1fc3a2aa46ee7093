import { formatCurrency } from '../../base/numbers/money';
import { STANDARD_ORDER_LABELS } from '../../content/texts/standard-order-labels';
import type { ElementEntry } from '../../model/edit/element-index';
import { priceOf } from '../../model/element/price';
import { useLocale } from '../../shell/language/locale';
import { type FinanceTotal, financeTotals } from './finance-totals';
import type { ListFilter } from './list-filters';

interface FinanceTotalsProps {
  entries: readonly ElementEntry[];
  filter: ListFilter;
  /** Those that the filter leaves. */
  listed: readonly ElementEntry[];
}

/**
 * What is left, and from what: large for the most used currency, and one line for all others, as from a journey. The balance
 * is always that of everything; what of it is paid or not stands before it while only that is listed. In the line, it stands
 * alone when the balance says the same.
 */
export function FinanceTotals({ entries, filter, listed }: FinanceTotalsProps) {
  const [main, ...others] = financeTotals(entries.map(priceOf));
  if (!main) return null;
  const part = filter === 'paid' || filter === 'unpaid' ? filter : undefined;
  const parts = part ? financeTotals(listed.map(priceOf)) : [];
  const sums = (total: FinanceTotal) => {
    const { balance = 0 } = parts.find(({ currency }) => currency === total.currency) ?? {};
    const isAll = part && total !== main && balance === total.balance;
    return <Sums key={total.currency} total={total} part={part && [part, balance]} isAll={isAll} />;
  };
  return (
    <div className="totals">
      {sums(main)}
      {others.length > 0 && <div className="others">{others.map(sums)}</div>}
    </div>
  );
}

interface SumsProps {
  total: FinanceTotal;
  part?: readonly ['paid' | 'unpaid', number];
  /** The part is all there is. */
  isAll: boolean | undefined;
}

function Sums({ total, part, isAll }: SumsProps) {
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
  const whole = isAll ? undefined : balance;
  const rows = [...(part ? [part] : []), ['balance', whole], ['remaining', remaining], ...parts] as const;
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
