/** Tags, attached files and the title. */
const DETAILS: readonly number[] = [0x1254c367, 0x1941a469, 0x7ba9];
/** The film itself and its description, whose elements are read one by one. */
const OPENED: readonly number[] = [0x18538067, 0x1549a966];
const EMPTY = 0xec;

/** A film or sound whose descriptions are empty. Everything keeps its place, since the film has an index of places. */
export function cleanWebm(given: Buffer): Buffer {
  const film = Buffer.from(given);
  for (let at = 0; at < film.length; ) {
    const idLength = lengthOf(film[at]);
    const start = at + idLength + lengthOf(film[at + idLength]);
    const id = numberOf(film.subarray(at, at + idLength));
    const size = sizeOf(film.subarray(at + idLength, start));
    if (DETAILS.includes(id)) {
      if (start + size > film.length) return film.subarray(0, at);
      empty(film.subarray(at, start + size));
    }
    at = OPENED.includes(id) || size === Number.POSITIVE_INFINITY ? start : start + size;
  }
  return film;
}

/** The zeros at the beginning of a number tell how many bytes it has. */
const lengthOf = (first = 0): number => Math.clz32(first) - 23;

const numberOf = (bytes: Buffer): number => bytes.reduce((number, byte) => number * 256 + byte, 0);

/** Recorded into a stream, an element has no size and ends where another begins. */
function sizeOf(bytes: Buffer): number {
  const most = 2 ** (7 * bytes.length) - 1;
  const size = numberOf(bytes.subarray(1)) + (bytes[0]! & (0xff >> bytes.length)) * 256 ** (bytes.length - 1);
  return size >= most ? Number.POSITIVE_INFINITY : size;
}

function empty(element: Buffer): void {
  const { length } = element;
  element.fill(0);
  element[0] = EMPTY;
  if (length < 9) element[1] = 0x80 + length - 2;
  else {
    element[1] = 1;
    element.writeUIntBE(length - 9, 3, 6);
  }
}
