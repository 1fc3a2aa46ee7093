/*
 * Shows the statement reference as folded groups, or as one flat list of matches while something
 * is searched for. A tapped row hands its entry to onChoose, and the caller does the inserting.
 */
import { useMemo, useState } from 'react';
import { readQuery, searchForm } from '../../../base/search-text';
import { SEARCH_PANEL_TEXTS } from '../../../content/texts/search-panel-texts';
import { WORDS } from '../../../content/texts/words';
import { useLocale } from '../../../shell/language/locale';
import { SearchInput } from '../../../ui/fields/search-input';
import { Fold } from '../../../ui/pieces/fold';
import { Row } from '../../../ui/pieces/row';
import { programReference, type ReferenceEntry } from './reference';

/** The statements of programs, each with its meaning and an example. */
export function ReferenceList({ onChoose }: { onChoose(entry: ReferenceEntry): void }) {
  const { p, locale } = useLocale();
  const [query, setQuery] = useState('');
  // Building the reference depends on the language alone, so typing in the search field doesn't
  // repeat it.
  const groups = useMemo(() => programReference(locale), [locale]);
  const isFound = readQuery(query);
  // Undefined means that there is no search, which keeps the folds; an empty array means a search
  // without matches, which shows the message. A query of spaces counts as no search.
  const hits = query.trim()
    ? groups.flatMap(({ entries }) =>
        entries.filter(({ meaning, example }) => isFound(searchForm(`${meaning} ${example}`))),
      )
    : undefined;

  // The meaning serves as the key, so it has to differ between entries, even across groups, since
  // hits mixes them.
  const list = (entries: readonly ReferenceEntry[]) => (
    <ul className="k-list full">
      {entries.map((entry) => (
        <Row
          key={entry.meaning}
          title={entry.meaning}
          note={<code dir="ltr">{entry.example}</code>}
          onClick={() => onChoose(entry)}
        />
      ))}
    </ul>
  );
  return (
    <>
      <SearchInput className="k-input" label={p(WORDS.search)} query={query} onQuery={setQuery} />
      <div className="scroll">
        {hits?.length === 0 && <p role="status">{p(SEARCH_PANEL_TEXTS.noResults)}</p>}
        {hits
          ? list(hits)
          : groups.map(({ title, entries }, index) => (
              <Fold key={title} title={title} note={String(entries.length)} startsOpen={index === 0}>
                {list(entries)}
              </Fold>
            ))}
      </div>
    </>
  );
}
