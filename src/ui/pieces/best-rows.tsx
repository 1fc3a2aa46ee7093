import { type ReactElement, useState } from 'react';
import { localizedText } from '../../base/languages';
import { fillText } from '../../base/text';
import { useLocale } from '../../shell/language/locale';
import { pageHistory } from '../overlay/history';
import { Chip } from './chip';
import { LongList } from './long-list';

/** Shows the remaining results of a group. */
const ALL_LABEL = localizedText(
  'Alle {count}',
  'All {count}',
  'Les {count}',
  'الكل ({count})',
  'Tümü ({count})',
  'Los {count}',
);

/** The unfolded groups of a page, which its history entry remembers: one comes back to the same rows. */
const UNFOLDED = 'korvoUnfolded';

function unfoldedGroups(): readonly unknown[] {
  const { [UNFOLDED]: groups } = pageHistory.current().state;
  return Array.isArray(groups) ? groups : [];
}

interface BestRowsProps<Item> {
  title: string;
  items: readonly Item[];
  /** The number of rows shown at first. A single further one is shown too, since its button would need as much room. */
  best: number;
  children(item: Item): ReactElement;
}

/** A group of search results: the best ones, and a button that shows the others in place. */
export function BestRows<Item>({ title, items, best, children }: BestRowsProps<Item>) {
  const { p } = useLocale();
  const [isWhole, setIsWhole] = useState(() => unfoldedGroups().includes(title));
  const fold = () => {
    const others = unfoldedGroups().filter((group) => group !== title);
    pageHistory.replace({ ...pageHistory.current().state, [UNFOLDED]: isWhole ? others : [...others, title] });
    setIsWhole(!isWhole);
  };
  if (items.length === 0) return null;
  const hasMore = items.length > best + 1;
  return (
    <section aria-label={title}>
      <header className="k-group">
        <h2>{title}</h2>
        {hasMore && (
          <Chip aria-expanded={isWhole} onClick={fold}>
            {fillText(p(ALL_LABEL), { count: items.length })}
          </Chip>
        )}
      </header>
      <LongList className="k-list full" items={isWhole || !hasMore ? items : items.slice(0, best)}>
        {children}
      </LongList>
    </section>
  );
}
