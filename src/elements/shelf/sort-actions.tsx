import type { IconName } from '../../content/drawings/icon-paths';
import { SHELF_LABELS } from '../../content/texts/shelf-labels';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';

export type SortAction = 'top' | 'up' | 'down';

export interface SortControl {
  isFirst: boolean;
  isLast: boolean;
  onMove(action: SortAction): void;
}

const ICONS: Readonly<Record<SortAction, IconName>> = { top: 'first', up: 'earlier', down: 'later' };

/** Moves a row up or down, or above all others. At an end the button stays, so that it keeps the focus. */
export function SortActions({ title, isFirst, isLast, onMove }: SortControl & { title: string }) {
  const { p } = useLocale();
  const button = (action: SortAction, isAtEnd: boolean) => (
    <IconButton
      name={ICONS[action]}
      label={`${p(SHELF_LABELS[action])} · ${title}`}
      aria-disabled={isAtEnd || undefined}
      data-personal-sort-action={action}
      onClick={() => !isAtEnd && onMove(action)}
    />
  );
  return (
    <fieldset className="sort" aria-label={`${p(SHELF_LABELS.sort)} · ${title}`}>
      {button('top', isFirst)}
      {button('up', isFirst)}
      {button('down', isLast)}
    </fieldset>
  );
}
