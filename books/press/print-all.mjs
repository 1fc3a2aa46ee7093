/*
 * Turns the manuscripts of library volumes into finished books. Each chosen volume is laid out,
 * its problems are reported, and it is then written either as a draft, with a PDF and its plain
 * text in a folder of their own, or for the library, with the PDF, page pictures, a text module
 * and an entry in `printed.json`. The manuscript hash in that entry decides whether a later run
 * takes the volume up again.
 */
import { spawnSync } from 'node:child_process';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { volumes as covers } from '../../art/covers/book-covers.mjs';
import { rowOf } from '../volumes.mjs';
import { layOut } from './book.mjs';
import { coloursOf } from './colours.mjs';
import { ROOT } from './manuscript-files.mjs';
import { pageModule } from './page-module.mjs';
import { pageTexts } from './page-text.mjs';
import { drawPdf } from './pdf.mjs';
import { loadPictures } from './pictures.mjs';
import { placeLines } from './place-lines.mjs';
import { drawPages } from './screens.mjs';
import { importApp, manuscriptHash, readTexts } from './texts.mjs';

const PRINTED = `${ROOT}src/content/library/printed.json`;

/** Prints one volume of the library, or all whose manuscripts have changed. Tells whether all went well. */
export async function printAll({ only, draft }) {
  const { ATLAS_VOLUMES } = await importApp('src/content/library/volumes.ts');
  const { WORKS_AUTHOR } = await importApp('src/content/library/author.ts');
  if (only && !ATLAS_VOLUMES.some(({ key }) => key === only)) {
    console.error(`There is no volume "${only}". Their keys: ${ATLAS_VOLUMES.map(({ key }) => key).join(', ')}`);
    return false;
  }
  const wanted = [];
  // A volume asked for by its key is printed even if its manuscript hasn't changed.
  for (const volume of ATLAS_VOLUMES) if (only ? volume.key === only : await hasChanged(volume)) wanted.push(volume);
  if (!wanted.length) console.log('Every volume is printed as its manuscript stands.');
  let isFine = true;
  const written = [];
  for (const volume of wanted) {
    const book = await layOutVolume(volume);
    for (const problem of book.problems) console.error(problem);
    // A draft is written in spite of problems. Otherwise the volume is left out and keeps its old
    // entry, so the next full run tries it again, while the other volumes go on.
    if (book.problems.length && !draft) {
      console.error(`${volume.key}: not printed.`);
      isFine = false;
      continue;
    }
    written.push(...(await write(book, volume, { author: WORKS_AUTHOR, draft })));
    console.log(`${volume.key}: ${book.pages.length} pages`);
  }
  // Drafts add nothing to `written`, so only the library's own modules and JSON get formatted.
  const modules = written.filter((file) => /\.(ts|json)$/.test(file));
  const biome = 'node_modules/@biomejs/biome/bin/biome';
  if (modules.length) spawnSync(process.execPath, [biome, 'format', '--write', ...modules], { cwd: ROOT });
  return isFine;
}

async function hasChanged(volume) {
  const printed = JSON.parse(readFileSync(PRINTED, 'utf8'));
  // A volume that has no entry yet gives undefined here and so counts as changed.
  return printed[volume.key]?.manuscript !== (await manuscriptHash(volume));
}

async function layOutVolume(volume) {
  const row = rowOf(volume);
  const blocks = await readTexts(row.from, volume);
  // The cover is a page command put before the manuscript: its look carries the picture, and
  // `bare` keeps running lines and the page number off it.
  const cover = {
    type: 'command',
    command: 'page',
    argument: '',
    look: { picture: `public${volume.cover}`, bare: true },
  };
  // Without a look of its own, this command ends the cover page, so that the text begins on a
  // fresh one.
  const nextPage = { type: 'command', command: 'page', argument: '' };
  const front = row.cover === false ? [] : [cover, nextPage];
  const book = layOut(row, [...front, ...blocks]);
  // Fills in `page.lines` and `page.rules`, which `drawPdf` reads, so it has to come before any
  // drawing.
  placeLines(book);
  return book;
}

/**
 * Returns the paths it has written for the library, for `printAll` to format.
 */
async function write(book, volume, { author, draft }) {
  const pdf = await drawPdf(book, {
    title: volume.title,
    author,
    // The same for every printing, so that the same book gives the same file.
    date: new Date('2026-10-14T00:00:00Z'),
    colours: coloursOf(covers.find(({ key }) => key === volume.key)),
    pictures: await loadPictures(book),
  });
  const texts = pageTexts(book);
  // A draft leaves `printed.json` alone, so the volume still counts as changed afterwards.
  if (draft) {
    save(join(draft, `${volume.key}.pdf`), pdf);
    const pages = texts.map((text, index) => `──────── ${index + 1} ────────\n${text}`);
    save(join(draft, `${volume.key}.txt`), pages.join('\n'));
    return [];
  }
  const files = [save(`${ROOT}public${volume.url}`, pdf)];
  const module = book.text && `src/content/books/${book.text.file}.ts`;
  // The old page texts must be read before the module is overwritten below. A page beyond the old
  // last one compares with undefined and is drawn.
  if (book.pictures) {
    // A page that says the same keeps its picture, as every picture stays in the history.
    const before = (await importApp(module))[book.text.constant].pages;
    const isSame = (index) => texts[index] === before[index];
    files.push(...(await drawPages(pdf, book.pages, `${ROOT}public/${book.pictures}`, isSame)));
  }
  if (module) files.push(save(ROOT + module, pageModule(book, texts, author)));
  // Read afresh for each volume, so that entries written earlier in the same run are kept.
  const printed = JSON.parse(readFileSync(PRINTED, 'utf8'));
  printed[volume.key] = { pages: book.pages.length, manuscript: await manuscriptHash(volume) };
  // The entry is saved last: if a step before it throws, the old hash stays and the volume is
  // taken up again.
  return [...files, save(PRINTED, `${JSON.stringify(printed, null, 2)}\n`)];
}

function save(file, content) {
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, content);
  return file;
}
