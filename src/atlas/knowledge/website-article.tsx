import { WEBSITE_ARTICLE_TEXTS as TEXTS, WEBSITE_FEATURES } from '../../content/articles/website-article';
import { useLocale } from '../../shell/language/locale';
import { Fold } from '../../ui/pieces/fold';

const WALKS = [
  [TEXTS.walk1, TEXTS.walk1Body],
  [TEXTS.walk2, TEXTS.walk2Body],
  [TEXTS.walk3, TEXTS.walk3Body],
] as const;

export function WebsiteArticleBody() {
  const { p } = useLocale();
  return (
    <>
      <p className="lead">{p(TEXTS.heroLead)}</p>
      <h3>{p(TEXTS.principleTitle)}</h3>
      <p>{p(TEXTS.principleBody)}</p>
      {WALKS.map(([title, body]) => (
        <section key={title[0]}>
          <h4>{p(title)}</h4>
          <p>{p(body)}</p>
        </section>
      ))}
      {WEBSITE_FEATURES.map(({ id, title, description }) => (
        <Fold key={id} title={title} opensOnPaper>
          <p>{p(description)}</p>
        </Fold>
      ))}
    </>
  );
}
