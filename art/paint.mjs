import { spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { chromium } from 'playwright';
import sharp from 'sharp';
import { pictures } from './pictures.mjs';
import { sheetPage } from './sheet.mjs';

const require = createRequire(import.meta.url);
const face = (family, file) =>
  `@font-face{font-family:"${family}";font-weight:200 900;src:url(data:font/woff2;base64,${readFileSync(require.resolve(`@fontsource-variable/${file}-wght-normal.woff2`)).toString('base64')})}`;
const fonts = [
  ['Literata', 'literata/files/literata-latin'],
  ['Literata Ext', 'literata/files/literata-latin-ext'],
  ['Schibsted Grotesk', 'schibsted-grotesk/files/schibsted-grotesk-latin'],
  ['Noto Naskh Arabic', 'noto-naskh-arabic/files/noto-naskh-arabic-arabic'],
]
  .map(([family, file]) => face(family, file))
  .join('');

/* ── Painted by the browser ── */
/** `cut` makes edges uneven as scissors do and gives the paper its grain; `lay` is the thickness of a piece on top. */
const filters = (p) => `<defs>
<filter id="cut" x="-4%" y="-4%" width="108%" height="108%"><feTurbulence type="fractalNoise" baseFrequency=".028" numOctaves="3" seed="3" result="n"/><feDisplacementMap in="SourceGraphic" in2="n" scale="${p.rough ?? 6}" xChannelSelector="R" yChannelSelector="G" result="d"/>${p.grain === 0 ? '' : `<feTurbulence type="fractalNoise" baseFrequency=".55" numOctaves="2" seed="8"/><feColorMatrix type="matrix" values="0 0 0 0 .12  0 0 0 0 .14  0 0 0 0 .12  0 0 0 ${p.grain ?? 0.5} ${-0.37 * (p.grain ?? 0.5)}"/><feComposite in2="d" operator="in" result="g"/><feMerge><feMergeNode in="d"/><feMergeNode in="g"/></feMerge>`}</filter>
<filter id="lay" x="-10%" y="-10%" width="120%" height="125%"><feDropShadow dx="0" dy="3.4" stdDeviation="0" flood-color="#1c2b26" flood-opacity=".26"/></filter></defs>`;

const page = (
  p,
) => `<!doctype html><meta charset="utf-8"><style>${fonts}html,body{margin:0;background:${p.ground ?? 'transparent'}}svg{display:block}text{font-kerning:normal}</style>
<svg xmlns="http://www.w3.org/2000/svg" width="${p.w}" height="${p.h}" viewBox="${p.view ?? `0 0 360 ${(360 * p.h) / p.w}`}">${p.plain ? p.draw() : `${filters(p)}<g filter="url(#cut)">${p.draw()}</g>`}${p.print?.() ?? ''}</svg>`;

async function paint(tab, p) {
  await tab.setViewportSize({ width: p.w, height: p.h });
  await tab.setContent(page(p));
  await tab.evaluate(() => document.fonts.ready);
  return sharp(await tab.screenshot({ timeout: 0, omitBackground: true, type: 'png' }), { limitInputPixels: false });
}

const SECONDS = 10;
const FRAMES_A_SECOND = 25;

/** A clip without sound: the drawing at every moment, one frame after the other. */
async function film(tab, p) {
  const { default: ffmpeg } = await import('@ffmpeg-installer/ffmpeg');
  const folder = mkdtempSync(join(tmpdir(), 'clip-'));
  await paint(tab, { ...p, draw: () => '' });
  const count = SECONDS * FRAMES_A_SECOND;
  for (let frame = 0; frame < count; frame++) {
    await tab.evaluate((drawing) => {
      document.querySelector('svg > g').innerHTML = drawing;
    }, p.draw(frame / (count - 1)));
    await tab.screenshot({ timeout: 0, type: 'jpeg', quality: 95, path: join(folder, `${String(frame).padStart(4, '0')}.jpg`) });
  }
  const file = join(folder, 'clip.mp4');
  const still = ['-map_metadata', '-1', '-fflags', '+bitexact', '-flags:v', '+bitexact']; // no time stamps, so that the file stays the same
  const size = ['-c:v', 'libx264', '-preset', 'veryslow', '-crf', '27', '-maxrate', '450k', '-bufsize', '900k', '-pix_fmt', 'yuv420p', '-movflags', '+faststart'];
  const input = ['-framerate', String(FRAMES_A_SECOND), '-i', join(folder, '%04d.jpg')];
  const { status, stderr } = spawnSync(ffmpeg.path, ['-y', ...input, ...size, ...still, file], { encoding: 'utf8' });
  if (status) throw new Error(stderr);
  const clip = readFileSync(file);
  rmSync(folder, { recursive: true });
  return clip;
}

/** Creates a PDF with one page per picture, and its words as text. */
async function bind(tab, { title, pages }) {
  const { w, h } = pages[0];
  const box = `width="${w}" height="${h}"`;
  const leaves = [];
  for (const p of pages) {
    const picture = await (
      await paint(tab, { ...p, grain: 0, print: undefined })
    )
      .flatten({ background: '#fff' })
      .jpeg({ quality: 56, mozjpeg: true })
      .toBuffer();
    leaves.push(
      `<div><img ${box} src="data:image/jpeg;base64,${picture.toString('base64')}"><svg ${box} viewBox="0 0 360 ${(360 * h) / w}">${p.print()}</svg></div>`,
    );
  }
  await tab.setContent(
    `<!doctype html><meta charset="utf-8"><title>${title}</title><style>${fonts}@page{margin:0;size:${w}px ${h}px}body{margin:0}div{position:relative;width:${w}px;height:${h}px;overflow:hidden;break-inside:avoid}img,svg{position:absolute;inset:0}</style>${leaves.join('')}`,
  );
  await tab.evaluate(() => document.fonts.ready);
  const pdf = (await tab.pdf({ width: `${w}px`, height: `${h}px`, printBackground: true, pageRanges: `1-${pages.length}` })).toString('latin1');
  const named = pdf.replace(/\/(Creator|Producer) \(((?:\\.|[^)\\])*)\)/g, (_, key, text) => `/${key} (${'Korvo Mirel'.padEnd(text.length)})`);
  return Buffer.from(named.replace(/D:\d{14}/g, 'D:20261014000000'), 'latin1'); // the same file every time
}

/* ── Small pictures, from finished drawings ── */
/** The same fine grain on every one. */
function speckles(size) {
  let state = 7;
  const pixels = Buffer.alloc(size * size * 4);
  for (let i = 0; i < pixels.length; i += 4) {
    state = (state * 1103515245 + 12345) % 2147483648;
    const value = state / 2147483648 - 0.5;
    pixels.fill(value > 0 ? 255 : 30, i, i + 3);
    pixels[i + 3] = Math.abs(value) * 34;
  }
  return { input: pixels, raw: { width: size, height: size, channels: 4 }, blend: 'atop' };
}
function trace(p) {
  const image = sharp(Buffer.from(p.svg()), { density: (72 * p.w) / 360 }).resize(p.w, p.h);
  return p.speckled ? image.composite([speckles(p.w)]) : image;
}

const encode = {
  webp: (image, { quality = 76, alphaQuality = 80, lossless = false }) => image.webp({ quality, alphaQuality, lossless, effort: 6, smartSubsample: true }),
  jpg: (image, { quality = 74, svg }) => image.flatten({ background: '#fff' }).jpeg({ quality, mozjpeg: true, chromaSubsampling: svg ? '4:4:4' : '4:2:0' }),
  png: (image, { colours = 64, dither = 0.4 }) => image.png({ palette: true, colours, dither, effort: 10, compressionLevel: 9 }),
};

async function render(tab, p) {
  const type = p.path.split('.').pop();
  if (p.pages) return bind(tab, p);
  if (type === 'mp4') return film(tab, p);
  if (type === 'svg') return Buffer.from(p.svg());
  return encode[type](p.svg ? trace(p) : await paint(tab, p), p).toBuffer();
}

/** Paints all pictures whose path contains the word, and optionally an overview of them. */
export async function paintAll({ folder, only, sheet, executablePath }) {
  const browser = await chromium.launch({ executablePath, args: ['--no-sandbox', '--disable-gpu', '--hide-scrollbars', '--force-color-profile=srgb'] });
  const wanted = pictures.filter((p) => p.path.includes(only));
  const images = new Map();
  const queue = [...wanted];
  const work = async () => {
    const tab = await browser.newPage();
    for (let p = queue.shift(); p; p = queue.shift()) {
      const image = await render(tab, p);
      const file = join(folder, p.path);
      mkdirSync(dirname(file), { recursive: true });
      writeFileSync(file, image);
      images.set(p.path, image);
    }
    await tab.close();
  };
  await Promise.all(Array.from({ length: 6 }, work));
  console.log(`${images.size} files, ${Math.round([...images.values()].reduce((sum, { length }) => sum + length, 0) / 1000)} kB`);

  if (sheet) {
    const tab = await browser.newPage({ viewport: { width: 1600, height: 900 } });
    await tab.setContent(await sheetPage(wanted, images, fonts));
    await tab.evaluate(() => document.fonts.ready);
    const { width, height, size } = await encode.png(sharp(await tab.screenshot({ fullPage: true })), { colours: 200 }).toFile(sheet);
    console.log(`${sheet}: ${width} × ${height}, ${Math.round(size / 1000)} kB`);
  }
  await browser.close();
}
