import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { standardOrderDefinition } from '../../content/categories/standard-orders';
import { WORDS } from '../../content/texts/words';
import { useLocale } from '../../shell/language/locale';
import { MotifIcon } from '../icons/motif-icon';

interface OpenOrderButtonProps {
  order: StandardOrderKey;
  onOrder(order: StandardOrderKey): void;
}

/** Leads from one of the maker's tools to the built-in list that does its work. */
export function OpenOrderButton({ order, onOrder }: OpenOrderButtonProps) {
  const { p, locale } = useLocale();
  const { motif, title } = standardOrderDefinition(order, locale)!;
  return (
    <button type="button" className="k-button quiet" onClick={() => onOrder(order)}>
      <MotifIcon name={motif} />
      {p(WORDS.open)} · {title}
    </button>
  );
}
