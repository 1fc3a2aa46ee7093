/** Counting smaller records again is faster than a cache lookup. */
const WORTH_KEEPING = 200;
const known = new WeakMap<object, number>();

/**
 * The size in bytes of the JSON text of plain data, without creating that text. Records never change in place, so after
 * an edit only new ones are counted.
 */
export function jsonSize(value: unknown): number {
  if (typeof value === 'string') return textSize(value);
  if (typeof value !== 'object' || value === null) return (JSON.stringify(value) ?? 'null').length;
  const kept = known.get(value);
  if (kept !== undefined) return kept;
  const size = Array.isArray(value) ? listSize(value) : recordSize(value);
  if (size >= WORTH_KEEPING) known.set(value, size);
  return size;
}

function listSize(list: readonly unknown[]): number {
  let size = Math.max(list.length + 1, 2);
  for (const entry of list) size += jsonSize(entry);
  return size;
}

function recordSize(record: object): number {
  let size = 1;
  for (const name in record) {
    const entry: unknown = record[name as keyof object];
    if (entry !== undefined) size += textSize(name) + 2 + jsonSize(entry);
  }
  return Math.max(size, 2);
}

const WITHOUT_ESCAPES = /^[ !#-[\]-~]*$/;

/** Only texts as long as files are measured without being serialized. */
function textSize(text: string): number {
  if (WITHOUT_ESCAPES.test(text)) return text.length + 2;
  const written = JSON.stringify(text);
  let size = written.length;
  for (let at = 0; at < written.length; at += 1) {
    const code = written.charCodeAt(at);
    if (code >= 0x80) size += code < 0x800 || isSurrogate(code) ? 1 : 2;
  }
  return size;
}

/** Two surrogates form one character of four bytes. */
const isSurrogate = (code: number) => code >= 0xd800 && code < 0xe000;
