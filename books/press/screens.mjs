import { mkdirSync, writeFileSync } from 'node:fs';
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import sharp from 'sharp';

const WIDTH = 1400;

/** Draws every page of a PDF as a picture: 001.webp, 002.webp, … */
export async function drawPages(pdf, folder) {
  mkdirSync(folder, { recursive: true });
  const document = await getDocument({ data: new Uint8Array(pdf), verbosity: 0 }).promise;
  const files = [];
  for (let number = 1; number <= document.numPages; number++) {
    const page = await document.getPage(number);
    const scale = WIDTH / page.getViewport({ scale: 1 }).width;
    const viewport = page.getViewport({ scale });
    const { canvas } = document.canvasFactory.create(WIDTH, Math.round(viewport.height));
    await page.render({ canvas, viewport }).promise;
    const file = `${folder}/${String(number).padStart(3, '0')}.webp`;
    writeFileSync(file, await encode(canvas));
    files.push(file);
  }
  await document.destroy();
  return files;
}

/** Letters on paper need few colours and sharp edges; a painting is the other way round. */
async function encode(canvas) {
  const { width, height } = canvas;
  const raw = Buffer.from(canvas.getContext('2d').getImageData(0, 0, width, height).data.buffer);
  const image = () => sharp(raw, { raw: { width, height, channels: 4 } }).flatten({ background: '#fff' });
  const few = await image().png({ palette: true, colours: 12, dither: 0, effort: 7 }).toBuffer();
  const lossless = await sharp(few).webp({ lossless: true, effort: 6 }).toBuffer();
  if (lossless.length < 90_000) return lossless;
  return image().webp({ quality: 70, effort: 6, smartSubsample: true }).toBuffer();
}
