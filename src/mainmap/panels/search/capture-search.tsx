import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { blockMotif } from '../../../content/looks/motif-names';
import { KIND_LABELS } from '../../../content/texts/kinds/kind-labels';
import type { BoardDocument } from '../../../model/board/types';
import { shownName } from '../../../model/edit/naming';
import type { LexicalSnapshot } from '../../../model/graph/word-model';
import { useLocale } from '../../../shell/language/locale';
import { ConceptArt } from '../../../ui/cards/concept-art';
import { Icon } from '../../../ui/icons/icon';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { WordGlyph } from '../../../ui/icons/word-glyph';
import { Loading } from '../../../ui/pieces/loading';
import { Trouble } from '../../../ui/pieces/trouble';
import { type CapturedFile, captureOffers, namesakeOf } from './capture-offers';
import { ThoughtForm } from './thought-form';
import { useDictionary } from './use-dictionary';
import './search.css';

interface CaptureSearchProps {
  takesFocus?: boolean;
  root: BoardDocument;
  /** Its elements are found, and can have thoughts. */
  board: BoardDocument;
  query: string;
  onQuery(text: string): void;
  onFunction(blockId: string): void;
  onCatalog(conceptId: string): void;
  onWord(word: LexicalSnapshot): void;
  /** Keeps the typed text itself as an element. */
  onOwn(text: string): void;
  onNote(anchorId: string | undefined, text: string): boolean;
  onFiles(kind: CapturedFile): void;
  onLink(address: string): void;
  onFocus(nodeId: string): void;
}

/** Turns a typed text into something new: a function, a concept, a word, a thought, a file, a link or itself. */
export function CaptureSearch(props: CaptureSearchProps) {
  const [isThought, setIsThought] = useState(false);
  if (isThought)
    return <ThoughtForm {...props} onBack={() => setIsThought(false)} onReopen={() => setIsThought(true)} />;
  return <WordSearch {...props} onThought={() => setIsThought(true)} />;
}

function WordSearch(props: CaptureSearchProps & { onThought(): void }) {
  const { root, board, query, onQuery, onThought, onFunction, onCatalog, onWord, onOwn, onFiles, onLink, onFocus } =
    props;
  const { takesFocus = false } = props;
  const field = useRef<HTMLInputElement>(null);
  useEffect(() => {
    if (takesFocus) field.current?.focus({ preventScroll: true });
  }, [takesFocus]);
  const { p, locale } = useLocale();
  const typed = query.trim();
  const offers = useMemo(() => captureOffers(root, board, typed, locale), [root, board, typed, locale]);
  const { forms, isLoading, isUnavailable, retry, pick } = useDictionary(typed, onWord);

  const submit = () => {
    if (!typed || isLoading) return;
    const { block, concept } = namesakeOf(offers, typed);
    const [form] = forms;
    if (offers.link) onLink(offers.link);
    else if (block) onFunction(block.id);
    else if (concept) onCatalog(concept.id);
    else if (form) pick(form);
    else onOwn(typed);
  };
  return (
    <div className="vx-capture" data-vx-control>
      <header>
        <b>Dictra</b> <small>{p(KIND_LABELS.original)}</small>
      </header>
      <search>
        <form
          className="vx-search-field"
          onSubmit={(event) => {
            event.preventDefault();
            submit();
          }}
        >
          <Icon name="search" />
          <input
            ref={field}
            type="search"
            autoComplete="off"
            autoCorrect="off"
            spellCheck={false}
            maxLength={1000}
            dir={query ? 'auto' : undefined}
            aria-label={p(KIND_LABELS.search)}
            placeholder={p(KIND_LABELS.search)}
            value={query}
            data-autofocus
            onChange={(event) => onQuery(event.target.value)}
          />
          <button type="submit" className="k-tool" aria-label={p(KIND_LABELS.own)} disabled={!typed || isLoading}>
            <Icon name="plus" />
          </button>
        </form>
      </search>
      {isLoading && <Loading />}
      {isUnavailable && (
        <Trouble title={p(KIND_LABELS.unavailable)} action={{ label: p(KIND_LABELS.retry), onClick: retry }} />
      )}
      <ul className="k-list" data-suggestions={!typed || undefined}>
        {offers.known.map(({ node }) => (
          <Offer key={node.id} title={shownName(node, board, locale)} ends="open" onClick={() => onFocus(node.id)} />
        ))}
        {offers.blocks.map(({ id, title }) => (
          <Offer
            key={id}
            title={p(title)}
            note={p(KIND_LABELS.function)}
            label={`${p(KIND_LABELS.function)} · ${p(title)}`}
            start={<MotifIcon name={blockMotif(id)} />}
            onClick={() => onFunction(id)}
          />
        ))}
        {offers.thought && <Offer title={p(KIND_LABELS.thought)} start={<Icon name="note" />} onClick={onThought} />}
        {offers.files.map(({ kind, label, icon }) => (
          <Offer key={kind} title={p(label)} start={<Icon name={icon} />} onClick={() => onFiles(kind)} />
        ))}
        {offers.link && (
          <Offer
            title="Link"
            note={<bdi dir="ltr">{offers.link}</bdi>}
            start={<Icon name="open" />}
            onClick={() => onLink(offers.link)}
          />
        )}
        {offers.concepts.map(({ id, key, title }) => (
          <Offer
            key={id}
            title={p(title)}
            label={`Dictra · ${p(title)}`}
            start={<ConceptArt kind={key} />}
            onClick={() => onCatalog(id)}
          />
        ))}
        {forms.map((row) => (
          <Offer
            key={row[1]}
            title={row[1]}
            label={`Dictra · ${row[1]}`}
            start={<WordGlyph />}
            isGerman
            disabled={isLoading}
            onClick={() => pick(row)}
          />
        ))}
        {typed && (
          <Offer title={typed} note={p(KIND_LABELS.own)} start={<Icon name="edit" />} onClick={() => onOwn(typed)} />
        )}
      </ul>
    </div>
  );
}

interface OfferProps {
  title: string;
  note?: ReactNode;
  label?: string;
  start?: ReactNode;
  ends?: 'plus' | 'open';
  isGerman?: boolean;
  disabled?: boolean;
  onClick(): void;
}

function Offer({ title, note, label, start, ends = 'plus', isGerman, disabled, onClick }: OfferProps) {
  return (
    <li className="k-row">
      <button type="button" className="what" aria-label={label} disabled={disabled} onClick={onClick}>
        {start && (
          <span className="vx-offer-sign" aria-hidden="true">
            {start}
          </span>
        )}
        <span className="words">
          <b dir={isGerman ? 'ltr' : 'auto'} lang={isGerman ? 'de' : undefined}>
            {title}
          </b>
          {note && <span className="k-small">{note}</span>}
        </span>
        <Icon name={ends} size={20} />
      </button>
    </li>
  );
}
