import { SHELF_LABELS } from '../../content/texts/shelf-labels';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';

export interface SortControl {
  isFirst: boolean;
  isLast: boolean;
  onMove(offset: 1 | -1): void;
}

/** Moves a row up or down. At an end the button stays, so that it keeps the focus. */
export function SortActions({ title, isFirst, isLast, onMove }: SortControl & { title: string }) {
  const { p } = useLocale();
  const action = (offset: 1 | -1, isAtEnd: boolean) => (
    <IconButton
      name={offset < 0 ? 'earlier' : 'later'}
      label={`${p(offset < 0 ? SHELF_LABELS.up : SHELF_LABELS.down)} · ${title}`}
      aria-disabled={isAtEnd || undefined}
      data-personal-sort-action={offset}
      onClick={() => !isAtEnd && onMove(offset)}
    />
  );
  return (
    <fieldset className="sort" aria-label={`${p(SHELF_LABELS.sort)} · ${title}`}>
      {action(-1, isFirst)}
      {action(1, isLast)}
    </fieldset>
  );
}
