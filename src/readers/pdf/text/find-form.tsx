import { type FormEvent, useEffect, useState } from 'react';
import { useLocale } from '../../../shell/language/locale';
import type { PDFDocumentProxy } from '../../../shell/pdf/open-pdf';
import { Icon } from '../../../ui/icons/icon';
import { PDF_TEXTS } from '../pdf-texts';
import { findPdfPages } from './find-pdf-pages';

interface FindFormProps {
  pdf: PDFDocumentProxy;
  /** The page in view. */
  page: number;
  onPage(page: number): void;
}

/** Finds all pages that contain a text and goes to the first one. */
export function FindForm({ pdf, page, onPage }: FindFormProps) {
  const { p } = useLocale();
  const [query, setQuery] = useState('');
  const [hits, setHits] = useState<readonly number[]>();
  const [search, setSearch] = useState<AbortController>();
  useEffect(() => () => search?.abort(), [search]);

  const find = async (event: FormEvent) => {
    event.preventDefault();
    if (search || !query.trim()) return;
    const life = new AbortController();
    setSearch(life);
    try {
      const pages = await findPdfPages(pdf, query, life.signal);
      setHits(pages);
      setSearch(undefined);
      if (pages.length > 0) onPage(pages[0]!);
    } catch {
      // The search was aborted by a new query or by closing the document.
    }
  };

  return (
    <form onSubmit={find}>
      <span className="ask">
        <input
          type="search"
          aria-label={p(PDF_TEXTS.find)}
          placeholder={p(PDF_TEXTS.find)}
          value={query}
          onChange={({ target }) => {
            setQuery(target.value);
            setHits(undefined);
            setSearch(undefined);
          }}
        />
        <button
          type="submit"
          className="k-tool"
          aria-label={p(PDF_TEXTS.find)}
          disabled={Boolean(search) || !query.trim()}
        >
          {search ? '…' : <Icon name="search" />}
        </button>
      </span>
      {hits && hits.length > 0 && <Hits pages={hits} current={page} onPage={onPage} />}
      <span role="status">
        {hits?.length === 0 && p(PDF_TEXTS.notFound)}
        {/* The list shows the page to which the search has led, but isn't read out. */}
        {hits && hits.length > 0 && (
          <span className="k-hidden">
            {p(PDF_TEXTS.page)} {hits[0]}
          </span>
        )}
      </span>
    </form>
  );
}

interface HitsProps {
  pages: readonly number[];
  current: number;
  onPage(page: number): void;
}

/** Who has left a hit can choose it again: then none is chosen. */
function Hits({ pages, current, onPage }: HitsProps) {
  const { p } = useLocale();
  const word = p(PDF_TEXTS.page);
  const isHit = pages.includes(current);
  return (
    <span className="hits">
      <select aria-label={word} value={isHit ? current : ''} onChange={({ target }) => onPage(Number(target.value))}>
        {!isHit && (
          <option value="" hidden>
            {word} …
          </option>
        )}
        {pages.map((page) => (
          <option key={page} value={page}>
            {word} {page}
          </option>
        ))}
      </select>
    </span>
  );
}
