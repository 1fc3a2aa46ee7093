import { isPlainObject, type PlainObject } from '../../src/base/json';
import { ModelError, refuse } from '../../src/base/refuse';

export const USUAL_LIMIT = 32 * 1024;

// Reading a body blocks the server, and takes as long as it has parts, not letters. People's own need far fewer.
const DEEPEST = 100;
const MOST_MARKS = 2_000_000;
const MOST_FIELDS = 1000;

/** Reads the whole body, and throws "size" above the limit. The content-length header isn't trusted. */
export async function withBody(request: Request, limit: number): Promise<Request> {
  const { url, method, headers, body } = request;
  if (!body) return request;
  const type = headers.get('content-type') ?? '';
  // Only forms with files are long, and those have a format of their own.
  const most = /^application\/x-www-form-urlencoded/i.test(type) ? Math.min(limit, USUAL_LIMIT) : limit;
  // Any other error says that whoever sent it has left meanwhile.
  const whole = await readAll(body, most).catch((error) => refuse(error instanceof ModelError ? 'size' : 'invalid'));
  if (/^multipart/i.test(type)) checkFields(whole);
  return new Request(url, { method, headers, body: whole });
}

async function readAll(body: ReadableStream<Uint8Array>, limit: number): Promise<Buffer<ArrayBuffer>> {
  const parts: Uint8Array[] = [];
  let size = 0;
  // What is too large is read to its end, or the browser would lose the connection instead of getting the answer.
  for await (const part of body) {
    size += part.length;
    if (size <= limit) parts.push(part);
    else parts.length = 0;
  }
  return size <= limit ? Buffer.concat(parts) : refuse('size');
}

function checkFields(form: Buffer): void {
  let fields = 0;
  for (let at = form.indexOf('\r\n--'); at >= 0; at = form.indexOf('\r\n--', at + 1)) fields += 1;
  if (fields > MOST_FIELDS) refuse('invalid');
}

export async function readJson(request: Request): Promise<PlainObject> {
  const value = parseJson(await request.text());
  return isPlainObject(value) ? value : refuse('invalid');
}

/** Reads JSON from outside. Its texts can be shown and stored. */
export function parseJson(text: string): unknown {
  checkStructure(text);
  try {
    return cleanValue(JSON.parse(text));
  } catch {
    return refuse('invalid');
  }
}

/** Refuses JSON that would take too long to parse. */
function checkStructure(text: string): void {
  let depth = 0;
  let marks = 0;
  for (let at = 0; at < text.length; at += 1) {
    const sign = text[at]!;
    if (sign === '"') at = endOfText(text, at);
    else if ('[{,:'.includes(sign)) marks += 1;
    if (sign === '[' || sign === '{') depth += 1;
    else if (sign === ']' || sign === '}') depth -= 1;
    if (depth > DEEPEST || marks > MOST_MARKS) refuse('invalid');
  }
}

function endOfText(text: string, start: number): number {
  let end = text.indexOf('"', start + 1);
  while (end > 0 && isEscaped(text, end)) end = text.indexOf('"', end + 1);
  return end < 0 ? text.length : end;
}

function isEscaped(text: string, at: number): boolean {
  let first = at;
  while (text[first - 1] === '\\') first -= 1;
  return (at - first) % 2 === 1;
}

function cleanValue(value: unknown): unknown {
  if (typeof value === 'string') return cleanText(value);
  if (Array.isArray(value)) return value.map(cleanValue);
  if (!isPlainObject(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([key, entry]) => [cleanText(key), cleanValue(entry)]));
}

/**
 * Without halves of emojis, and without control characters except tabs and line feeds: people paste them without
 * seeing them. A letter keeps ten marks, more than any script has: hundreds would cover the words of others above it.
 */
const cleanText = (text: string): string =>
  text
    .toWellFormed()
    .replace(/\r\n?/g, '\n')
    .replace(/[^\P{Cc}\t\n]|\p{M}(?<=\p{M}{11})/gu, '');

export async function readForm(request: Request): Promise<FormData> {
  const form = await request.formData().catch(() => refuse('invalid'));
  const clean = new FormData();
  for (const [name, value] of form) clean.append(name, typeof value === 'string' ? cleanText(value) : value);
  return clean;
}
