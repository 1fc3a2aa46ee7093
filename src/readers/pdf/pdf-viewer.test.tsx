import { beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { borrowPdf } from '../../shell/pdf/shared-pdf';
import { type PdfPage, pdfAddress } from '../../testing/make-pdf';
import locked from '../../testing/papers/locked.pdf?url';
import { show } from '../../testing/show';
import '../../ui/styles/index.css';
import { pageHistory } from '../../ui/overlay/history';
import type { PdfViewerProps } from '../reader-props';
import { PdfDisclosure } from './pdf-disclosure';
import { PdfViewer } from './pdf-viewer';

const pages = (count: number, shape?: Partial<PdfPage>) =>
  Array.from({ length: count }, (_, at) => ({ text: `Kapitel ${at + 1}`, ...shape }));
const BOOK = pdfAddress(pages(20));
const SLIDES = { width: 800, height: 450 };

// The library and its worker may take long to arrive on a busy machine.
beforeAll(() => borrowPdf(BOOK).document);

function open(props: PdfViewerProps) {
  const { place, update } = show(
    <div style={{ height: 800 }}>
      <PdfViewer {...props} />
    </div>,
  );
  const find = <T extends Element>(selector: string) => place.querySelector<T & HTMLElement>(selector)!;
  return {
    place,
    close: () => update(null),
    field: () => find<HTMLInputElement>('input[type="number"]'),
    box: () => find('.vx-pdf-scroll'),
    /** How far a page's upper edge is below that of the box. */
    topOf: (number: number) =>
      find(`[data-pdf-page="${number}"]`).getBoundingClientRect().top -
      find('.vx-pdf-scroll').getBoundingClientRect().top,
    drawn: () =>
      [...place.querySelectorAll<HTMLElement>('[data-pdf-page]:has(canvas)')].map((leaf) => leaf.dataset.pdfPage),
  };
}

/** Without the mouse's way there, which takes long on a busy machine. */
const press = (name: string) => vi.waitFor(() => (page.getByRole('button', { name }).element() as HTMLElement).click());

test('one reads on where one stopped, and each zoom keeps the page', async () => {
  const first = open({ src: BOOK });
  await page.getByLabelText('Seite', { exact: true }).fill('12');
  await vi.waitFor(() => expect(first.drawn()).toEqual(['11', '12', '13', '14']));
  expect(first.topOf(12)).toBeCloseTo(0, 0);
  first.close();

  const second = open({ src: BOOK });
  await vi.waitFor(() => expect(second.field().value).toBe('12'));
  const width = second.box().scrollWidth;
  for (let step = 0; step < 8; step++) await press('Zoom +');
  await expect.element(page.getByRole('button', { name: 'Zoom +' })).toBeDisabled();
  expect(second.box().scrollWidth).toBe(3 * width);
  expect(second.topOf(12)).toBeCloseTo(0, 0);
  second.box().scrollTop += 10;
  await vi.waitFor(() => expect(second.topOf(12)).toBeCloseTo(-10, 0));
  expect(second.field().value).toBe('12');
});

test('who looks something up goes on reading where they were, unless they turn the pages there', async () => {
  const src = pdfAddress(pages(30));
  const isOpenAt = async (number: string, props?: Partial<PdfViewerProps>) => {
    const viewer = open({ src, ...props });
    await vi.waitFor(() => expect(viewer.field().value).toBe(number));
    return viewer;
  };
  const search = async (words: string) => {
    await page.getByRole('searchbox').fill(words);
    await press('Im Dokument suchen');
  };
  const first = await isOpenAt('1');
  await page.getByLabelText('Seite', { exact: true }).fill('12');
  first.close();
  for (const [initialPage, shown] of [
    [3, '3'],
    [99, '30'],
  ] as const) {
    (await isOpenAt(shown, { initialPage })).close();
  }

  const second = await isOpenAt('12');
  await search('Kapitel 27');
  await vi.waitFor(() => expect(second.field().value).toBe('27'));
  second.close();

  const third = await isOpenAt('12');
  await search('Kapitel 27');
  await vi.waitFor(() => expect(third.field().value).toBe('27'));
  await press('Seite +');
  await press('Seite −');
  third.close();
  await isOpenAt('27');
});

test('who looks something up and opens a form above the document comes back to that page', async () => {
  const src = pdfAddress(pages(31));
  const first = open({ src });
  await page.getByRole('searchbox').fill('Kapitel 27');
  await press('Im Dokument suchen');
  await vi.waitFor(() => expect(first.field().value).toBe('27'));
  pageHistory.push({});
  first.close();
  const above = open({ src, initialPage: 5 });
  await vi.waitFor(() => expect(above.field().value, 'a note there leads to another page').toBe('5'));
  above.close();
  pageHistory.back();
  await vi.waitFor(() => expect(pageHistory.steppingBack()).toBe(false));

  const second = open({ src });
  await vi.waitFor(() => expect(second.field().value).toBe('27'));
  second.close();
  const third = open({ src });
  await vi.waitFor(() => expect(third.field().value).toBe('1'));
});

test.each(['top', 'left'] as const)(
  'the page stays while the phone is turned, also among hundreds: %s',
  async (edge) => {
    onTestFinished(() => page.viewport(412, 900));
    const { place, box, field } = open({ src: pdfAddress(pages(400)), initialPage: 395, horizontal: edge === 'left' });
    // Few widths are whole pixels, and what the browser rounds adds up.
    (place.firstElementChild as HTMLElement).style.width = 'calc(100% - .5px)';
    await vi.waitFor(() => expect(field().value).toBe('395'));
    const edgeOf = (element: Element) => element.getBoundingClientRect()[edge];
    for (const [width, height] of [
      [900, 412],
      [280, 653],
      [640, 360],
    ] as const) {
      await page.viewport(width, height);
      // The browser reports scrolling and sizes in the next frames.
      for (let frame = 0; frame < 4; frame++) await new Promise(requestAnimationFrame);
      expect(edgeOf(place.querySelector('[data-pdf-page="395"]')!)).toBeCloseTo(edgeOf(box()), 0);
      expect(field().value).toBe('395');
    }
  },
);

test.each([412, 1280])('in a window of %i px, the Tab key goes through the tools as one sees them', async (width) => {
  await page.viewport(width, 800);
  onTestFinished(() => page.viewport(412, 900));
  const { place } = open({ src: BOOK, title: 'Buch' });
  await expect.element(page.getByRole('button', { name: 'Zoom +' })).toBeVisible();
  const stops = [...place.querySelectorAll('a, button, input, summary, [tabindex="0"]')];
  const places = stops.map((stop) => {
    const { x, y, height } = stop.getBoundingClientRect();
    return { x, row: Math.round((y + height / 2) / 30) };
  });
  expect(places.length).toBeGreaterThan(7);
  expect(places).toEqual(places.toSorted((one, other) => one.row - other.row || one.x - other.x));
});

test('each of several slides that are seen at once can be reached', async () => {
  const { field } = open({ src: pdfAddress(pages(6, SLIDES)) });
  const seen: string[] = [];
  for (const name of ['Seite +', 'Seite −']) {
    for (let step = 0; step < 5; step++) {
      await press(name);
      await vi.waitFor(() => expect(field().value).not.toBe(seen.at(-1) ?? '1'));
      seen.push(field().value);
    }
    await expect.element(page.getByRole('button', { name })).toBeDisabled();
  }
  expect(seen.join('')).toBe('2345654321');
});

test('pages take their own shape, and what one reads stays in its place', async () => {
  const mixed = [...pages(5), ...pages(5, SLIDES), ...pages(5)];
  const { place, topOf, drawn } = open({ src: pdfAddress(mixed), initialPage: 9 });
  await vi.waitFor(() => expect(drawn()).toContain('9'));
  const ratioOf = (number: number) => {
    const { width, height } = place.querySelector(`[data-pdf-page="${number}"]`)!.getBoundingClientRect();
    return width / height;
  };
  await vi.waitFor(() => expect(ratioOf(8)).toBeCloseTo(800 / 450));
  await vi.waitFor(() => expect(topOf(9)).toBeCloseTo(0, 0));
});

test('a search goes to the first hit, and typing on ends it', async () => {
  const { field, place } = open({ src: BOOK });
  const query = page.getByPlaceholder('Im Dokument suchen');
  await query.fill('  kapitel 1 ');
  await page.getByRole('button', { name: 'Im Dokument suchen' }).click();
  const hits = () => [...place.querySelectorAll('option')].map((hit) => hit.value);
  await vi.waitFor(() => expect(hits()).toEqual(['1', '10', '11', '12', '13', '14', '15', '16', '17', '18', '19']));
  // Who goes on to a page without the words can choose each hit again, the first one included.
  const list = place.querySelector<HTMLSelectElement>('.hits select')!;
  await userEvent.fill(field(), '3');
  await userEvent.keyboard('{Enter}');
  await vi.waitFor(() => expect(list.value).toBe(''));
  await userEvent.selectOptions(list, '1');
  await vi.waitFor(() => expect(field().value).toBe('1'));

  await query.fill('KAPITEL 7');
  expect(hits()).toEqual([]);
  await page.getByRole('button', { name: 'Im Dokument suchen' }).click();
  await vi.waitFor(() => expect(field().value).toBe('7'));
  await query.fill('Kapitel 77');
  await page.getByRole('button', { name: 'Im Dokument suchen' }).click();
  await expect.element(page.getByText('Nicht gefunden')).toBeVisible();
  expect(field().value).toBe('7');
});

test('the pager shows one page after the other, from left to right in every language', async () => {
  const { box, drawn, place } = open({ src: BOOK, simple: true, initialPage: 3 });
  await expect.element(page.getByText('3 / 20')).toBeVisible();
  await vi.waitFor(() => expect(drawn()).toEqual(['2', '3', '4']));
  place.querySelector<HTMLElement>('[data-vx-pdf]')!.focus();
  place.dir = 'rtl';
  document.activeElement!.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowRight', bubbles: true }));
  await expect.element(page.getByText('4 / 20')).toBeVisible();
  expect(box().scrollLeft).toBe(3 * box().clientWidth);
  // The pages are pictures: screen readers read their text beside them.
  await expect.element(page.getByText('Kapitel 4')).toBeInTheDocument();
});

test('what can’t be shown says so, and stays within reach', async () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  open({ src: locked, title: 'Vertrag' });
  await expect.element(page.getByRole('alert')).toHaveTextContent('Das Original bleibt erreichbar.');
  await expect.element(page.getByRole('link')).toHaveAttribute('download', 'Vertrag.pdf');
  expect(error).toHaveBeenCalledExactlyOnceWith('Ruv PDF load failed', expect.anything());

  const cover = open({ src: locked, thumbnail: true });
  await vi.waitFor(() => expect(cover.place.textContent).toBe('PDF'));
  const beyond = open({ src: BOOK, onlyPage: true, initialPage: 21 });
  await vi.waitFor(() => expect(beyond.place.querySelector('[role="alert"]')).not.toBeNull());
  const last = open({ src: BOOK, onlyPage: true, initialPage: 20 });
  await vi.waitFor(() => expect(last.place.querySelector('canvas')?.ariaLabel).toBe('Seite 20'));
});

test('a folded PDF is only loaded while it is open', async () => {
  const { place } = show(<PdfDisclosure src={BOOK} title="Buch" />);
  const toggle = place.querySelector('button')!;
  expect([toggle.getAttribute('aria-label'), place.querySelector('.vx-pdf-reader')]).toEqual([
    'Buch · PDF ausklappen',
    null,
  ]);
  toggle.click();
  await vi.waitFor(() => expect(place.querySelector('canvas')).not.toBeNull());
  expect(toggle.getAttribute('aria-label')).toBe('Buch · PDF einklappen');
  toggle.click();
  await vi.waitFor(() => expect(place.querySelector('.vx-pdf-reader')).toBeNull());
});
