/*
 * Renders an article from content tables: a fixed introduction, one fold for each concept of the
 * metamodel, then one for each foundation. Both lists use Part for their titled sections.
 * Localized texts pass through p, so the article follows the language of useLocale.
 */
import type { ReactNode } from 'react';
import type { LocalizedText } from '../../base/languages';
import { ARTICLE_LABELS } from '../../content/articles/article-labels';
import { KNOWLEDGE_FOUNDATIONS } from '../../content/articles/foundations';
import { KNOWLEDGE_TEXTS as TEXTS } from '../../content/articles/foundations-article';
import { METAMODEL_CONCEPT_TABLE } from '../../content/articles/metamodel';
import { useLocale } from '../../shell/language/locale';
import { Fold } from '../../ui/pieces/fold';
import { SiteLink } from './site-link';

/**
 * Takes no props, because KnowledgeArticle renders it bare inside an article element that already
 * sets language and direction. The ids serve as React keys and must be unique within their table,
 * as must the source addresses within one foundation. A foundation without sources simply shows no
 * links.
 */
export function FoundationsArticleBody() {
  const { p } = useLocale();
  return (
    <>
      <p className="lead">{p(TEXTS.lead)}</p>
      <h3>{p(TEXTS.story)}</h3>
      <p>{p(TEXTS.storyBody)}</p>
      <h3>{p(TEXTS.meta)}</h3>
      <p>{p(TEXTS.metaBody)}</p>
      <h3>{p(TEXTS.deep)}</h3>
      {METAMODEL_CONCEPT_TABLE.map(({ id, title, definition, argument, formula, notation, example, limit, test }) => (
        <Fold key={id} title={p(title)} opensOnPaper>
          <p>{p(definition)}</p>
          <p>{p(argument)}</p>
          <Part title={ARTICLE_LABELS.notation} text={notation} formula={formula} />
          <Part title={ARTICLE_LABELS.example} text={example} />
          <Part title={ARTICLE_LABELS.scope} text={limit} />
          <Part title={ARTICLE_LABELS.question} text={test} />
        </Fold>
      ))}
      <h3>{p(TEXTS.foundations)}</h3>
      {KNOWLEDGE_FOUNDATIONS.map((foundation) => (
        <Fold key={foundation.id} title={p(foundation.title)} opensOnPaper>
          <p>{p(foundation.intro)}</p>
          <p>{p(foundation.question)}</p>
          <p>{p(foundation.elements)}</p>
          <p>{p(foundation.mechanism)}</p>
          <Part title={ARTICLE_LABELS.notation} text={foundation.formalNote} formula={foundation.formal} />
          <Part title={ARTICLE_LABELS.scope} text={foundation.limit} />
          <Part title={ARTICLE_LABELS.question} text={foundation.validation}>
            {foundation.source?.map(({ url, label }) => (
              <p key={url}>
                <SiteLink url={url}>{label}</SiteLink>
              </p>
            ))}
          </Part>
        </Fold>
      ))}
    </>
  );
}

interface PartProps {
  title: LocalizedText;
  text: LocalizedText;
  /**
   * A plain string, the same in every language. When it is missing or empty, its paragraph is left
   * out.
   */
  formula?: string;
  /**
   * Follows the text, as the source links of a foundation do.
   */
  children?: ReactNode;
}

/**
 * The formula is fixed to left to right, since the article around it may run from right to left
 * and would otherwise reorder its signs.
 */
function Part({ title, text, formula, children }: PartProps) {
  const { p } = useLocale();
  return (
    <>
      <h4>{p(title)}</h4>
      {formula && (
        <p className="formula" dir="ltr">
          {formula}
        </p>
      )}
      <p>{p(text)}</p>
      {children}
    </>
  );
}
