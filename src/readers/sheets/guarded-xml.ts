import { refuse } from '../../base/refuse';

export interface XmlElement {
  /** Without its prefix. */
  name: string;
  /** The unparsed source; see `xmlAttributes`. */
  attributes: string;
  children: XmlElement[];
  /** Only its own text, without that of its children. */
  text: string;
}

const ATTRIBUTE = /([^\s=]+)\s*=\s*(?:"([^"]*)"|'([^']*)')/g;
/** Tags, instructions, comments, CDATA sections and text. Declarations don't match: they may define entities. */
const PIECE =
  /<(\/?)([^\s<>/="'!?]+)((?:\s+[^\s<>/="']+\s*=\s*(?:"[^"<]*"|'[^'<]*'))*)\s*(\/?)>|<\?.*?\?>|<!--.*?-->|<!\[CDATA\[(.*?)\]\]>|([^<]+)/sy;

/**
 * Parses XML of unknown origin. Fails with "parts-format". The browser's parser is several times slower and would block
 * phones for a second on large tables. Elements that `take` accepts are left out of the result: clearing away the tree
 * of a large table would take longer than parsing it.
 */
export function parseGuardedXml(bytes: Uint8Array, take?: (element: XmlElement) => boolean): XmlElement {
  const source = new TextDecoder().decode(bytes).replace(/\r\n?/g, '\n');
  const root: XmlElement = { name: '', attributes: '', children: [], text: '' };
  const open = [{ element: root, tag: '', end: '' }];
  const close = () => {
    const { element } = open.pop()!;
    if (take?.(element)) open.at(-1)!.element.children.pop();
  };
  PIECE.lastIndex = 0;
  while (PIECE.lastIndex < source.length) {
    const { element, tag: openTag, end } = open.at(-1)!;
    // Every second piece is a closing tag, which needs no expression.
    if (openTag && source.startsWith(end, PIECE.lastIndex)) {
      PIECE.lastIndex += end.length;
      close();
      continue;
    }
    const [, slash, tag, attributes = '', isEmpty, protectedText, text] = PIECE.exec(source) ?? refuse('parts-format');
    if (text) element.text += decodeEntities(text);
    else if (protectedText) element.text += protectedText;
    else if (slash) {
      if (tag !== openTag) refuse('parts-format');
      close();
    } else if (tag) {
      const child = { name: tag.slice(tag.indexOf(':') + 1), attributes, children: [], text: '' };
      element.children.push(child);
      open.push({ element: child, tag, end: `</${tag}>` });
      if (isEmpty) close();
    }
  }
  return open.length === 1 && root.children.length === 1 ? root : refuse('parts-format');
}

const ENTITIES: Readonly<Record<string, string>> = { lt: '<', gt: '>', amp: '&', quot: '"', apos: "'" };

/** A character reference, one of XML's five entities, or an undeclared one. */
const ENTITY = /&(?:#(\d+)|#x([\da-fA-F]+)|(lt|gt|amp|quot|apos));|&/g;

const decodeEntities = (text: string): string =>
  text.includes('&')
    ? text.replace(ENTITY, (_, decimal, hexadecimal, name) => {
        const code = Number(decimal ?? `0x${hexadecimal}`);
        if (name) return ENTITIES[name]!;
        return code <= 0x10ffff ? String.fromCodePoint(code) : refuse('parts-format');
      })
    : text;

/** All descendants with a name, with any prefix, in document order. */
export function xmlElementsByName({ children }: XmlElement, name: string, found: XmlElement[] = []): XmlElement[] {
  for (const child of children) {
    if (child.name === name) found.push(child);
    xmlElementsByName(child, name, found);
  }
  return found;
}

/** The joined text of all descendants with a name. */
export const xmlText = (element: XmlElement, name: string): string =>
  xmlElementsByName(element, name)
    .map(({ text }) => text)
    .join('');

/** The attributes by name, including prefixes. */
export function xmlAttributes({ attributes }: XmlElement): Record<string, string> {
  const values: Record<string, string> = {};
  for (const [, name, one, other] of attributes.matchAll(ATTRIBUTE)) values[name!] = decodeEntities(one ?? other!);
  return values;
}
