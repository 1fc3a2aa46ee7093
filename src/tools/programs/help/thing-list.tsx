import { useState } from 'react';
import { textForLocale } from '../../../base/languages';
import { fillText, readQuery, searchForm } from '../../../base/text';
import { ELEMENT_KIND_LABELS } from '../../../content/texts/element-kind-labels';
import { KIND_LABELS } from '../../../content/texts/kind-labels';
import { SEARCH_PANEL_TEXTS } from '../../../content/texts/search-panel-texts';
import { WORDS } from '../../../content/texts/words';
import type { BoardDocument } from '../../../model/board/types';
import { type NamedThing, namedThings } from '../../../model/script/named-things';
import { useLocale } from '../../../shell/language/locale';
import { keepClearOfNotices } from '../../../ui/notice-place';
import { LongList } from '../../../ui/pieces/long-list';
import { Row } from '../../../ui/pieces/row';
import { HELP_TEXTS, PROGRAM_TEXTS } from '../texts';
import { SearchInput } from './search-input';

interface ThingListProps {
  root: BoardDocument;
  /** The open program, which can't import itself. */
  programId: string;
  /** The only type that fits; undefined for all. */
  type: NamedThing['type'] | undefined;
  onChoose(type: NamedThing['type'], ids: readonly string[]): void;
}

/** The elements, orders and programs of the project by name. Programs refer to them by id, which no screen shows. */
export function ThingList({ root, programId, type, onChoose }: ThingListProps) {
  const { p, locale } = useLocale();
  const [query, setQuery] = useState('');
  const nameOf = ({ name }: NamedThing) => name.trim() || p(WORDS.untitled);
  const kindOf = (thing: NamedThing) => {
    if (thing.type !== 'element') return p(PROGRAM_TEXTS[thing.type]);
    return textForLocale(thing.kind === 'text' ? KIND_LABELS.note : ELEMENT_KIND_LABELS[thing.kind], locale);
  };
  const isFound = readQuery(query);
  const hits = namedThings(root).filter(
    (thing) =>
      (!type || thing.type === type) &&
      thing.id !== programId &&
      isFound(searchForm(`${nameOf(thing)} ${kindOf(thing)}`)),
  );
  const forAll = type === 'element' && query.trim() !== '' && hits.length > 1;
  return (
    <>
      <SearchInput query={query} onQuery={setQuery} />
      {hits.length === 0 && <p role="status">{p(SEARCH_PANEL_TEXTS.noResults)}</p>}
      <div className="scroll">
        <LongList className="k-list full" items={hits}>
          {(thing) => (
            <Row
              key={`${thing.type} ${thing.id}`}
              title={nameOf(thing)}
              note={
                <>
                  {kindOf(thing)}
                  {thing.type === 'element' && thing.order && (
                    <>
                      {' · '}
                      <bdi>{thing.order}</bdi>
                    </>
                  )}
                </>
              }
              onClick={() => onChoose(thing.type, [thing.id])}
            />
          )}
        </LongList>
      </div>
      {forAll && (
        <div ref={keepClearOfNotices} className="foot">
          <button
            type="button"
            className="k-button main"
            onClick={() =>
              onChoose(
                type,
                hits.map(({ id }) => id),
              )
            }
          >
            {fillText(p(HELP_TEXTS.insertAll), { count: hits.length })}
          </button>
        </div>
      )}
    </>
  );
}
