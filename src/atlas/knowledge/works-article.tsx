import { READING_WORK_LABELS as LABELS, READING_WORKS, WORKS_INTRO } from '../../content/articles/reading-works';
import { useLocale } from '../../shell/language/locale';
import { Fold } from '../../ui/pieces/fold';
import { SiteLink } from './site-link';

export function WorksArticleBody() {
  const { p } = useLocale();
  return (
    <>
      <p className="lead">{p(WORKS_INTRO)}</p>
      <h3>{p(LABELS.title)}</h3>
      <p>{p(LABELS.intro)}</p>
      {READING_WORKS.map(({ id, author, title, work, description, sections, questions, connection, sources }) => (
        <Fold key={id} title={`${p(author)} · ${p(title)}`} opensOnPaper>
          <p>{p(work)}</p>
          <p className="k-small">{p(LABELS.note)}</p>
          <p>{p(description)}</p>
          {sections.map((section) => (
            <section key={section.id}>
              <h4>{p(section.title)}</h4>
              <p>{p(section.body)}</p>
              {section.reference && (
                <p className="k-small">
                  <bdi>{section.reference}</bdi>
                </p>
              )}
            </section>
          ))}
          <h4>{p(LABELS.exercise)}</h4>
          <ul>
            {questions.map((question) => (
              <li key={question[0]}>{p(question)}</li>
            ))}
          </ul>
          <h4>{p(LABELS.connection)}</h4>
          <p>{p(connection)}</p>
          <h4>{p(LABELS.sources)}</h4>
          {sources.map((source) => (
            <p key={source.url}>
              <SiteLink url={source.url}>{source.title}</SiteLink>
              <br />
              <bdi className="k-small">{source.location}</bdi>
            </p>
          ))}
        </Fold>
      ))}
    </>
  );
}
