import { directionOf } from '../../base/languages';
import { ARTICLE_LABELS } from '../../content/articles/article-labels';
import { useLocale } from '../../shell/language/locale';
import { lazyScreen } from '../../ui/lazy-screen';
import './knowledge.css';
import { KNOWLEDGE_ROUTES, resolveKnowledgeRoute } from './knowledge-route';
import { SiteLink } from './site-link';

interface KnowledgeArticleProps {
  /** The id of the hit, or of the entry from which the element was made. */
  sourceId: string;
  url: string | undefined;
}

// Each article brings its own texts.
const BODIES = new Map([
  [
    'public-website-ruv',
    lazyScreen(() => import('./foundations-article').then((module) => module.FoundationsArticleBody)),
  ],
  ['public-website-systems', lazyScreen(() => import('./systems-article').then((module) => module.SystemsArticleBody))],
  ['public-website-bib', lazyScreen(() => import('./works-article').then((module) => module.WorksArticleBody))],
  ['public-website-korvo', lazyScreen(() => import('./website-article').then((module) => module.WebsiteArticleBody))],
]);
const ProjectArticleBody = lazyScreen(() => import('./project-article').then((module) => module.ProjectArticleBody));

/** An article about a page of the maker's site, so that nobody has to leave the app for it. */
export function KnowledgeArticle({ sourceId, url }: KnowledgeArticleProps) {
  const { locale, p } = useLocale();
  const id = resolveKnowledgeRoute(sourceId, url);
  if (!id) return null;
  const Body = BODIES.get(id);
  return (
    <article key={id} className="k-read knowledge" lang={locale} dir={directionOf(locale)} data-atlas-knowledge={id}>
      {Body ? <Body /> : <ProjectArticleBody id={id} />}
      <footer>
        <SiteLink url={KNOWLEDGE_ROUTES.get(id)!}>{p(ARTICLE_LABELS.original)}</SiteLink>
      </footer>
    </article>
  );
}
