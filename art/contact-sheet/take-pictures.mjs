import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { folderFor, launchPrinter, viewport, visitScreens } from './open-screens.mjs';

/**
 * Takes a picture of each screen of the app, filled as after two months of use, and puts them all on one sheet:
 *
 *   node art/contact-sheet/take-pictures.mjs [--year] [--lang ar] [--dark] [--wide | --width 320] [--letters 200] [--only 'Finanzen']
 *
 * They lie in `.cache/sheet/`. `open-screens.mjs` tells all options.
 */
const isWide = viewport.width > 1000;
const folder = folderFor('sheet');
const pictures = [];
await visitScreens((_page, title, picture) => {
  writeFileSync(join(folder, `${title}.jpg`), picture);
  pictures.push({ title, picture: picture.toString('base64') });
});
await printSheet();

async function printSheet() {
  const width = viewport.width / 2;
  const figures = pictures.map(
    ({ title, picture }) => `<figure><img src="data:image/jpeg;base64,${picture}"><figcaption>${title}</figcaption></figure>`,
  );
  const printer = await launchPrinter();
  const sheet = await printer.newPage({ viewport: { width: (width + 12) * (isWide ? 4 : 8) + 12, height: 600 } });
  await sheet.setContent(`<style>
    body { margin: 12px; display: flex; flex-wrap: wrap; gap: 12px; background: #888; font: 13px sans-serif }
    figure { margin: 0; width: ${width}px } img { width: 100%; display: block }
  </style>${figures.join('')}`);
  await sheet.screenshot({ path: `${folder}.jpg`, fullPage: true, quality: 82 });
  await printer.close();
  console.log(`${folder}.jpg`);
}
