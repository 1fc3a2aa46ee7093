import { crc32, deflateSync } from 'node:zlib';
import { describe, expect, it } from 'vitest';
import { publishable } from './publishable';

const bytes = (text: string): Buffer => Buffer.from(text, 'latin1');
const number = (value: number, length = 4): Buffer => {
  const buffer = Buffer.alloc(length);
  buffer.writeUIntBE(value, 0, length);
  return buffer;
};
const little = (value: number): Buffer => number(value).reverse();
const PLACE = 'Bremen 53.08, 8.8';

/** Turned to the right, with one more entry for the place. */
const EXIF = `MM\0*\0\0\0\x08\0\x02\x01\x12\0\x03\0\0\0\x01\0\x06\0\0\x88\x25\0\x04\0\0\0\x01\0\0\0\0\0\0\0\0${PLACE}`;
const UPRIGHT = `${EXIF.slice(0, 8)}\0\x01${EXIF.slice(10, 22)}\0\0\0\0`;

const segment = (marker: number, content: string): Buffer =>
  Buffer.concat([Buffer.of(0xff, marker), number(content.length + 2, 2), bytes(content)]);
const frame = segment(0xc0, '\x08\0\x10\0\x10\x01\x01\x11\0');
const scan = Buffer.concat([segment(0xda, 'head'), bytes('data\xff\0\xff\xd3data')]);

const chunk = (type: string, content: Buffer): Buffer => {
  const named = Buffer.concat([bytes(type), content]);
  return Buffer.concat([number(content.length), named, number(crc32(named))]);
};
const png = (side: number, ...details: Buffer[]): Buffer =>
  Buffer.concat([
    bytes('\x89PNG\r\n\x1a\n'),
    chunk('IHDR', Buffer.concat([number(side), number(side), Buffer.of(1, 0, 0, 0, 0)])),
    ...details,
    chunk('IDAT', deflateSync(Buffer.alloc(side * (1 + Math.ceil(side / 8))))),
    chunk('IEND', Buffer.alloc(0)),
  ]);

const riffChunk = (type: string, content: Buffer): Buffer =>
  Buffer.concat([bytes(type), little(content.length), content, Buffer.alloc(content.length % 2)]);
const webp = (flags: number, ...details: Buffer[]): Buffer => {
  const header = riffChunk('VP8X', Buffer.of(flags, 0, 0, 0, 15, 0, 0, 15, 0, 0));
  const content = Buffer.concat([bytes('WEBP'), header, riffChunk('VP8L', bytes('picture')), ...details]);
  return Buffer.concat([bytes('RIFF'), little(content.length), content]);
};

const gif = (...details: string[]): Buffer =>
  bytes(`GIF89a\x10\0\x10\0\0\0\0${details.join('')}!\xf9\x04\0\0\0\0\0,\0\0\0\0\x10\0\x10\0\0\x02\x02ab\0;`);
const repeat = '!\xff\x0bNETSCAPE2.0\x03\x01\0\0\0';

const box = (type: string, ...content: Buffer[]): Buffer => {
  const whole = Buffer.concat(content);
  return Buffer.concat([number(whole.length + 8), bytes(type), whole]);
};
/** An AVIF picture whose second item is Exif data, beside the picture or within its description. */
const avif = (exif: string, isInside: boolean, ...further: Buffer[]): Buffer => {
  const info = (id: number, type: string) => box('infe', bytes(`\x02\0\0\0\0${String.fromCharCode(id)}\0\0${type}\0`));
  const build = (start: number): Buffer => {
    const place = (id: number, isWithin: boolean, from: number, length: number) =>
      Buffer.concat([
        number(id, 2),
        number(isWithin ? 1 : 0, 2),
        Buffer.alloc(2),
        number(1, 2),
        number(from),
        number(length),
      ]);
    const places = [place(1, false, start, 7), place(2, isInside, isInside ? 0 : start + 7, exif.length)];
    const meta = box(
      'meta',
      Buffer.alloc(4),
      box('iinf', bytes('\0\0\0\0\0\x02'), info(1, 'av01'), info(2, 'Exif')),
      box('iloc', bytes('\x01\0\0\0\x44\0\0\x02'), ...places),
      box('iprp', box('ispe', Buffer.alloc(4), number(16), number(16))),
      ...further,
      ...(isInside ? [box('idat', bytes(exif))] : []),
    );
    const film = box('mdat', bytes(`picture${isInside ? '' : exif}`));
    return Buffer.concat([box('ftyp', bytes('avif\0\0\0\0avifmif1')), meta, film]);
  };
  return build(build(0).indexOf('picture'));
};
const film = (place: Buffer): Buffer =>
  Buffer.concat([
    box('ftyp', bytes('isom\0\0\0\0')),
    box('mdat', bytes('film')),
    box('moov', box('mvhd'), box('trak', place), place),
  ]);

const element = (id: string, ...content: Buffer[]): Buffer => {
  const whole = Buffer.concat(content);
  return Buffer.concat([Buffer.from(id, 'hex'), Buffer.of(0x80 + whole.length), whole]);
};
const webm = (title: Buffer, tags: Buffer): Buffer =>
  Buffer.concat([
    element('1a45dfa3', bytes('webm')),
    element('18538067', element('1549a966', title), tags, element('1f43b675', bytes('film'))),
  ]);
/** An element without content, whose own size has eight bytes. */
const emptied = (length: number): Buffer =>
  Buffer.concat([Buffer.of(0xec, 1, 0, 0, 0), number(length - 9), Buffer.alloc(length - 9)]);

/** The second page of a sound, with a comment that ends on it. */
const ogg = (comment: string, checksum: number): Buffer => {
  const page = (content: string, sum: number) =>
    Buffer.concat([bytes('OggS'), Buffer.alloc(18), little(sum), Buffer.of(1, content.length), bytes(content)]);
  return Buffer.concat([page('\x01vorbis', 7), page(`\x03vorbis${comment}`, checksum), page('sound', 7)]);
};

const wav = (...details: Buffer[]): Buffer => {
  const chunks = [riffChunk('fmt ', bytes('format')), ...details, riffChunk('data', bytes('sound'))];
  const content = Buffer.concat([bytes('WAVE'), ...chunks]);
  return Buffer.concat([bytes('RIFF'), little(content.length), content]);
};
const sound = bytes('\xff\xfb\x90\x44sound');

const start = Buffer.of(0xff, 0xd8);
const end = Buffer.of(0xff, 0xd9);
const upright = segment(0xe1, `Exif\0\0${UPRIGHT}`);
const profile = segment(0xe2, 'ICC_PROFILE');
const jpegDetails = [
  segment(0xe1, `Exif\0\0${EXIF}`),
  segment(0xe1, `http://ns.adobe.com/xap/1.0/ ${PLACE}`),
  Buffer.of(0xff, 0xff),
  segment(0xfe, PLACE),
  segment(0xe5, `\0${PLACE}`),
];
const exifBox = `\0\0\0\0${EXIF}`;
const emptyExif = `\0\0\0\0${EXIF.slice(0, 8)}`.padEnd(exifBox.length, '\0');

const FILES: Readonly<Record<string, readonly [given: Buffer, published: Buffer]>> = {
  // A progressive photo has several scans; phones append films and previews.
  JPEG: [
    Buffer.concat([start, ...jpegDetails, profile, frame, scan, scan, end, bytes(PLACE)]),
    Buffer.concat([start, upright, profile, frame, scan, scan, end]),
  ],
  PNG: [png(16, chunk('eXIf', bytes(EXIF)), chunk('tEXt', bytes(PLACE))), png(16, chunk('eXIf', bytes(UPRIGHT)))],
  WebP: [webp(0x1c, riffChunk('EXIF', bytes(EXIF)), riffChunk('XMP ', bytes(PLACE))), webp(0x10)],
  GIF: [gif(repeat, `!\xfe${String.fromCharCode(PLACE.length)}${PLACE}\0`), gif(repeat)],
  AVIF: [avif(exifBox, false), avif(emptyExif, false)],
  'AVIF with data inside': [avif(exifBox, true), avif(emptyExif, true)],
  MP4: [film(box('udta', box('\xa9xyz', bytes(PLACE)))), film(box('free', Buffer.alloc(PLACE.length + 8)))],
  'AVIF with XML': [
    avif(exifBox, true, box('xml ', bytes(`\0\0\0\0${PLACE}`))),
    avif(emptyExif, true, box('free', Buffer.alloc(PLACE.length + 4))),
  ],
  'MP4 with XML beside it': [
    Buffer.concat([
      film(Buffer.of()),
      box('meta', Buffer.alloc(4), box('hdlr'), box('xml ', bytes(`\0\0\0\0${PLACE}`))),
    ]),
    Buffer.concat([film(Buffer.of()), box('free', Buffer.alloc(PLACE.length + 24))]),
  ],
  'MP4 without a type': [
    film(box('udta', box('\xa9xyz', bytes(PLACE)))).subarray(16),
    film(box('free', Buffer.alloc(PLACE.length + 8))).subarray(16),
  ],
  WebM: [
    webm(element('7ba9', bytes(PLACE)), element('1254c367', bytes(PLACE))),
    webm(emptied(PLACE.length + 3), emptied(PLACE.length + 5)),
  ],
  Ogg: [ogg(`\0\0\0\0\x01\0\0\0\x11\0\0\0${PLACE}\x01`, 7), ogg(`\0\0\0\0\0\0\0\0\x01`.padEnd(30, '\0'), 0x7d281bf4)],
  MP3: [Buffer.concat([bytes(`ID3\x03\0\0\0\0\0\x11${PLACE}`), sound, bytes(`TAG${PLACE}`.padEnd(128))]), sound],
  WAV: [wav(riffChunk('LIST', bytes(PLACE))), wav()],
};

describe.each(Object.entries(FILES))('%s', (_, [given, published]) => {
  it('loses the place and all other details, but stays upright', () => {
    expect(given.includes('Bremen')).toBe(true);
    expect(Buffer.from(publishable(given))).toEqual(published);
    expect(Buffer.from(publishable(published))).toEqual(published);
  });

  it('loses them wherever the file was cut off', () => {
    for (let length = 12; length < given.length; length += 1) {
      let cleaned: Uint8Array;
      try {
        cleaned = publishable(given.subarray(0, length));
      } catch (error) {
        expect((error as Error).message).toBe('picture');
        continue;
      }
      expect(Buffer.from(cleaned).includes('Bre'), `${length} bytes`).toBe(false);
    }
  });
});

it('refuses pictures that would fill the memory of their readers', () => {
  expect(png(16_000).length).toBeLessThan(40_000);
  expect(() => publishable(png(16_000))).toThrow('picture');
  // 50 megapixels
  expect(() => publishable(png(7094))).not.toThrow();
});

it('knows the size of pictures whose beginning names a smaller one', () => {
  const large = gif().toString('latin1').replace(',\0\0\0\0\x10\0\x10\0', ',\0\0\0\0\0\x40\0\x40');
  expect(() => publishable(bytes(large))).toThrow('picture');
  const tile = avif(exifBox, false);
  const whole = box('free', box('ispe', Buffer.alloc(4), number(16_000), number(16_000)));
  expect(() => publishable(Buffer.concat([tile, whole]))).toThrow('picture');
});

it.each([
  ['without end', Buffer.concat([number(2, 2), number(0, 2), number(65_535, 2)]), 0, 65_535],
  ['again and again', Buffer.concat([number(2, 2), number(0, 2), number(1, 2), number(400), number(1000)]), 0x44, 9],
])('refuses a small picture whose details lie in its file %s', (_, place, sizes, count) => {
  const info = box('infe', bytes('\x02\0\0\0\0\x02\0\0Exif\0'));
  const places = Array.from({ length: count }, () => place);
  const meta = box(
    'meta',
    Buffer.alloc(4),
    box('iinf', bytes('\0\0\0\0\0\x01'), info),
    box('iloc', Buffer.alloc(4), Buffer.of(sizes, 0), number(count, 2), ...places),
    box('iprp', box('ispe', Buffer.alloc(4), number(16), number(16))),
  );
  const picture = Buffer.concat([box('ftyp', bytes('avif\0\0\0\0avifmif1')), meta, box('mdat', Buffer.alloc(2000))]);
  expect(() => publishable(picture)).toThrow('picture');
});

it('refuses pictures of millions of empty parts', () => {
  const picture = Buffer.concat([gif().subarray(0, 13), Buffer.alloc(3_000_000, bytes('!\xf9\0'))]);
  expect(() => publishable(picture)).toThrow('picture');
});

it('leaves other files as they are', () => {
  for (const file of [bytes('%PDF-1.7'), bytes('PK'), Buffer.of()]) expect(publishable(file)).toBe(file);
});
