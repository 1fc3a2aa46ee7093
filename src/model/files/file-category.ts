import { once } from '../../base/memoize';
import { foldText } from '../../base/text';
import { type FunctionalCategory, isPrimaryFunctionalCategory } from '../../content/categories/functional-categories';
import { FILE_ROUTING_KEYWORDS } from '../../content/files/file-routing-keywords';
import type { ContentType } from '../../content/vocabulary/element-vocabulary';
import type { BoardAsset } from '../board/types';
import type { ElementFact } from '../records/element-fact';
import { categoryOfMime } from './category-of-type';
import { pickRecognizedFacts } from './recognition/picked-facts';

/** The categories of a file. */
export interface CategoryRouting {
  /** The main category. */
  primary: FunctionalCategory;
  categories: readonly FunctionalCategory[];
  /** Further categories, from its content, its name or the person. */
  topics: readonly FunctionalCategory[];
}

export interface DescribedContent {
  contentType?: ContentType;
  facts?: readonly ElementFact[];
}

/** Folds accents and case, and joins words by single blanks. */
export function foldForMatching(text: string): string {
  return foldText(text)
    .replaceAll('ı', 'i')
    .replace(/[^\p{L}\p{N}]+/gu, ' ')
    .trim();
}

export function categoriesOfContent({ contentType, facts = [] }: DescribedContent): FunctionalCategory[] {
  const categories: FunctionalCategory[] = [];
  if (isPaperType(contentType) && pickRecognizedFacts(facts, 'finance')) {
    if (contentType === 'product') categories.push('shopping');
    categories.push('finance');
  }
  if (pickRecognizedFacts(facts, 'time')) categories.push('time');
  if (contentType === 'book' || contentType === 'article') categories.push('bib');
  if (contentType === 'table') categories.push('kalkora');
  return categories;
}

const PAPER_TYPES = ['invoice', 'receipt', 'product', 'transaction'] as const satisfies readonly ContentType[];

/** Whether content of this type is a payment when it contains an amount. */
export function isPaperType(contentType: string | undefined): contentType is (typeof PAPER_TYPES)[number] {
  return (PAPER_TYPES as readonly (string | undefined)[]).includes(contentType);
}

const categoryOfWord = once(
  () =>
    new Map(
      FILE_ROUTING_KEYWORDS.flatMap(([category, words]) =>
        words.split(' ').map((word) => [foldForMatching(word), category] as const),
      ),
    ),
);

/** Id prefix of the concepts for categories. */
export const CATEGORY_CONCEPT = 'korvo:mapline:';

/** Determines the categories of a file from its type, content and name, and from facts stated by the person. */
export function routeFile(
  { name, mime }: BoardAsset,
  { title = '', contentType, facts = [] }: DescribedContent & { title?: string } = {},
): CategoryRouting {
  const byType = categoryOfMime(mime);
  const byContent = categoriesOfContent({ contentType, facts });
  const chosen = facts
    .filter(({ property, origin, confirmed }) => property === 'topic' && confirmed && origin !== 'inferred')
    .map(({ value }) => String(value).replace(CATEGORY_CONCEPT, ''))
    .filter(isPrimaryFunctionalCategory);
  const words = foldForMatching(`${name.replace(/\.[\p{L}\p{N}]{1,12}$/u, '')} ${title}`).split(' ');
  const named = new Set(words.map((word) => categoryOfWord().get(word)));
  const byName = FILE_ROUTING_KEYWORDS.map(([category]) => category).filter((category) => named.has(category));

  const topics = [...new Set([...chosen, ...byContent, ...byName])];
  const primary = chosen[0] ?? byContent[0] ?? (topics.length === 1 ? topics[0]! : byType);
  return { primary, categories: [...new Set([primary, byType, ...topics])], topics };
}
