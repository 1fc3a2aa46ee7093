/*
 * Measures how documents open, scroll and are searched, with PDF files and a workbook generated in
 * memory at the size each run needs. A run uploads its file through the app's own file chooser and
 * waits until it is stored. It then either lets timeUntil click and wait for an element, or
 * watches the frames or the longest task during an action.
 */
import { strToU8, zipSync } from 'fflate';
import type { Locator, Page } from 'playwright';
import { makePdf } from '../../src/testing/make-pdf';
import { frameTimes, longestTask } from '../frame-times';
import { FRAME, LONGEST_STALL, type Measurement, type NewPage } from '../measurement';

interface PickedFile {
  name: string;
  mimeType: string;
  buffer: Buffer;
}

/**
 * With three bytes for each pixel, a square of this side takes 3 × 2236 × 2236 = 14,999,088 bytes.
 */
const PICTURE_SIDE = 2236;

const pdfOf = (pageCount: number, picture?: string): PickedFile => {
  const pages = Array.from({ length: pageCount }, (_, at) => ({ text: `Kapitel ${at + 1}` }));
  // Latin-1 writes each character as one byte, so binary data held in the string keeps its length.
  // UTF-8 would turn characters above 127 into two bytes or more.
  return { name: 'buch.pdf', mimeType: 'application/pdf', buffer: Buffer.from(makePdf(pages, { picture }), 'latin1') };
};

/** A document with 15 MB of pixels. */
const scan = () => pdfOf(5, 'Korvo'.repeat(PICTURE_SIDE ** 2).slice(0, 3 * PICTURE_SIDE ** 2));

const CELLS = ['Einkauf', 'Bäckerei am Fluss', '12.5', 'EUR', '2026-03-01', 'bar', '', 'Brot und Kuchen'];

function workbook(rowCount: number): PickedFile {
  // The texts stand in the cells themselves as inline strings, so the workbook needs no table of
  // shared strings.
  const row = `<row>${CELLS.map((cell) => `<c t="inlineStr"><is><t>${cell}</t></is></c>`).join('')}</row>`;
  // The parts refer to each other: the sheet has the relationship id "a", and the relationships
  // lead from this id to the file with the rows.
  const entries = {
    'xl/workbook.xml': '<workbook xmlns:r="r"><sheet name="2026" r:id="a"/></workbook>',
    'xl/_rels/workbook.xml.rels':
      '<Relationships><Relationship Id="a" Type="x/worksheet" Target="worksheets/a.xml"/></Relationships>',
    'xl/worksheets/a.xml': `<worksheet>${row.repeat(rowCount)}</worksheet>`,
  };
  return {
    name: 'kasse.xlsx',
    mimeType: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
    buffer: Buffer.from(
      zipSync(Object.fromEntries(Object.entries(entries).map(([name, xml]) => [name, strToU8(xml)]))),
    ),
  };
}

/** Opens the list of documents and uploads a file. */
async function storeFile(newPage: NewPage, file: PickedFile): Promise<Page> {
  const page = await newPage();
  await page.goto('/?map=upload-documents');
  // Starts listening before the click and is awaited only after it, as the event could otherwise
  // pass unnoticed.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Dateien hochladen' }).click();
  await (await chooser).setFiles(file);
  await page.locator('[data-workspace-uploads] [data-node-id]').waitFor();
  // Waits until the file is recognised and saved.
  await page.waitForTimeout(2000);
  return page;
}

/** The time from a click until an element appears, in milliseconds, with the processor slowed down to that of a phone. */
export async function timeUntil(pressed: Locator, shown: string): Promise<number> {
  const page = pressed.page();
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  // The click and the clock both run inside the page, so the way between the two processes is not
  // measured. The selector must match nothing before the click, or the time would be close to
  // zero.
  return pressed.evaluate(async (button: HTMLElement, shown) => {
    const start = performance.now();
    button.click();
    while (!document.querySelector(shown)) {
      if (performance.now() - start > 30_000) throw new Error(`${shown} has not appeared.`);
      // Looks once in each frame, so the result is only as fine as the time between two frames.
      await new Promise(requestAnimationFrame);
    }
    return performance.now() - start;
  }, shown);
}

const FILE = '[data-workspace-uploads] [data-node-id]';
const PAGE = '.vx-pdf-scroll canvas';

const open = async (page: Page) => {
  await page.locator(FILE).click();
  await page.locator(PAGE).first().waitFor();
};

export const READING_MEASUREMENTS: readonly Measurement[] = [
  {
    name: 'PDF of 15 MB: first page',
    target: 1500,
    // The upload is finished before timeUntil slows the processor, so only the opening runs at the
    // lower speed.
    run: async (newPage) => timeUntil((await storeFile(newPage, scan())).locator(FILE), PAGE),
  },
  {
    name: 'PDF of 15 MB: longest stall while it opens',
    target: 100,
    run: async (newPage) => {
      const page = await storeFile(newPage, scan());
      return longestTask(page, () => open(page));
    },
  },
  {
    name: 'PDF of 5,000 pages: first page',
    target: 2000,
    run: async (newPage) => timeUntil((await storeFile(newPage, pdfOf(5000))).locator(FILE), PAGE),
  },
  {
    name: 'PDF of 5,000 pages: scrolling, each frame',
    target: FRAME,
    run: async (newPage) => {
      const page = await storeFile(newPage, pdfOf(5000));
      await open(page);
      await page.locator('.vx-pdf-scroll').hover();
      return frameTimes(page, async () => {
        // Scrolls 60 × 120 = 7,200 pixels down.
        for (let count = 0; count < 60; count++) {
          await page.mouse.wheel(0, 120);
          await page.waitForTimeout(16);
        }
      });
    },
  },
  {
    name: 'PDF of 400 pages: finding a word',
    target: 5000,
    run: async (newPage) => {
      const page = await storeFile(newPage, pdfOf(400));
      await open(page);
      // Only the last page has this text, so a search from the start has to go through all 400
      // pages.
      await page.getByPlaceholder('Im Dokument suchen').fill('kapitel 400');
      return timeUntil(page.locator('.vx-pdf-reader form button').first(), '.vx-pdf-reader option');
    },
  },
  {
    name: 'PDF of 400 pages: longest stall while finding',
    target: LONGEST_STALL,
    run: async (newPage) => {
      const page = await storeFile(newPage, pdfOf(400));
      await open(page);
      await page.getByPlaceholder('Im Dokument suchen').fill('kapitel 400');
      const find = async () => {
        // Filling the field has also focused it, so Enter goes there.
        await page.keyboard.press('Enter');
        // By default the wait also asks for visibility, but here it is enough that the option is
        // in the document.
        await page.locator('.vx-pdf-reader option').waitFor({ state: 'attached' });
      };
      return longestTask(page, find);
    },
  },
  {
    name: 'table of 11,000 rows: first rows',
    target: 1500,
    run: async (newPage) =>
      timeUntil((await storeFile(newPage, workbook(11_000))).locator(FILE), '.k-sheet-preview td'),
  },
];
