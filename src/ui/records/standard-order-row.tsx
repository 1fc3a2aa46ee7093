import type { CSSProperties } from 'react';
import type { StandardOrderDefinition } from '../../content/categories/standard-orders';
import { useLocale } from '../../shell/language/locale';
import { MotifIcon } from '../icons/motif-icon';
import { Row } from '../pieces/row';

interface StandardOrderRowProps {
  order: StandardOrderDefinition;
  onOpen(): void;
  /** On the button, in place of `Row`’s own. */
  className?: string;
}

/** A list row that leads to one of the built-in lists. */
export function StandardOrderRow({ order, onOpen, className = 'what' }: StandardOrderRowProps) {
  const { p } = useLocale();
  return (
    <Row
      className={className}
      title={p(order.title)}
      note={p(order.description)}
      start={
        <span className="k-art" data-tile-art="system" style={{ '--ground': order.color } as CSSProperties}>
          <MotifIcon name={order.motif} />
        </span>
      }
      onClick={onOpen}
    />
  );
}
