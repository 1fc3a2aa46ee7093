import { ARTICLE_LABELS } from '../../content/articles/article-labels';
import { SYSTEM_TOOL_TEXTS, SYSTEMS_INTRO } from '../../content/articles/system-tools';
import { useLocale } from '../../shell/language/locale';
import { Fold } from '../../ui/pieces/fold';
import { SiteLink } from './site-link';

export function SystemsArticleBody() {
  const { p } = useLocale();
  return (
    <>
      <p className="lead">{p(SYSTEMS_INTRO)}</p>
      {SYSTEM_TOOL_TEXTS.map(({ id, title, body }) => (
        <Fold key={id} title={p(title)} opensOnPaper>
          <p>{p(body)}</p>
        </Fold>
      ))}
      <p>
        <SiteLink url="/docs">{p(ARTICLE_LABELS.documentation)}</SiteLink>
      </p>
    </>
  );
}
