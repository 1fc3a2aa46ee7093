import { type FormEvent, useState } from 'react';
import { SEARCH_PANEL_TEXTS } from '../../../../content/texts/search-panel-texts';
import type { CatalogueEntry } from '../../../../model/public-map/catalogue-entry';
import { buildSiteActionUrl, type SiteAction } from '../../../../model/public-map/site-actions';
import { loadableUrl } from '../../../../shell/files/assets';
import { useLocale } from '../../../../shell/language/locale';
import { Icon } from '../../../../ui/icons/icon';
import { Fold } from '../../../../ui/pieces/fold';
import { ReadableText } from '../../../../ui/pieces/readable-text';
import { type SiteEntry, type SiteState, type WebsiteContent, websiteContent } from './website-content';
import { WEBSITE_TEXTS } from './website-texts';
import './website.css';

interface WebsiteCardProps {
  source: CatalogueEntry;
  /** What is new on the site, or the pages of a project. */
  entries: readonly SiteEntry[];
  state: SiteState;
  /** The project has the site already. */
  isKept: boolean;
  onOpen(url: string): void;
  onCollect(): void;
}

/** What a web site is, what one can do there and what is new on it. */
export function WebsiteCard({ source, entries, state, isKept, onOpen, onCollect }: WebsiteCardProps) {
  const { p } = useLocale();
  const content = websiteContent(source, entries, state);
  const { url } = source;
  return (
    <div className="vx-website-functional vx-public-card k-card" data-source-read="true" data-vx-control>
      <header>
        <p className="k-small">
          <bdi dir="ltr">{content.address ? new URL(loadableUrl(content.address)).host : source.title}</bdi>
        </p>
        <h2 className="k-h4 vx-mm-card-title" dir="auto">
          {source.title}
        </h2>
      </header>
      <section>
        <h3 className="k-small">{p(SEARCH_PANEL_TEXTS.intro)}</h3>
        <ReadableText text={content.glance} />
        {content.isPending && <p className="k-small">{p(WEBSITE_TEXTS.pending)}</p>}
      </section>
      {content.actions.length > 0 && <Actions content={content} onOpen={onOpen} />}
      {content.sections.map(({ aspect, entries: found }) => (
        <section key={aspect}>
          <h3 className="k-h4">{p(WEBSITE_TEXTS[aspect])}</h3>
          {found.map((entry) => (
            <Fold key={entry.id} title={entry.title}>
              <ReadableText text={entry.body} />
              {entry.url && (
                <button type="button" className="k-button quiet" onClick={() => onOpen(entry.url!)}>
                  {p(WEBSITE_TEXTS.openSource)}
                  <Icon name="open" />
                </button>
              )}
            </Fold>
          ))}
        </section>
      ))}
      <footer>
        <p className="k-small">
          {state === 'owned'
            ? p(WEBSITE_TEXTS.owned)
            : content.readAt
              ? `${p(WEBSITE_TEXTS.readAt)} · ${content.readAt}`
              : p(WEBSITE_TEXTS.unconfirmed)}
          {state === 'loading' && ' · …'}
        </p>
        <button type="button" className="k-button main" disabled={isKept} onClick={onCollect}>
          {p(WEBSITE_TEXTS.collect)}
        </button>
        {url && (
          <button type="button" className="k-button quiet" onClick={() => onOpen(url)}>
            {p(WEBSITE_TEXTS.open)}
            <Icon name="open" />
          </button>
        )}
      </footer>
    </div>
  );
}

function Actions({ content, onOpen }: { content: WebsiteContent; onOpen(url: string): void }) {
  const { p } = useLocale();
  const [term, setTerm] = useState('');
  const run = (action: SiteAction) => {
    let url: string;
    try {
      url = buildSiteActionUrl(action, term);
    } catch {
      // There is nothing to search for yet.
      return;
    }
    onOpen(url);
  };
  const search = (action: SiteAction) => (event: FormEvent) => {
    event.preventDefault();
    run(action);
  };
  return (
    <section>
      <h3 className="k-h4">{p(WEBSITE_TEXTS.actions)}</h3>
      <div className="vx-website-actions">
        {content.actions.map((action, index) =>
          action.kind === 'search' ? (
            <form key={index} onSubmit={search(action)}>
              <label className="k-field">
                <span dir="auto">{action.label}</span>
                <input
                  type="search"
                  maxLength={500}
                  dir="auto"
                  placeholder={p(WEBSITE_TEXTS.term)}
                  value={term}
                  onChange={({ target }) => setTerm(target.value)}
                />
              </label>
              <button type="submit" className="k-tool" aria-label={action.label} disabled={!term.trim()}>
                <Icon name="open" />
              </button>
            </form>
          ) : (
            <button key={index} type="button" className="k-button quiet" onClick={() => run(action)}>
              <bdi>{action.label}</bdi>
              <Icon name="open" size={18} />
            </button>
          ),
        )}
      </div>
      <p className="k-small">{p(content.areActionsRead ? WEBSITE_TEXTS.read : WEBSITE_TEXTS.chosen)}</p>
    </section>
  );
}
