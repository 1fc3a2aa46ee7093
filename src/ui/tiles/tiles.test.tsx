import { beforeAll, describe, expect, test, vi } from 'vitest';
import { encodeBase64 } from '../../base/files/base64';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { DEFAULT_IMAGE_CROP } from '../../model/records/image-crop';
import { keptCopy } from '../../shell/files/kept-copies';
import { borrowPdf } from '../../shell/pdf/shared-pdf';
import { makePdf, pdfAddress } from '../../testing/make-pdf';
import { show } from '../../testing/show';
import { CroppedImage } from '../crop/cropped-image';
import '../styles/index.css';
import { ElementImage } from './element-image';
import { elementPicture, type PictureUse } from './element-picture';
import { FolderFace } from './folder-face';
import { TileArt } from './tile-art';

// The library for PDFs and its worker may take long to arrive on a busy machine.
beforeAll(() => borrowPdf(pdfAddress([{ text: '' }])).document);

const art = (place: HTMLElement) => place.querySelector<HTMLElement>('.korvo-tile-art')!;

test.each([
  ['image', undefined, 'system', 'icons-574/image.webp'],
  ['image', '/projects/order.webp', 'cover', '/projects/order.webp'],
  ['book', '/plexa/assets/icons-573/task.webp', 'system', 'icons-574/task.webp'],
])('a tile for %s with the picture %s shows %s art', (name, source, kind, path) => {
  const { place } = show(<TileArt plane="order" name={name} source={source} data-own="x" />);
  expect(art(place).dataset).toMatchObject({ tileArt: kind, tilePlane: 'order', own: 'x' });
  expect(place.querySelector('img')!.src).toContain(path);
});

const DAMAGED = 'data:image/png;base64,AAAA';
/** 16383 x 16383 pixels of one colour. The browser would need a gigabyte and half a minute to show it. */
const ENDLESS = 'data:image/webp;base64,UklGRhwAAABXRUJQVlA4TBAAAAAv/r//DyhQgQvS/wIAAAAA';

test.each([
  ['damaged picture', <ElementImage key="" source={DAMAGED} />],
  ['damaged picture that is cropped', <CroppedImage key="" src={DAMAGED} crop={DEFAULT_IMAGE_CROP} />],
  ['small file with far too many pixels', <ElementImage key="" source={ENDLESS} />],
])('a %s is replaced by a drawing', async (_, picture) => {
  const { place } = show(picture);
  await vi.waitFor(() => expect(place.querySelector('img')!.src).toContain('icons-574/image.webp'));
});

describe('the preview of a folder', () => {
  const member = (title: string, fields: Partial<ElementTreeItem> = {}) =>
    ({ key: title, title, kind: 'text', isCategory: false, children: [], ...fields }) as unknown as ElementTreeItem;
  const members = [
    member('Tomaten vorziehen', { cover: '/projects/order.webp' }),
    member('Saatgut.pdf', { url: 'https://a.example/saat.pdf' }),
    member('Werkzeug', { isCategory: true }),
    ...['vier', 'fünf', 'sechs'].map((title) => member(title)),
  ];
  const face = (count: number, plane: string, cover?: string) =>
    show(
      <FolderFace
        folderKey="f"
        members={members.slice(0, count)}
        color="#d9c3a2"
        plane={plane}
        label="Mein Garten"
        cover={cover}
      />,
    ).place.firstElementChild as HTMLElement;

  test.each([
    [6, undefined, { folderFace: 'members', folderCount: '4' }, 'SAWEVI'],
    [6, '/plexa/assets/icons-574/folder.webp', { folderFace: 'members', folderCount: '4' }, 'SAWEVI'],
    [2, '/projects/bib.webp', { folderFace: 'cover', folderCount: '2' }, ''],
    [0, undefined, { folderFace: 'title', folderCount: '0' }, 'MG'],
  ])('on the table, with %i members and the cover %s', (count, cover, marks, letters) => {
    const folder = face(count, 'order', cover);
    expect(folder.dataset).toMatchObject(marks);
    expect(folder.textContent).toBe(letters);
  });

  test('elsewhere, as small tiles', () => {
    expect([0, 1, 4, 5].map((count) => face(count, 'elements').dataset.previewSize)).toEqual([
      'four',
      'one',
      'four',
      'nine',
    ]);
    expect(face(0, 'elements').textContent, 'an empty folder shows its initials').toBe('MG');
    const icons = [...face(3, 'elements').querySelectorAll('img')].map(({ src }) => src.split('/').at(-1));
    expect(icons).toEqual(['order.webp', 'book.jpg', 'folder.webp']);
  });
});

test('an uploaded PDF shows its first page, which is drawn once and kept for the next start', async () => {
  const text = `Seite ${Math.random()}`;
  const source = `data:application/pdf;base64,${btoa(makePdf([{ text }, { text: 'zwei', width: 900, height: 300 }]))}`;
  const { place } = show(<TileArt plane="order" name="pdf" source={source} style={{ width: 96, height: 96 }} />);
  const image = place.querySelector('img')!;
  await vi.waitFor(() => expect(image.src).toMatch(/^blob:/));
  await image.decode();
  expect(image.naturalHeight / image.naturalWidth).toBeCloseTo(842 / 595, 1);

  expect((await keptCopy(source, 512, makeNew)).type).toBe('image/webp');
  expect(await (await keptCopy(source, 1536, makeNew)).text()).toBe('new');
});

/** A page of 2 kB with 10 ** 12 rectangles: each of its forms draws the next one ten times. */
function endlessPdf(): string {
  const draw = '/F Do '.repeat(10);
  const next = (at: number) => `/Resources<</XObject<</F ${at + 1} 0 R>>>>`;
  const stream = (content: string) => `/Length ${content.length}>>stream\n${content}\nendstream`;
  const form = '<</Subtype/Form/BBox[0 0 99 99]';
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Count 1/Kids[3 0 R]>>',
    `<</Type/Page/Parent 2 0 R/MediaBox[0 0 99 99]/Contents 4 0 R${next(4)}>>`,
    `<<${stream(draw)}`,
    ...Array.from({ length: 11 }, (_, at) => form + next(at + 5) + stream(draw)),
    form + stream('0 0 9 9 re f'),
  ];
  return `%PDF-1.7\n${objects.map((object, at) => `${at + 1} 0 obj\n${object}\nendobj\n`).join('')}trailer\n<</Root 1 0 R>>`;
}

test('a PDF whose page never ends is given up, and the one after it is shown', async () => {
  vi.spyOn(AbortSignal, 'timeout').mockReturnValueOnce(AbortSignal.timeout(1000));
  const sources = [`data:application/pdf;base64,${btoa(endlessPdf())}`, pdfAddress([{ text: 'Rechnung' }])];
  const { place } = show(sources.map((source) => <ElementImage key={source} source={source} />));
  const [endless, next] = place.querySelectorAll('img');
  await vi.waitFor(() => expect(next!.src).toMatch(/^blob:/));
  expect(endless!.src).toContain('icons-574/image.webp');
  vi.restoreAllMocks();
});

test('on an enlarged page, a photo is shown as it was taken', async () => {
  const { data, width, height } = new ImageData(1800, 60);
  crypto.getRandomValues(new Uint8Array(data.buffer, 0, 65_536));
  const canvas = new OffscreenCanvas(width, height);
  canvas.getContext('2d')!.putImageData(new ImageData(data, width), 0, 0);
  const bytes = new Uint8Array(await (await canvas.convertToBlob()).arrayBuffer());
  const photo = `data:image/png;base64,${encodeBase64(bytes)}`;
  const { place } = show(<ElementImage source={photo} size="page" alt="Foto" />);
  const image = place.querySelector('img')!;
  await vi.waitFor(() => expect(image.naturalWidth).toBe(1536));
  Object.defineProperty(visualViewport, 'scale', { value: 2, configurable: true });
  visualViewport!.dispatchEvent(new Event('resize'));
  await vi.waitFor(() => expect(image.naturalWidth).toBe(1800));
  Reflect.deleteProperty(visualViewport!, 'scale');
});

const makeNew = async () => new Blob(['new']);

describe('a photo from a phone', () => {
  /** The pixels are stored rotated, as cameras do, with the orientation in the metadata; the upper half is red. */
  async function uprightPhoto(): Promise<string> {
    const canvas = new OffscreenCanvas(1200, 800);
    const context = canvas.getContext('2d')!;
    const noise = context.createImageData(1200, 800);
    for (let at = 0; at < noise.data.length; at += 4) {
      noise.data[at] = (at / 4) % 1200 < 600 ? 255 : 0;
      noise.data[at + 1] = Math.random() * 90;
      noise.data[at + 3] = 255;
    }
    context.putImageData(noise, 0, 0);
    const bytes = new Uint8Array(await (await canvas.convertToBlob({ type: 'image/jpeg' })).arrayBuffer());
    const turned = [0xff, 0xe1, 0, 34, 69, 120, 105, 102, 0, 0, 77, 77, 0, 42, 0, 0, 0, 8, 0, 1];
    turned.push(1, 0x12, 0, 3, 0, 0, 0, 1, 0, 6, 0, 0, 0, 0, 0, 0);
    const photo = new Uint8Array([...bytes.slice(0, 2), ...turned, ...bytes.slice(2)]);
    return `data:image/jpeg;base64,${encodeBase64(photo)}`;
  }

  test('is shown as a small, upright copy, created once for all tiles and visits, and only when visible', async () => {
    const photo = await uprightPhoto();
    expect(photo.length).toBeGreaterThan(300_000);
    const tile = <TileArt plane="elements" name="image" source={photo} style={{ width: 96, height: 96 }} />;
    const { place, update } = show(
      <>
        {tile}
        {tile}
        <div style={{ height: 5000 }} />
        {tile}
      </>,
    );
    const images = [...place.querySelectorAll('img')];
    expect(images.map((image) => image.hasAttribute('src'))).toEqual([false, false, false]);
    await vi.waitFor(() => expect(images[0]!.src).toMatch(/^blob:/));
    await images[0]!.decode();
    expect([images[0]!.naturalWidth, images[0]!.naturalHeight]).toEqual([341, 512]);
    expect(images[1]!.src).toBe(images[0]!.src);
    expect(images[2]!.hasAttribute('src')).toBe(false);
    expect((await keptCopy(photo, 512, makeNew)).type).toBe('image/jpeg');

    const canvas = new OffscreenCanvas(1, 2);
    const context = canvas.getContext('2d')!;
    context.drawImage(images[0]!, 0, 0, 1, 2);
    const [top = 0, , , , below = 0] = context.getImageData(0, 0, 1, 2).data;
    expect(top).toBeGreaterThan(200);
    expect(below).toBeLessThan(50);

    images[2]!.scrollIntoView();
    await vi.waitFor(() => expect(images[2]!.src).toBe(images[0]!.src));
    update(null);
  });

  test('is loaded before the surrounding tiles when it is opened', async () => {
    const photos = await Promise.all([uprightPhoto(), uprightPhoto()]);
    const ready: string[] = [];
    const ask = (photo: string, size: PictureUse) => elementPicture(photo, () => ready.push(size), size);
    const giveBack = [...photos.map((photo) => ask(photo, 'tile')), ask(photos[1]!, 'page')];
    await vi.waitFor(() => expect(ready).toEqual(['page', 'tile', 'tile']));
    for (const end of giveBack) end();
  });
});
