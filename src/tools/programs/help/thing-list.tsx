/*
 * Lets the person pick things of the project to be written into a program. It joins what the
 * source creates with what the project already has, narrows that by type and query, and reports
 * the choice as a type with ids. Name and description are built by the same helpers for the rows
 * and for the search, so whatever they show can also be searched for.
 */
import { useState } from 'react';
import { textForLocale } from '../../../base/languages';
import { dayText } from '../../../base/moment-format';
import { readQuery, searchForm } from '../../../base/search-text';
import { fillText } from '../../../base/text';
import { ELEMENT_KIND_LABELS } from '../../../content/texts/kinds/element-kind-labels';
import { KIND_LABELS } from '../../../content/texts/kinds/kind-labels';
import { SEARCH_PANEL_TEXTS } from '../../../content/texts/search-panel-texts';
import { WORDS } from '../../../content/texts/words';
import type { BoardDocument } from '../../../model/board/types';
import { type MadeThing, type NamedThing, namedThings, thingsMadeBy } from '../../../model/script/named-things';
import { useLocale } from '../../../shell/language/locale';
import { SearchInput } from '../../../ui/fields/search-input';
import { keepClearOfNotices } from '../../../ui/notices/notice-place';
import { LongList } from '../../../ui/pieces/long-list';
import { Row } from '../../../ui/pieces/row';
import { HELP_TEXTS, PROGRAM_TEXTS } from '../texts';
import { valueText } from '../value-text';

/**
 * The two are told apart below by "in" checks on kind and isNew, so a property of either name on
 * another type would change what its rows show.
 */
type Thing = NamedThing | MadeThing;

interface ThingListProps {
  root: BoardDocument;
  /** The open program, which can't import itself. */
  programId: string;
  /** The text of that program. */
  source: string;
  /** The only type that fits; undefined for all. */
  type: NamedThing['type'] | undefined;
  /**
   * A row passes one id, the button below the list passes those of all hits. The type goes along
   * because the list may be showing several.
   */
  onChoose(type: NamedThing['type'], ids: readonly string[]): void;
}

/**
 * The elements, orders and programs by name, first those that the program itself creates. Programs refer to them by id,
 * which no screen shows.
 */
export function ThingList({ root, programId, source, type, onChoose }: ThingListProps) {
  const { p, locale } = useLocale();
  const [query, setQuery] = useState('');
  const nameOf = ({ name }: Thing) => name.trim() || p(WORDS.untitled);
  const about = (thing: Thing): string => {
    // Things without a kind are described by their type alone.
    if (!('kind' in thing)) return p(PROGRAM_TEXTS[thing.type]);
    const kind = textForLocale(thing.kind === 'text' ? KIND_LABELS.note : ELEMENT_KIND_LABELS[thing.kind], locale);
    const date = thing.date && dayText(thing.date, locale);
    // A bill, its payment and the day on which it is due have the same name.
    if (thing.kind !== 'task') return date ? `${kind} · ${date}` : kind;
    // Tasks also show their status, and say so when they have no date, where other kinds just
    // leave it out.
    return [kind, valueText('status', thing.status, locale), date || p(HELP_TEXTS.undated)].join(' · ');
  };
  const isFound = readQuery(query);
  const known = namedThings(root);
  // Type and id must both match, as they do in the row keys.
  const isKnown = (made: MadeThing) => known.some(({ type, id }) => type === made.type && id === made.id);
  // Once the project holds what the program creates, the same thing comes from both sources.
  // Without this filter it would be listed twice, with the same key.
  const made = thingsMadeBy(source).filter((thing) => !isKnown(thing));
  const hits = [...made, ...known].filter(
    (thing) =>
      (!type || thing.type === type) &&
      thing.id !== programId &&
      isFound(searchForm(`${nameOf(thing)} ${about(thing)}`)),
  );
  // Offered only for an element gap, after a search, and with more than one hit, so that one tap
  // can't insert every element of an unfiltered list. Three hits write three copies of the gap's
  // lines.
  const forAll = type === 'element' && query.trim() !== '' && hits.length > 1;
  return (
    <>
      <SearchInput className="k-input" label={p(WORDS.search)} query={query} onQuery={setQuery} />
      {hits.length === 0 && <p role="status">{p(SEARCH_PANEL_TEXTS.noResults)}</p>}
      <div className="scroll">
        <LongList className="k-list full" items={hits}>
          {(thing) => (
            <Row
              key={`${thing.type} ${thing.id}`}
              title={nameOf(thing)}
              note={
                <>
                  {about(thing)}
                  {'isNew' in thing && ` · ${p(PROGRAM_TEXTS.added)}`}
                  {'kind' in thing && thing.order && (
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
