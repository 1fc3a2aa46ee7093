import { describe, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { DEFAULT_IMAGE_CROP } from '../../model/records/image-crop';
import { show } from '../../testing/show';
import '../styles/index.css';
import { CropEditor } from './crop-editor';
import { CroppedImage, type CropSizes } from './cropped-image';
import { type PictureAsset, renderSquareCover } from './square-cover';

/** Three upright stripes: red, green, blue. */
function stripes(width: number, height: number, name = 'photo.jpeg'): PictureAsset {
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width, height });
  const context = canvas.getContext('2d')!;
  for (const [index, colour] of ['red', 'lime', 'blue'].entries()) {
    context.fillStyle = colour;
    context.fillRect((index * width) / 3, 0, width / 3 + 1, height);
  }
  return { name, mime: 'image/jpeg', src: canvas.toDataURL('image/jpeg') };
}

async function read(src: string) {
  const picture = new Image();
  picture.src = src;
  await picture.decode();
  const canvas = document.createElement('canvas');
  const { naturalWidth: width, naturalHeight: height } = picture;
  Object.assign(canvas, { width, height });
  const context = canvas.getContext('2d')!;
  context.drawImage(picture, 0, 0);
  const colourAt = (share: number) => {
    const [red = 0, green = 0, blue = 0] = context.getImageData(
      Math.floor(share * (width - 1)),
      height >> 1,
      1,
      1,
    ).data;
    return red > 128 ? 'red' : green > 128 ? 'green' : blue > 128 ? 'blue' : 'dark';
  };
  return { width, height, colours: [0, 0.5, 1].map(colourAt) };
}

describe('the cover crop', () => {
  const open = (asset: PictureAsset) => {
    const calls = { onSave: vi.fn(), onCancel: vi.fn(), onError: vi.fn() };
    const { place, update } = show(<CropEditor asset={asset} {...calls} />);
    return { ...calls, update, frame: place.querySelector<HTMLElement>('.vx-crop-frame')!, place };
  };
  const save = () => page.getByRole('button', { name: 'Fertig' }).click();

  test('saves the visible part as a square of at most 1536 pixels', async () => {
    const { onSave, frame, place } = open({ ...stripes(4000, 3000), id: 'a' } as PictureAsset);
    const picture = place.querySelector('img')!;
    // Dragging far to the right aligns the left edges of picture and frame, once everything is measured.
    const pointer = { bubbles: true, isPrimary: true, pointerId: 1 };
    frame.setPointerCapture = () => {};
    await vi.waitFor(() => {
      frame.dispatchEvent(new PointerEvent('pointerdown', { ...pointer, clientX: 100, clientY: 100 }));
      frame.dispatchEvent(new PointerEvent('pointermove', { ...pointer, clientX: 900, clientY: 100 }));
      frame.dispatchEvent(new PointerEvent('pointerup', pointer));
      expect(picture.style.objectPosition).toBe('0% 50%');
    });

    await save();
    await vi.waitFor(() => expect(onSave).toHaveBeenCalledOnce());
    const cover = onSave.mock.calls[0]![0];
    expect(cover).toMatchObject({ id: 'a', name: 'photo.webp', mime: 'image/webp' });
    // A square of 4000 × 3000 shows three quarters of its width: red, green, and just a little blue.
    expect(await read(cover.src)).toEqual({ width: 1536, height: 1536, colours: ['red', 'green', 'blue'] });
  });

  test.each([
    ['archive.tar.gz', 'archive.tar.webp'],
    ['scan', 'scan.webp'],
  ])('names the cover of %s after its file and never enlarges it', async (name, expected) => {
    const { onSave } = open(stripes(80, 60, name));
    await save();
    await vi.waitFor(() => expect(onSave).toHaveBeenCalledOnce());
    const cover = onSave.mock.calls[0]![0];
    expect(cover.name).toBe(expected);
    expect(await read(cover.src)).toMatchObject({ width: 60, height: 60 });
  });

  test('reports a file that isn’t a picture, and stays open', async () => {
    const { onSave, onError } = open({ name: 'a.png', mime: 'image/png', src: 'data:image/png;base64,AAAA' });
    await save();
    await vi.waitFor(() => expect(onError).toHaveBeenCalledOnce());
    expect(onSave).not.toHaveBeenCalled();
    await expect.element(page.getByRole('button', { name: 'Fertig' })).toBeEnabled();
  });
});

test('a cropped picture is positioned by its crop, measured or not', async () => {
  const { src } = stripes(400, 200);
  const onMeasure = vi.fn<(sizes: CropSizes) => void>();
  const turned = { ...DEFAULT_IMAGE_CROP, x: 0, rotation: 90, flip: true } as const;
  const box = (crop: typeof turned | typeof DEFAULT_IMAGE_CROP) => (
    <div style={{ position: 'relative', width: 100, height: 100 }}>
      <CroppedImage src={src} crop={crop} onMeasure={onMeasure} />
    </div>
  );
  const { place, update } = show(box(turned));
  const picture = place.querySelector('img')!;
  await vi.waitFor(() =>
    expect(onMeasure).toHaveBeenLastCalledWith({
      naturalWidth: 400,
      naturalHeight: 200,
      boxWidth: 100,
      boxHeight: 100,
    }),
  );
  expect(picture.style).toMatchObject({ width: '200px', height: '100px', left: '50px', top: '50px' });
  expect(picture.style.transform).toBe('translate(-50%, -50%) rotate(90deg) scaleX(-1)');

  update(box({ ...DEFAULT_IMAGE_CROP, x: 1 }));
  expect(picture.style).toMatchObject({ objectFit: 'cover', objectPosition: '100% 50%' });
  update(box({ ...DEFAULT_IMAGE_CROP, x: 1, fit: 'contain' }));
  expect(getComputedStyle(picture).objectPosition).toBe('50% 50%');
  expect(JSON.parse(place.querySelector<HTMLElement>('.vx-cropped-image')!.dataset.imageCrop!)).toMatchObject({ x: 1 });
});

test.each([
  ['#2a6', 'Beet.jpg'],
  ['transparent', 'Beet.png'],
])('a browser that can’t write WebP stores a cover on %s as %s', async (ground, name) => {
  const write = OffscreenCanvas.prototype.convertToBlob;
  vi.spyOn(OffscreenCanvas.prototype, 'convertToBlob').mockImplementation(function (this: OffscreenCanvas, options) {
    return write.call(this, options?.type === 'image/webp' ? {} : options);
  });
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="200" height="100"><path fill="${ground}" d="M0 0h200v100H0z"/></svg>`;
  const picture = { name: 'Beet.svg', src: `data:image/svg+xml,${encodeURIComponent(drawing)}`, mime: 'image/svg+xml' };
  expect(await renderSquareCover(picture, DEFAULT_IMAGE_CROP)).toMatchObject({ name });
  vi.restoreAllMocks();
});
