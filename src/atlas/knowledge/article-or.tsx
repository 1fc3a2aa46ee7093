import type { ReactNode } from 'react';
import { KnowledgeArticle } from './knowledge-article';
import { hasKnowledgeArticle } from './knowledge-route';

interface ArticleOrProps {
  sourceId: string;
  url: string | undefined;
  /** Shown when there is no article. */
  children: ReactNode;
}

/** The article about the page for which an element stands. */
export const ArticleOr = ({ sourceId, url, children }: ArticleOrProps) =>
  hasKnowledgeArticle(sourceId, url) ? <KnowledgeArticle {...{ sourceId, url }} /> : children;
