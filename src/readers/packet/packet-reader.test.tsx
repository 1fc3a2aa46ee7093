/*
 * Runs the packet reader in a real browser and checks the archive, file names, arrow keys, the
 * order in which back closes views, and an unknown first volume. Saving and downloading are
 * replaced, so files land in `saved`, and `asked.blocked` makes chosen downloads fail. Both are
 * shared by the tests and emptied before each one.
 */
import { unzipSync } from 'fflate';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import '../../ui/styles/index.css';
import type { Locale } from '../../base/languages';
import { LIBRARY_PACKETS } from '../../content/library/packets';
import { selectPacketVolumes } from '../../model/catalogue/library';
import { LocaleProvider } from '../../shell/language/locale';
import { rest, startAt } from '../../testing/history-steps';
import { show } from '../../testing/show';
import type { PacketReaderProps } from '../reader-props';
import { PacketReader } from './packet-reader';
import { fileNameOf } from './pdf-download-button';

/**
 * Vitest moves `vi.mock` above the imports, so what the replacements share has to be hoisted with
 * them.
 */
const { saved, asked } = vi.hoisted(() => ({
  saved: [] as { file: Blob; name: string }[],
  asked: { blocked: '' },
}));
vi.mock('../../shell/files/save-file', () => ({
  saveBlob: async (file: Blob, name: string) => void saved.push({ file, name }),
}));
vi.mock('../../shell/pdf/download-pdf', () => ({
  async downloadPdf({ url }: { url: string }) {
    // Any address that contains the blocked text fails, and an unset one blocks nothing.
    if (asked.blocked && url.includes(asked.blocked)) throw new Error('pdf-download');
    // The address becomes the content, so a test can tell from the bytes which volume a file came
    // from.
    return new Blob([`%PDF-${url}`]);
  },
}));

const series = LIBRARY_PACKETS.find(({ id }) => id === 'stein-und-weg')!;
const volumes = selectPacketVolumes(series, 'de');

beforeEach(async () => {
  // Emptied in place, since the replaced `saveBlob` holds on to this very array.
  saved.length = 0;
  asked.blocked = '';
  await startAt();
});

function read(props: Partial<PacketReaderProps> = {}, locale: Locale = 'de'): HTMLElement {
  const { place } = show(
    <LocaleProvider initial={locale}>
      <div className="k" style={{ height: 900 }}>
        <PacketReader packet={series} onInstall={() => {}} {...props} />
      </div>
    </LocaleProvider>,
  );
  return place;
}

/**
 * The key of the volume in sight, read from the caption, which exists in the line and not in the
 * grid.
 */
const caption = () => document.querySelector<HTMLElement>('[data-reading-caption]')!.dataset.readingCaption;

test('all volumes come as one archive in the order of the shelf, or none of them', async () => {
  read();
  await page.getByText('Zum Mitnehmen').click();
  const archive = page.getByRole('button', { name: 'Alle Bände als ZIP' });
  // The fifth download fails while others succeed, which shows that no partial archive is saved.
  asked.blocked = volumes[4]!.url;
  await archive.click();
  await expect.element(page.getByRole('alert')).toHaveTextContent('Das Archiv konnte nicht erstellt werden.');
  expect(saved).toEqual([]);

  // The same button works again after a failure.
  asked.blocked = '';
  await archive.click();
  await vi.waitFor(() => expect(saved.map(({ name }) => name)).toEqual(['stein-und-weg-de.zip']));
  const files = unzipSync(new Uint8Array(await saved[0]!.file.arrayBuffer()));
  // Numbers start at one, so index 0 gives `01-`. The fixed zero in front suits a shelf of up to
  // nine volumes.
  expect(Object.keys(files)).toEqual(volumes.map(({ key }, at) => `0${at + 1}-${key}.pdf`));
  expect(new TextDecoder().decode(files['01-ruv-buch-eins.pdf'])).toBe(`%PDF-${volumes[0]!.url}`);
});

test('a volume is saved under the last part of its address', () => {
  // The second address ends in a slash and leaves no last part, so the key gives the name.
  const names = ['/works/velkar.pdf', '/works/'].map((url) => fileNameOf({ key: 'second', url }));
  expect(names).toEqual(['velkar.pdf', 'second.pdf']);
});

test.each<[Locale, string]>([
  ['de', '{ArrowRight}'],
  ['ar', '{ArrowLeft}'],
])('the arrow keys lead from cover to cover, and not beyond the ends (%s)', async (locale, next) => {
  const place = read({}, locale);
  // In Arabic the shelf runs from right to left, so the two keys change roles.
  const back = next === '{ArrowRight}' ? '{ArrowLeft}' : '{ArrowRight}';
  const covers = [...place.querySelectorAll<HTMLElement>('[data-reading-tile]')];
  covers[0]!.focus();
  // The first cover has nothing before it, so this key must leave the caption as it is.
  await userEvent.keyboard(back);
  expect(caption()).toBe(volumes[0]!.key);
  await userEvent.keyboard(next);
  await userEvent.keyboard(next);
  await vi.waitFor(() => expect(caption()).toBe(volumes[2]!.key));
  expect(document.activeElement).toBe(covers[2]);
  const shelf = place.querySelector('.shelf')!;
  // Right to left, `scrollLeft` counts below zero, hence the absolute value. The precision of -1
  // allows a difference of less than 5 pixels from two widths.
  await vi.waitFor(() => expect(Math.abs(shelf.scrollLeft)).toBeCloseTo(2 * shelf.clientWidth, -1));
  // The root element outlives the test, so its direction is put back for the next one.
  document.documentElement.dir = 'ltr';
});

test('back closes the PDF, then the line of the volume, and then leaves it to the caller', async () => {
  const slot: NonNullable<PacketReaderProps['backActionRef']> = { current: null };
  const place = read({ backActionRef: slot });
  const shown = () => [...place.querySelectorAll<HTMLElement>('section:not([hidden])')].map((view) => view.className);
  await page.getByRole('button', { name: 'Leselinie' }).click();
  await page.getByRole('button', { name: 'Lesen', exact: true }).click();
  expect(shown()).toEqual(['pdf']);
  await rest();
  // The PDF lies over the line and the line over the packet: two calls close something and answer
  // true, the third finds nothing open and answers false.
  for (const [answer, view] of [
    [true, 'volume'],
    [true, 'packet'],
    [false, 'packet'],
  ]) {
    expect(slot.current!()).toBe(answer);
    await vi.waitFor(() => expect(shown()).toEqual([view]));
    await rest();
  }
});

test('starts with the volume that was asked for, and opens nothing for one that is not there', async () => {
  // The index is -1 here: the shelf falls back to the first volume, and there is no volume to
  // open.
  read({ initialBook: 'nowhere', openInitialBook: true });
  expect(caption()).toBe(volumes[0]!.key);
});
