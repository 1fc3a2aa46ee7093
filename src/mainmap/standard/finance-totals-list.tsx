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
 * is always that of everything; what of it is paid or not stands before it while only that is listed.
 */
export function FinanceTotals({ entries, filter, listed }: FinanceTotalsProps) {
  const [main, ...others] = financeTotals(entries.map(priceOf));
  if (!main) return null;
  const part = filter === 'paid' || filter === 'unpaid' ? filter : undefined;
  const parts = part ? financeTotals(listed.map(priceOf)) : [];
  const sums = (total: FinanceTotal) => {
    const { balance = 0 } = parts.find(({ currency }) => currency === total.currency) ?? {};
    // The line has no room for the same sum twice.
    const hasBalance = !part || total === main || balance !== total.balance;
    return <Sums key={total.currency} part={part && [part, balance]} {...{ total, hasBalance }} />;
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
  hasBalance: boolean;
}

function Sums({ total, part, hasBalance }: SumsProps) {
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
  const rows = [
    ...(part ? [part] : []),
    ['balance', hasBalance ? balance : undefined],
    ['remaining', remaining],
    ...parts,
  ] as const;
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
