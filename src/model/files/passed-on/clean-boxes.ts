import { refuse } from '../../../base/refuse';
import { textAt, viewOf } from './parts';

/** Pictures have a few hundred. Without a limit, a small file could fill the memory with them. */
const MOST_PLACES = 10_000;

/** A part of an AVIF picture or an MP4 film, which may hold others. */
interface Box {
  type: string;
  /** Where its type is written, where its content begins and where it ends. */
  name: number;
  start: number;
  end: number;
}

const write = (file: Uint8Array, text: string, at: number): void =>
  file.set(
    Array.from(text, (letter) => letter.charCodeAt(0)),
    at,
  );

/** A number of up to eight bytes. */
function numberAt(file: Uint8Array, at: number, length: number): number {
  if (at + length > file.length) throw new RangeError();
  return file.subarray(at, at + length).reduce((number, byte) => number * 256 + byte, 0);
}

function boxesIn(file: Uint8Array, from: number, to: number): Box[] {
  const view = viewOf(file);
  const boxes: Box[] = [];
  for (let at = from; at + 8 <= to; ) {
    const size = view.getUint32(at);
    // Sizes above 4 GB have a field of their own, and the last box may reach to the end.
    const length = size === 1 ? Number(view.getBigUint64(at + 8)) : size || to - at;
    const [name, start, end] = [at + 4, at + (size === 1 ? 16 : 8), Math.min(at + length, to)];
    if (end < start) break;
    boxes.push({ type: textAt(file, name), name, start, end });
    at = end;
  }
  return boxes;
}

/** What the uppermost description of a picture needs to be shown. */
const OF_PICTURES = /^(hdlr|pitm|iinf|iloc|iprp|iref|idat|grpl|dinf|free|skip)$/;

/** A picture or film whose descriptions are empty. Everything keeps its place, since other boxes refer to it. */
export function cleanBoxes(given: Uint8Array): Uint8Array {
  const file = Uint8Array.from(given);
  const empty = ({ name, start, end }: Box) => {
    write(file, 'free', name);
    file.fill(0, start, end);
  };
  const clean = (boxes: readonly Box[]) => {
    for (const box of boxes) {
      if (box.type === 'moov' || box.type === 'trak') clean(boxesIn(file, box.start, box.end));
      if (box.type === 'udta' || box.type === 'uuid' || box.type === 'meta') empty(box);
    }
  };
  const whole = boxesIn(file, 0, file.length);
  // The parts of a picture are described here, while films only have details in it.
  const described = (box: Box) => (box.type === 'meta' ? boxesIn(file, box.start + 4, box.end) : []);
  const pictures = whole.filter((box) => described(box).some(({ type }) => type === 'iloc'));
  for (const picture of pictures) {
    const boxes = described(picture);
    emptyItems(file, boxes);
    for (const box of boxes) if (!OF_PICTURES.test(box.type)) empty(box);
  }
  clean(whole.filter((box) => !pictures.includes(box)));
  return file;
}

/** Empties the Exif and XMP data of a picture, which are items beside the picture itself. */
function emptyItems(file: Uint8Array, boxes: readonly Box[]): void {
  const boxOf = (wanted: string) => boxes.find(({ type }) => type === wanted);
  const [infos, places, data] = [boxOf('iinf'), boxOf('iloc'), boxOf('idat')];
  if (!infos || !places) return;
  const details = new Map<number, string>();
  for (const { start, end } of boxesIn(file, infos.start + (file[infos.start] ? 8 : 6), infos.end)) {
    const idLength = file[start] === 3 ? 4 : 2;
    const name = start + 4 + idLength + 2;
    const type = textAt(file, name, Math.min(name + 4, end));
    if (type === 'Exif' || type === 'mime') details.set(numberAt(file, start + 4, idLength), type);
  }
  let emptied = 0;
  for (const { item, isInside, from, length } of readPlaces(file, places.start)) {
    if (!details.has(item)) continue;
    const start = from + (isInside ? (data?.start ?? file.length) : 0);
    const content = file.subarray(start, start + length);
    emptied += content.length;
    // Places that overlap could keep the server busy for minutes.
    if (emptied > file.length) refuse('picture');
    content.fill(0);
    // Some programs refuse pictures with Exif data that has no header.
    if (details.get(item) === 'Exif' && length >= 18) write(content, 'MM\0*\0\0\0\x08', 4);
  }
}

interface Place {
  item: number;
  /** Within the data of the description, not of the file. */
  isInside: boolean;
  from: number;
  length: number;
}

function readPlaces(file: Uint8Array, start: number): Place[] {
  let at = start + 4;
  const read = (length: number) => {
    at += length;
    return numberAt(file, at - length, length);
  };
  const version = file[start]!;
  const sizes = read(2);
  const [offsetSize, lengthSize, baseSize, indexSize] = [12, 8, 4, 0].map((shift) => (sizes >> shift) & 15) as [
    number,
    number,
    number,
    number,
  ];
  const places: Place[] = [];
  for (let count = read(version < 2 ? 2 : 4); count > 0; count -= 1) {
    const item = read(version < 2 ? 2 : 4);
    const isInside = version > 0 && (read(2) & 15) === 1;
    read(2);
    const base = read(baseSize);
    for (let extents = read(2); extents > 0; extents -= 1) {
      if (version > 0) read(indexSize);
      if (places.length === MOST_PLACES) refuse('picture');
      places.push({ item, isInside, from: base + read(offsetSize), length: read(lengthSize) });
    }
  }
  return places;
}
