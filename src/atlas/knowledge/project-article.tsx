import { ARTICLE_LABELS } from '../../content/articles/article-labels';
import { PROJECT_PROFILES } from '../../content/projects/profiles';
import { useLocale } from '../../shell/language/locale';

/** The texts of a project's page, which only exist in German. */
export function ProjectArticleBody({ id }: { id: string }) {
  const { locale, p } = useLocale();
  const profile = PROJECT_PROFILES.find((project) => project.id === id);
  if (!profile) return null;
  return (
    <>
      {locale !== 'de' && <p className="k-small">{p(ARTICLE_LABELS.germanOriginal)}</p>}
      <div lang="de" dir="ltr">
        <p className="lead">{profile.headline}</p>
        <p>{profile.intro}</p>
        <p className="k-small">{profile.status}</p>
        {profile.sections.map(([heading, text]) => (
          <section key={heading}>
            <h3>{heading}</h3>
            <p>{text}</p>
          </section>
        ))}
      </div>
    </>
  );
}
