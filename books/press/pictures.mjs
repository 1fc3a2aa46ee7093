import { fileURLToPath } from 'node:url';
import sharp from 'sharp';

const ROOT = fileURLToPath(new URL('../../', import.meta.url));

const WIDTH = 1000;

/** The pictures that a book's pages show, by path, in a form that a PDF can hold. */
export async function loadPictures(book) {
  const paths = new Set(book.pages.flatMap(({ look }) => look?.picture ?? []));
  const loaded = new Map();
  for (const path of paths) loaded.set(path, await loadPicture(ROOT + path, book.height / book.width));
  return (path) => loaded.get(path);
}

/** On a taller page the picture's ground goes on above and below it. */
async function loadPicture(file, ratio) {
  const original = sharp(file).flatten({ background: '#fff' });
  const { data: picture, info } = await original
    .resize({ width: WIDTH, withoutEnlargement: true })
    .png()
    .toBuffer({ resolveWithObject: true });
  const { width, height } = info;
  const missing = Math.max(0, Math.round((width * ratio - height) / 2));
  // Only the outermost strip is plain ground; repeated it shows no seam.
  const strip = Math.round(height * 0.045);
  const [head, foot] = await Promise.all(
    [0, height - strip].map((top) => sharp(picture).extract({ left: 0, top, width, height: strip }).toBuffer()),
  );
  const strips = Array.from({ length: Math.ceil(missing / strip) }, (_, index) => [
    { input: head, left: 0, top: missing - (index + 1) * strip },
    { input: foot, left: 0, top: missing + height + index * strip },
  ]);
  return sharp({ create: { width, height: height + 2 * missing, channels: 3, background: '#fff' } })
    .composite([...strips.flat(), { input: picture, left: 0, top: missing }])
    .jpeg({ quality: 72, mozjpeg: true })
    .toBuffer();
}
