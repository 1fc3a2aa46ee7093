import { htmlToText } from '../../base/html-text';
import { refuse } from '../../base/refuse';
import { canonicalizeUrl, isPdfAddress, readAddress, sanitizePublicUrl } from '../../base/web-address';
import { topicTagsForUrl } from './topic-tags';

/** What a web page tells about itself. */
export interface WebsiteReading {
  url: string;
  title: string;
  description: string;
  image?: string;
  /** Its picture, its video and the PDFs to which it links. */
  parts: readonly WebsitePart[];
  /** False when only the address is known. */
  read: boolean;
  /** Ids of suggested topics. */
  tags: readonly string[];
}

export interface WebsitePart {
  id: string;
  kind: 'image' | 'video' | 'pdf';
  title: string;
  url: string;
}

/** So many characters of a page are read. */
export const LONGEST_PAGE = 1_000_000;
const LONGEST_TITLE = 120;
const LONGEST_ADDRESS = 2000;
const MOST_PARTS = 12;

/** An element can't hold longer ones. */
const LONGEST_PAGE_ADDRESS = 3000;

function readPageAddress(text: string): URL | undefined {
  const url = readAddress(text, 'public');
  return url && url.href.length <= LONGEST_PAGE_ADDRESS ? url : undefined;
}

const isVideoAddress = (address: string): boolean => /\.(mp4|webm)($|[?#])/i.test(address);

/** Reads a page from its HTML, or from the address alone. Fails with "source" for addresses that aren't public. */
export function readWebsiteMetadata(address: string, html = ''): WebsiteReading {
  const page = readPageAddress(address) ?? refuse('source');
  const url = page.href;
  const text = html.slice(0, LONGEST_PAGE);
  const meta = metaValues(text);
  const onPage = (link = '') => sanitizePublicUrl(htmlToText(link, LONGEST_ADDRESS), url);

  const titles = [meta.get('og:title'), titleElement(text), page.hostname];
  const title = titles.map((found = '') => htmlToText(found, LONGEST_TITLE)).find(Boolean)!;
  const description = htmlToText(meta.get('og:description') ?? meta.get('description') ?? '');
  const image = onPage(meta.get('og:image') ?? meta.get('twitter:image'));
  const video = onPage(meta.get('og:video'));

  const parts: WebsitePart[] = [];
  if (image) parts.push({ id: 'image', kind: 'image', title, url: image });
  if (isVideoAddress(video)) parts.push({ id: 'video', kind: 'video', title, url: video });
  for (const link of links(text)) {
    if (parts.length === MOST_PARTS) break;
    const target = onPage(link.href);
    const isOwn = isPdfAddress(target) && new URL(target).host === page.host;
    if (!isOwn || parts.some((part) => part.url === target)) continue;
    parts.push({
      id: `pdf-${parts.length}`,
      kind: 'pdf',
      title: htmlToText(link.content, LONGEST_TITLE) || 'PDF',
      url: target,
    });
  }
  if (isPdfAddress(url)) parts.unshift({ id: 'document', kind: 'pdf', title, url });

  return {
    url,
    title,
    description,
    ...(image && { image }),
    parts,
    read: html !== '',
    tags: topicTagsForUrl(url, title, description),
  };
}

const MOST_LINES = 50;

/** Reads one address per line, each page once. Fails with "limit" for no line or too many, and with "source". */
export function parseUrlBatch(text: string): WebsiteReading[] {
  const lines = text.split('\n').flatMap((line) => line.trim() || []);
  if (lines.length === 0 || lines.length > MOST_LINES) refuse('limit');
  const pages = new Map<string, WebsiteReading>();
  for (const line of lines) {
    const reading = readWebsiteMetadata(line);
    const key = canonicalizeUrl(reading.url);
    if (!pages.has(key)) pages.set(key, reading);
  }
  return [...pages.values()];
}

/** The first line of a batch that isn't the address of a public page. */
export function wrongLine(text: string): string | undefined {
  return text.split('\n').find((line) => line.trim() && !readPageAddress(line));
}

// A page is text from outside. It is searched by index and each part of it once: a regular expression over whole
// elements would read the rest of the page again for every element that isn't closed.

interface StartTag {
  text: string;
  start: number;
  /** Where its content begins. */
  end: number;
}

/** The start tags that a pattern such as `/<meta(?=[\s/>])/gi` begins. */
function* startTags(html: string, beginning: RegExp): Generator<StartTag> {
  for (let from = 0; ; ) {
    const start = indexOfTag(html, beginning, from);
    const close = start < 0 ? -1 : endOfTag(html, start);
    if (close < 0) return;
    from = close + 1;
    yield { text: html.slice(start, close), start, end: from };
  }
}

/** A value in quotes may contain ">", as in "Garten > Kompost". */
const VALUE_OR_END = /=\s*(?:"[^"]*"|'[^']*')|>/g;

function endOfTag(html: string, start: number): number {
  VALUE_OR_END.lastIndex = start;
  let found = VALUE_OR_END.exec(html);
  while (found && found[0] !== '>') found = VALUE_OR_END.exec(html);
  return found?.index ?? -1;
}

function indexOfTag(html: string, tag: RegExp, from: number): number {
  tag.lastIndex = from;
  return tag.exec(html)?.index ?? -1;
}

/** A name starts where no letter of a name stands before it, so that long names aren't tried from each letter. */
const ATTRIBUTE = /(?<![\w:-])([\w:-]+)\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s>]+))/g;

function attributesOf(tag: string): ReadonlyMap<string, string> {
  const found = [...tag.matchAll(ATTRIBUTE)];
  return new Map(found.map(([, name = '', ...values]) => [name.toLowerCase(), values.find(Boolean) ?? '']));
}

function metaValues(html: string): ReadonlyMap<string, string> {
  const values = new Map<string, string>();
  for (const { text } of startTags(html, /<meta(?=[\s/>])/gi)) {
    const attributes = attributesOf(text);
    const key = attributes.get('property') || attributes.get('name');
    const content = attributes.get('content');
    if (key && content) values.set(key.toLowerCase(), content);
  }
  return values;
}

function titleElement(html: string): string {
  const [tag] = startTags(html, /<title(?=[\s>])/gi);
  const end = tag ? indexOfTag(html, /<\/title/gi, tag.end) : -1;
  return end < 0 ? '' : html.slice(tag!.end, end);
}

/** The links of a page, each up to its closing tag. */
function* links(html: string): Generator<{ href: string; content: string }> {
  let from = 0;
  for (const { text, start, end } of startTags(html, /<a(?=\s)/gi)) {
    const href = start < from ? undefined : attributesOf(text).get('href');
    if (!href) continue;
    from = indexOfTag(html, /<\/a(?=[\s>])/gi, end);
    if (from < 0) return;
    yield { href, content: html.slice(end, from) };
  }
}
