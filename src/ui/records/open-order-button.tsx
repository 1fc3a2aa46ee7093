import type { LocalizedText } from '../../base/languages';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { standardOrderDefinition } from '../../content/categories/standard-orders';
import { WORDS } from '../../content/texts/words';
import { useLocale } from '../../shell/language/locale';
import { MotifIcon } from '../icons/motif-icon';

interface OpenOrderButtonProps {
  order: StandardOrderKey;
  onOrder(order: StandardOrderKey): void;
  /** What stands before the name of the list. */
  label?: LocalizedText;
}

/** Leads to the built-in list that does the work of a tool or holds what one looks for in a folder. */
export function OpenOrderButton({ order, onOrder, label = WORDS.open }: OpenOrderButtonProps) {
  const { p, locale } = useLocale();
  const { motif, title } = standardOrderDefinition(order, locale)!;
  return (
    <button type="button" className="k-button quiet" onClick={() => onOrder(order)}>
      <MotifIcon name={motif} />
      {p(label)} · {title}
    </button>
  );
}
