import { existsSync, mkdirSync } from 'node:fs';
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import sharp from 'sharp';

const WIDTH = 1400;
const AT_ONCE = 8;

/**
 * Draws the pages of a PDF as pictures: 001.webp, 002.webp, … `pages` are those of the book it was made from. A page
 * that `isSame` keeps the picture it has.
 */
export async function drawPages(pdf, pages, folder, isSame) {
  mkdirSync(folder, { recursive: true });
  const document = await getDocument({ data: new Uint8Array(pdf), verbosity: 0 }).promise;
  const files = [];
  let encoding = [];
  for (const [index, { look }] of pages.entries()) {
    const file = `${folder}/${String(index + 1).padStart(3, '0')}.webp`;
    if (isSame(index) && existsSync(file)) continue;
    const page = await document.getPage(index + 1);
    const scale = WIDTH / page.getViewport({ scale: 1 }).width;
    const viewport = page.getViewport({ scale });
    const { canvas, context } = document.canvasFactory.create(WIDTH, Math.round(viewport.height));
    await page.render({ canvas, viewport }).promise;
    const { width, height } = canvas;
    const pixels = Buffer.from(context.getImageData(0, 0, width, height).data.buffer);
    files.push(file);
    // Several are written at once, but never so many that they fill the memory.
    encoding.push(write(file, pixels, { width, height, channels: 4 }, Boolean(look?.picture)));
    if (encoding.length === AT_ONCE) {
      await Promise.all(encoding);
      encoding = [];
    }
  }
  await Promise.all(encoding);
  await document.destroy();
  return files;
}

/** Letters on paper need few colours and sharp edges; a painting is the other way round. */
async function write(file, pixels, raw, isPainted) {
  const image = sharp(pixels, { raw }).flatten({ background: '#fff' });
  if (isPainted) return image.webp({ quality: 84, effort: 5, smartSubsample: true }).toFile(file);
  const fewColours = await image.png({ palette: true, colours: 16, quality: 60, dither: 0, effort: 4 }).toBuffer();
  return sharp(fewColours).webp({ lossless: true, effort: 4 }).toFile(file);
}
