import { useState } from 'react';
import { readQuery } from '../../../base/search-text';
import { joinParts } from '../../../base/text';
import { EDITOR_LABELS } from '../../../content/texts/editor-labels';
import { EDITOR_CITATION_SOURCE } from '../../../content/vocabulary/element-provenance';
import { elementEntry } from '../../../model/edit/element-index';
import { writeStandard } from '../../../model/edit/write-standard';
import { searchWords } from '../../../model/element/text/search-words';
import { type ElementRef, elementKey, sameElementRef } from '../../../model/records/element-ref';
import { functionalRecordOf } from '../../../model/records/functional-workspace';
import type { SourceFact } from '../../../model/records/source-order';
import { listSourceOrders, type SourceOrderEntry } from '../../../model/sources/source-orders';
import { useLocale } from '../../../shell/language/locale';
import { SearchInput } from '../../../ui/fields/search-input';
import { Icon, IconButton } from '../../../ui/icons/icon';
import { Empty } from '../../../ui/pieces/empty';
import { LongList } from '../../../ui/pieces/long-list';
import { Row } from '../../../ui/pieces/row';
import { useEditor } from '../editor-context';
import { SOURCE_REVIEW_LABELS } from '../source-review-labels';

/** Chooses the facts that an element cites. */
export function SourcePicker({ element }: { element: ElementRef }) {
  const { root, send, change } = useEditor();
  const { p, locale } = useLocale();
  const [query, setQuery] = useState('');
  const relations = functionalRecordOf(root, element).element?.relations ?? [];
  const isFound = readQuery(query);
  const facts = listSourceOrders(root).filter(
    (entry): entry is SourceOrderEntry<SourceFact> =>
      entry.data.kind === 'fact' && isFound(searchWords(elementEntry(root, entry.ref)!, locale)),
  );
  const isCited = (fact: ElementRef) =>
    relations.some(({ type, target }) => type === 'source' && sameElementRef(target, fact));
  const cite = (target: ElementRef) =>
    change((draft) => {
      const before = draft.record(element).element?.relations ?? [];
      const citation = { type: 'source', target, origin: 'user', confirmed: true } as const;
      writeStandard(draft, element, { relations: [...before, { ...citation, source: EDITOR_CITATION_SOURCE }] });
    });

  return (
    <section className="ked-over" aria-label={p(EDITOR_LABELS.source)}>
      <header className="k-beside-clock">
        <IconButton name="return" label={p(EDITOR_LABELS.back)} onClick={() => send({ type: 'back' })} />
        <SearchInput className="k-input" label={p(EDITOR_LABELS.search)} autoFocus query={query} onQuery={setQuery} />
      </header>
      <div className="body">
        {facts.length === 0 && (
          <Empty motif="source">{p(query.trim() ? EDITOR_LABELS.noSources : EDITOR_LABELS.addSources)}</Empty>
        )}
        <LongList className="k-list" items={facts}>
          {({ ref, node, data: { issuer, sourceDate, review = 'unchecked' } }) => (
            <Row
              key={elementKey(ref)}
              title={node.text}
              note={joinParts(issuer, sourceDate, p(SOURCE_REVIEW_LABELS[review]))}
              start={isCited(ref) ? <Icon name="tick" /> : <Icon name="plus" />}
              aria-pressed={isCited(ref)}
              onClick={() => {
                if (!isCited(ref)) cite(ref);
              }}
            />
          )}
        </LongList>
      </div>
    </section>
  );
}
