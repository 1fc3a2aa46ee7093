import { useEffect, useRef, useState } from 'react';
import { isPlainObject } from '../../../base/json';
import { colonIn } from '../../../base/languages';
import { cutText } from '../../../base/text';
import { readSitePath } from '../../../base/web-address';
import { SITE_ORIGIN } from '../../../content/settings';
import { SEARCH_PANEL_TEXTS } from '../../../content/texts/search-panel-texts';
import { useLocale } from '../../../shell/language/locale';
import { requestServerJson, serverErrorText } from '../../../shell/server/requests';
import { Icon } from '../../../ui/icons/icon';
import { Row } from '../../../ui/pieces/row';

/** A public post or profile that the server has found. */
interface PublicSearchResult {
  id: string;
  title: string;
  body: string;
  /** An address of the maker's site. */
  url: string;
}

type State = { status: 'idle' | 'loading' } | { status: 'failed'; error: unknown } | Found;
type Found = { status: 'found'; results: readonly PublicSearchResult[] };

const LONGEST_BODY = 200;

/** The answer comes from outside: only rows with a text and a page of the maker's site count. */
function readResults(answer: unknown): PublicSearchResult[] {
  const rows: unknown[] = isPlainObject(answer) && Array.isArray(answer.results) ? answer.results : [];
  return rows.flatMap((row) => {
    if (!isPlainObject(row)) return [];
    const { id, title, body, url } = row;
    if (typeof id !== 'string' || typeof title !== 'string' || typeof url !== 'string') return [];
    const page = readSitePath(url, SITE_ORIGIN);
    return page ? [{ id, title, body: typeof body === 'string' ? body : '', url: page.pathname + page.search }] : [];
  });
}

/** Searches the maker's server, only when asked. Give it the query as key: another one begins anew. */
export function PublicSearch({ query }: { query: string }) {
  const { p, link, locale } = useLocale();
  const [state, setState] = useState<State>({ status: 'idle' });
  const request = useRef<AbortController>(undefined);
  useEffect(() => () => request.current?.abort(), []);

  const search = async () => {
    const controller = new AbortController();
    const { signal } = controller;
    request.current = controller;
    setState({ status: 'loading' });
    const next = await requestServerJson('/api/korvo/search', 'POST', { query: query.trim() }, { signal }).then(
      (answer): State => ({ status: 'found', results: readResults(answer) }),
      (error: unknown): State => ({ status: 'failed', error }),
    );
    if (!signal.aborted) setState(next);
  };
  const isLoading = state.status === 'loading';
  return (
    <section className="vx-public-search">
      <button type="button" className="k-button quiet" disabled={isLoading} onClick={() => void search()}>
        {p(isLoading ? SEARCH_PANEL_TEXTS.loading : SEARCH_PANEL_TEXTS.publicSearch)}
      </button>
      {state.status === 'failed' && <p role="alert">{serverErrorText(state.error, locale)}</p>}
      {state.status === 'found' && state.results.length === 0 && (
        <p role="status">
          {p(SEARCH_PANEL_TEXTS.publicSearch)}
          {colonIn(locale)}
          {p(SEARCH_PANEL_TEXTS.noResults)}
        </p>
      )}
      {state.status === 'found' && (
        <ul className="k-list">
          {state.results.map(({ id, title, body, url }) => (
            <Row
              key={id}
              title={title}
              note={<bdi>{cutText(body, LONGEST_BODY)}</bdi>}
              href={SITE_ORIGIN + link(url)}
              end={<Icon name="open" size={20} />}
            />
          ))}
        </ul>
      )}
    </section>
  );
}
