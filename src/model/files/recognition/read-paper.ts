import { once } from '../../../base/memoize';
import { cleanText } from '../../../base/text';
import { DOCUMENT_KEYWORDS, type DocumentKeyword } from '../../../content/files/document-keywords';
import type { ContentType } from '../../../content/vocabulary/element-vocabulary';
import { findDueDay } from './due-day';
import { findPrice, findTotal } from './find-total';
import { type Finding, type Findings, uniqueValue } from './findings';
import { readPaperDate } from './paper-date';
import { anyOf } from './word-pattern';

/** The type of a paper is searched in this many characters. */
const HEAD_LENGTH = 1600;

/** Reads the labelled lines of an invoice, a receipt or a product sheet. Other texts have no findings. */
export function readPaper(text: string): Findings {
  const lines = text.split('\n').flatMap((line) => line.trim() || []);
  const productLine = lines.find((line) => /^\s*:/.test(afterKeyword('product', line) ?? ''));
  const contentType = paperType(text.slice(0, HEAD_LENGTH).split('\n')) ?? (productLine && 'product');
  if (!contentType) return { found: [] };

  const isProduct = contentType === 'product';
  const product = productLine && cleanText(productLine.slice(productLine.indexOf(':') + 1), 500);
  return {
    contentType,
    found: [
      ...(isProduct ? findPrice(lines) : findTotal(lines)),
      { property: 'product', value: product, line: productLine ?? '' },
      ...(isProduct ? [] : [...findDueDay(text), ...issueDay(lines)]),
    ],
  };
}

function paperType(head: readonly string[]): ContentType | undefined {
  const isNamed = (keyword: Keyword) =>
    head.some((line) => /^([\s\-:#\d]|$)/.test(afterKeyword(keyword, line) ?? 'none'));
  return (['invoice', 'receipt'] as const).find(isNamed);
}

function issueDay(lines: readonly string[]): Finding[] {
  const days = lines.flatMap((line) => {
    const rest = afterKeyword('issued', line)?.replace(/^\s*[:-]?\s*/, '');
    const value = rest && readPaperDate(rest, line);
    return value ? [{ value, line }] : [];
  });
  const day = uniqueValue(days, ({ value }) => value);
  return day ? [{ property: 'issuedAt', ...day }] : [];
}

const KEYWORDS = ['invoice', 'receipt', 'product', 'issued'] as const satisfies readonly DocumentKeyword[];
type Keyword = (typeof KEYWORDS)[number];

const patterns = once(
  () => new Map(KEYWORDS.map((keyword) => [keyword, new RegExp(`^${anyOf(DOCUMENT_KEYWORDS[keyword])}`, 'iu')])),
);

/** The rest of a line after a keyword at its beginning. */
function afterKeyword(keyword: Keyword, line: string): string | undefined {
  const [found] = patterns().get(keyword)!.exec(line) ?? [];
  return found === undefined ? undefined : line.slice(found.length);
}
