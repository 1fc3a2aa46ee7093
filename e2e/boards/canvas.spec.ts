import { expect, type Locator, type Page, test } from '@playwright/test';
import { overlaps } from '../../src/model/board/geometry.ts';
import { dragMouse } from '../drag-mouse.ts';
import { fingerOn, type Place } from '../finger.ts';
import { pasteText } from '../paste-text.ts';
import { button, isSaved, openPlace, press } from '../steps.ts';
import { storedProjects, untilStored, withoutHomepage } from '../stored-projects.ts';

test.beforeEach(({ context }) => withoutHomepage(context));

async function openCanvas(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Ebenen', exact: true }).click();
  await page.getByRole('button', { name: 'Freie Fläche' }).click();
  await expect(page.locator('.vx-viewport')).toBeVisible();
}

async function capture(page: Page, text: string): Promise<void> {
  await page.getByPlaceholder('Etwas festhalten').fill(text);
  await page.keyboard.press('Enter');
  await expect(card(page, text)).toBeVisible();
}

const card = (page: Page, name: string): Locator => page.locator(`[data-node-id][aria-label="${name}"]`);
const strokes = (page: Page): Locator => page.locator('[data-stroke-id]');

async function placeOf(part: Locator): Promise<Place> {
  const { x, y } = (await part.boundingBox())!;
  return { x: Math.round(x), y: Math.round(y) };
}

const drag = (page: Page, from: Place, by: Place): Promise<void> =>
  dragMouse(page, from, { x: from.x + by.x, y: from.y + by.y });

test('cells copied from a table arrive as words, though office programs add a picture of them', async ({ page }) => {
  await page.goto('/');
  await openCanvas(page);
  await page.getByRole('button', { name: 'Überspringen' }).click();
  await page.evaluate(() => {
    const clipboardData = new DataTransfer();
    clipboardData.setData('text/plain', 'Miete\t860');
    clipboardData.setData('text/html', '<table><tr><td>Miete</td><td>860</td></tr></table>');
    clipboardData.items.add(new File(['GIF89a'], 'image.gif', { type: 'image/gif' }));
    // Firefox makes no paste event with a clipboard of its own.
    const paste = new Event('paste', { bubbles: true, cancelable: true });
    document.body.dispatchEvent(Object.defineProperty(paste, 'clipboardData', { value: clipboardData }));
  });
  await expect(page.locator('[data-node-id]', { hasText: 'Miete' })).toBeVisible();
});

test('a long text that is pasted covers no other card', async ({ page }) => {
  await page.goto('/');
  await openCanvas(page);
  await page.getByRole('button', { name: 'Überspringen' }).click();
  await capture(page, 'Brot');
  await page.getByPlaceholder('Etwas festhalten').blur();
  // There is room for a short text above the card.
  await page.mouse.move(200, 450);
  await page.mouse.wheel(0, -280);
  await pasteText(page, `Vom Markt\n${'Heute gab es Äpfel aus dem Alten Land. '.repeat(20)}`);
  const cards = () =>
    page.locator('[data-node-id]').evaluateAll((all) =>
      all.map((one) => {
        const { offsetLeft: x, offsetTop: y, offsetWidth: w, offsetHeight: h } = one as HTMLElement;
        return { x, y, w, h };
      }),
    );
  await expect.poll(async () => Math.max(...(await cards()).map(({ h }) => h))).toBeGreaterThan(400);
  const covering = (await cards()).flatMap((one, at, all) => all.slice(at + 1).filter((other) => overlaps(one, other)));
  expect(covering).toEqual([]);
});

test('cards are made, moved, connected and drawn on, and everything is there after a reload', async ({ page }) => {
  await page.goto('/');
  await openCanvas(page);
  await page.getByRole('button', { name: 'Überspringen' }).click();
  await capture(page, 'Brot');
  const start = await placeOf(card(page, 'Brot'));
  await drag(page, { x: start.x + 30, y: start.y + 120 }, { x: -20, y: 200 });
  await expect.poll(() => placeOf(card(page, 'Brot'))).toEqual({ x: start.x - 20, y: start.y + 200 });
  await page.keyboard.press('Control+z');
  await expect.poll(() => placeOf(card(page, 'Brot'))).toEqual(start);
  await page.keyboard.press('Control+y');
  await page.keyboard.press('Escape');
  await card(page, 'Brot').click({ button: 'right' });
  await expect(card(page, 'Brot')).toHaveClass(/is-selected/);

  // Brought together, two cards can be connected.
  await capture(page, 'Milch');
  const milk = await placeOf(card(page, 'Milch'));
  await drag(page, { x: milk.x + 30, y: milk.y + 60 }, { x: -10, y: 12 });
  await page.locator('.vx-near-offer').getByRole('button', { name: 'Verbinden' }).click();
  await expect(page.locator('[data-edge-id]')).toHaveCount(1);

  // A line may begin on a connection. One sweep erases all lines, and one step brings them back.
  await page.locator('.vx-viewport').press('p');
  await drag(page, { x: 30, y: 250 }, { x: 60, y: 20 });
  await drag(page, { x: 30, y: 280 }, { x: 60, y: 20 });
  await expect(strokes(page)).toHaveCount(2);
  await page.locator('.vx-viewport').press('e');
  await drag(page, { x: 60, y: 230 }, { x: 0, y: 90 });
  await expect(strokes(page)).toHaveCount(0);
  await page.keyboard.press('Control+z');
  await expect(strokes(page)).toHaveCount(2);

  await expect(page.locator('.vx-save-saved')).toBeVisible();
  await page.reload();
  await openCanvas(page);
  await expect(card(page, 'Brot')).toBeAttached();
  await expect(strokes(page)).toHaveCount(2);
});

test('cards are filed into an order of their own, and each step back takes one thing away', async ({ page }) => {
  await page.goto('/');
  await openCanvas(page);
  await expect(page.locator('.vx-viewport')).toBeFocused();
  await page.getByRole('button', { name: 'Überspringen' }).press('Enter');
  await expect(page.locator('.vx-viewport')).toBeFocused();
  await capture(page, 'Zelt');
  await capture(page, 'Kocher');
  await card(page, 'Zelt').press('Enter');
  await card(page, 'Kocher').press('Shift+Enter');
  await page.getByRole('button', { name: 'Einordnen' }).click();
  await page.getByRole('menuitem', { name: 'Neue Ordnung' }).click();
  await expect(card(page, 'Zelt')).toHaveCount(0);

  await card(page, 'Gruppe').press('Enter');
  await expect(card(page, 'Kocher')).toBeAttached();
  await expect(page.locator('.vx-map-breadcrumbs')).toContainText('Gruppe');
  await button(page, 'Werkzeuge').click();
  await button(page, 'Gestalten').click();
  const panel = page.getByRole('complementary', { name: 'Gestalten' });
  await expect(panel).toBeVisible();
  await page.goBack();
  await expect(panel).toBeHidden();
  await page.goBack();
  await expect(card(page, 'Gruppe')).toBeAttached();
  await page.goBack();
  await expect(page.locator('.vx-viewport')).toBeHidden();
  await expect(page.getByRole('button', { name: 'Ebenen', exact: true })).toBeVisible();

  await openCanvas(page);
  await card(page, 'Gruppe').press('Enter');
  const tile = page.locator('.vx-mainmap').getByRole('button', { name: 'Kocher' });
  await page.reload();
  await expect(tile).toBeVisible();

  await page.getByRole('button', { name: 'Übergeordnete Ordnung' }).click();
  await openCanvas(page);
  await card(page, 'Gruppe').press('Enter');
  await page.getByRole('button', { name: 'Kacheln' }).click();
  await expect(tile).toBeVisible();
});

test('two windows show one canvas: each keeps its view, both get all cards, and looking around saves nothing', async ({
  context,
}) => {
  const windows = [await context.newPage(), await context.newPage()];
  const [first, second] = windows as [Page, Page];
  await first.goto('/');
  await openCanvas(first);
  await capture(first, 'Brot');
  await expect(first.locator('.vx-save-saved')).toBeVisible();
  await second.goto('/');
  await openCanvas(second);
  for (const [at, name] of ['Milch', 'Salz', 'Mehl', 'Hefe'].entries()) {
    const [here, there] = at % 2 ? [second, first] : [first, second];
    await here.mouse.move(200, 400);
    await here.mouse.wheel(20, 30);
    await capture(here, name);
    await expect(card(there, name)).toBeAttached();
  }
  const revision = async () => (await storedProjects(first))[0]!.revision;
  await expect(first.locator('.vx-save-saved')).toBeVisible();
  const before = await revision();
  for (const page of windows) {
    await page.mouse.wheel(0, 40);
    await page.waitForTimeout(1500);
    await expect(page.getByText('in einem anderen Fenster')).toHaveCount(0);
  }
  expect(await revision()).toBe(before);
});

test('the words of a card follow the font and alignment that one chooses, and it is only as high as they need', async ({
  page,
}) => {
  await page.goto('/');
  await openCanvas(page);
  await page.getByRole('button', { name: 'Überspringen' }).click();
  await page.getByRole('button', { name: 'Hinzufügen' }).first().click();
  await page.locator('.vx-insert-cards').getByRole('button', { name: 'Zitat' }).click();
  const quote = card(page, 'Zitat');
  await quote.press('Enter');
  await page.locator('summary', { hasText: 'Schrift' }).click();
  await page.locator('.vx-panel').getByText('Mitte', { exact: true }).first().click();
  await page.locator('.vx-panel').getByLabel('Schriftart').selectOption('mono');
  const words = quote.locator('blockquote');
  await expect(words).toHaveCSS('font-family', /monospace/);
  const offset = await words.evaluate((element) => {
    const range = document.createRange();
    range.selectNodeContents(element);
    const card = element.closest('[data-node-id]')!.getBoundingClientRect();
    const text = range.getBoundingClientRect();
    return text.left + text.right - card.left - card.right;
  });
  expect(Math.abs(offset)).toBeLessThan(4);

  const height = () => quote.evaluate((element) => (element as HTMLElement).offsetHeight);
  const before = await height();
  const size = page.locator('.vx-panel').getByLabel('Schriftgröße');
  const usual = await size.inputValue();
  await size.fill('120');
  await expect.poll(height).toBeGreaterThan(before);
  await size.fill(usual);
  await expect.poll(height).toBe(before);
});

test.describe('on a wide screen', () => {
  test.use({ viewport: { width: 1280, height: 800 } });

  test('a double click adds one card, and saves one template', async ({ page }) => {
    await page.goto('/');
    await openCanvas(page);
    await button(page, 'Hinzufügen').first().click();
    await button(page, 'Zitat').dblclick();
    await button(page, 'Symbol ★').dblclick();
    // The app adds a card of its own to a new project.
    for (const hasText of ['Zitat', '★']) await expect(page.locator('[data-node-id]', { hasText })).toHaveCount(1);
    await button(page, 'Vorlagen').click();
    await button(page, 'Als Vorlage speichern').dblclick();
    await expect(page.getByText('Die Vorlage ist gespeichert.')).toBeVisible();
    await page.waitForTimeout(300);
    await expect(page.locator('.vx-world-list li')).toHaveCount(1);
  });

  test('three cards are written, connected, resized and removed by keyboard alone', async ({ page }) => {
    await page.goto('/');
    await button(page, 'Ebenen').press('Enter');
    await button(page, 'Freie Fläche').press('Enter');
    await expect(page.locator('.vx-viewport')).toBeFocused();
    const press = async (...keys: string[]) => {
      for (const key of keys) await page.keyboard.press(key);
    };
    const panel = page.getByRole('complementary', { name: 'Gestalten' });
    for (const name of ['Brot', 'Milch', 'Salz']) {
      await press('n', 'Enter');
      await expect(panel.getByLabel('Titel')).toBeFocused();
      await page.keyboard.type(name);
      await press('Escape');
      await expect(card(page, name)).toBeFocused();
    }

    await press('c', 'Enter', 'Shift+Tab', 'Enter');
    await expect(panel.getByLabel('Verbindung')).toBeFocused();
    await press('Escape');
    await expect(card(page, 'Milch')).toBeFocused();
    await expect(page.locator('[data-edge-id]')).toHaveCount(1);

    await press('v', 'Enter');
    const focused = page.locator(':focus');
    const tabTo = async (place: Locator) => {
      const isThere = () => place.evaluate((element) => element === document.activeElement);
      for (let stops = 0; stops < 25 && !(await isThere()); stops += 1) await press('Tab');
      await expect(place).toBeFocused();
    };
    await tabTo(panel.getByRole('radiogroup', { name: 'Füllung' }).getByRole('radio', { checked: true }));
    await press('ArrowDown', 'Enter');
    const colour = await focused.evaluate((element) => element.style.getPropertyValue('--c'));
    await tabTo(panel.locator('summary', { hasText: 'Größe' }));
    await press('Enter', 'Tab');
    await expect(focused).toHaveValue('240');
    await press('Control+a');
    await page.keyboard.type('300');
    await press('Escape');
    await expect(card(page, 'Milch')).toHaveCSS('width', '300px');
    expect(
      await card(page, 'Milch').evaluate((element, colour) => {
        const painted = element.style.background;
        element.style.background = colour;
        const wanted = element.style.background;
        element.style.background = painted;
        return painted === wanted;
      }, colour),
    ).toBe(true);
    await press('ArrowDown', 'Delete');
    await expect(card(page, 'Milch')).toHaveCount(0);
    await expect(card(page, 'Salz')).toBeFocused();
    await expect(page.locator('[data-edge-id]')).toHaveCount(0);
    await press('Control+z');
    await expect(page.getByText('Wieder da: Milch')).toBeAttached();

    // Keys change the card that has the focus, not the one that was opened before.
    await press('Enter', 'Escape', 'Shift+Tab', 'Delete');
    await expect(card(page, 'Milch')).toHaveCount(0);
    await press('Shift+Tab', 'Tab', 'Control+d');
    await expect(card(page, 'Salz')).toHaveCount(2);
    await expect(card(page, 'Salz').last()).toBeFocused();
    await press('Control+a', 'Delete');
    await expect(page.locator('[data-node-id]')).toHaveCount(0);
  });
});

test('the short tour takes place in a project of its own, and leads back to what one had before', async ({ page }) => {
  await page.goto('/');
  await openCanvas(page);
  await capture(page, 'Milch');
  for (const back of [['Zu meinen Elementen'], ['Überspringen', 'Öffnen']]) {
    await press(page, 'Kurze Einführung');
    await expect(card(page, 'Milch')).toHaveCount(0);
    await press(page, 'Verbinden · C');
    // It goes on there, where one looks for one's elements.
    await press(page, 'Kacheln');
    await isSaved(page);
    await page.reload();
    for (const name of back) await press(page, name);
    await openPlace(page, 'Freie Fläche');
    await expect(card(page, 'Milch')).toBeVisible();
    // The next tap doesn't connect it.
    await expect(button(page, 'Verbinden · C')).toHaveAttribute('aria-pressed', 'false');
    await page.evaluate(() => localStorage.removeItem('korvo_plexa_tutorial_seen'));
    await page.reload();
    await openPlace(page, 'Freie Fläche');
  }
});

test('a card that breathes comes to rest, and breathes again when it is selected', async ({ page }) => {
  await page.goto('/');
  await openCanvas(page);
  await page.getByRole('button', { name: 'Überspringen' }).click();
  await capture(page, 'Brot');
  await card(page, 'Brot').press('Enter');
  const panel = page.getByRole('complementary', { name: 'Gestalten' });
  await panel.locator('summary', { hasText: 'Bewegung' }).click();
  await panel.getByRole('button', { name: 'Atmen' }).click();
  const motions = () =>
    card(page, 'Brot').evaluate((element) =>
      element.getAnimations({ subtree: true }).map((motion) => Number(motion.effect!.getComputedTiming().endTime)),
    );
  await expect.poll(motions).toEqual([8000]);
  await card(page, 'Brot').evaluate((element) => {
    for (const motion of element.getAnimations({ subtree: true })) motion.finish();
  });
  expect(await motions()).toEqual([]);
  await page.keyboard.press('Escape');
  await page.locator('.vx-viewport').press('Escape');
  await card(page, 'Brot').press('Enter');
  await expect.poll(motions).toEqual([8000]);
});

test('cards come into sight when they take the focus', async ({ page }) => {
  await page.goto('/');
  await openCanvas(page);
  const names = ['Brot', 'Milch', 'Salz', 'Mehl', 'Hefe'];
  for (const name of names) await capture(page, name);
  // Moves the first card below the offered introduction.
  const offer = await placeOf(page.locator('.vx-tutorial'));
  const first = await placeOf(card(page, names[0]!));
  await page.mouse.move(206, 450);
  await page.mouse.wheel(0, first.y - offer.y);
  await page.locator('.vx-viewport').focus();
  while (!(await card(page, names[0]!).evaluate((element) => element === document.activeElement)))
    await page.keyboard.press('Tab');
  for (const name of names) {
    await expect(card(page, name)).toBeFocused();
    await expect(card(page, name)).toBeInViewport({ ratio: 0.9 });
    const isOnTop = (element: HTMLElement) => {
      const { x, y, width, height } = element.getBoundingClientRect();
      return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
    };
    await expect.poll(() => card(page, name).evaluate(isOnTop)).toBe(true);
    await page.keyboard.press('Tab');
  }
});

/** Opens a new project with cards in rows. */
async function importGrid(page: Page, title: string, count: number, columns: number): Promise<void> {
  const nodes = Array.from({ length: count }, (_, at) => ({
    id: `n${at}`,
    label: `Karte ${at}`,
    kind: 'note',
    x: (at % columns) * 26,
    y: Math.floor(at / columns) * 20,
  }));
  const buffer = Buffer.from(JSON.stringify({ version: 1, id: title, title, nodes, relations: [] }));
  const file = { name: 'a.json', mimeType: 'application/json', buffer };
  await page.locator('input[type=file]').first().setInputFiles(file);
  await untilStored(page, title);
}

test('beside an arranged board, what came later is in sight on every screen, and the tools are near for the keyboard', async ({
  page,
}) => {
  await page.goto('/');
  await expect(button(page, 'Ebenen')).toBeVisible();
  await importGrid(page, 'Raster', 60, 10);
  await page.goto('/?map=agenda');
  await button(page, 'Eintrag anlegen').click();
  await button(page, 'Aufgabe').click();
  await page.getByLabel('Titel').fill('Brot kaufen');
  await button(page, 'Speichern').click();

  const whole = () =>
    page.locator('[data-node-id]').evaluateAll((cards) => {
      const boxes = cards.map((element) => element.getBoundingClientRect());
      const isWhole = ({ left, top, right, bottom }: DOMRect) =>
        left >= 0 && top >= 0 && right <= innerWidth && bottom <= innerHeight;
      return boxes.filter(isWhole).length;
    });
  for (const [width, height] of [
    [412, 900],
    [1280, 800],
  ] as const) {
    await page.setViewportSize({ width, height });
    await openCanvas(page);
    await expect.poll(whole).toBeGreaterThan(0);
    const isSmall = width < 900;
    if (isSmall) await button(page, 'Werkzeuge').click();
    await button(page, 'Alles zeigen').first().click();
    if (isSmall) await button(page, 'Schließen').click();
    await expect(card(page, 'Brot kaufen')).toBeInViewport({ ratio: 0.99 });
    await expect.poll(whole).toBeGreaterThan(1);
    await card(page, 'Karte 30').focus();
    await page.keyboard.press('Escape');
    await page.keyboard.press('Shift+Tab');
    await expect(button(page, isSmall ? 'Radieren · E' : 'Mehrere wählen +')).toBeFocused();
    await button(page, 'Kacheln').click();
  }
});

test('no bar covers another one, whatever the width of the window and beside a panel', async ({ page }) => {
  await page.goto('/');
  await openCanvas(page);
  const covered = () =>
    page.locator('.vx-canvas .bar:visible').evaluateAll((bars) => {
      const boxes = bars.map((bar) => bar.getBoundingClientRect());
      const isOver = (a: DOMRect, b: DOMRect) =>
        a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom;
      return bars.filter((_, at) => boxes.some((box, other) => other !== at && isOver(box, boxes[at]!))).length;
    });
  const checkWidths = async () => {
    for (const width of [412, 740, 900, 960, 1078, 1280]) {
      await page.setViewportSize({ width, height: width === 740 ? 360 : 800 });
      await expect.poll(covered, `${width} px`).toBe(0);
    }
  };
  await checkWidths();
  await button(page, 'Gestalten').last().click();
  await expect(page.getByRole('heading', { name: 'Gestalten' }).first()).toBeVisible();
  await checkWidths();
});

test.describe('by touch', () => {
  test.use({ hasTouch: true });

  test('two fingers zoom the board, also when the first one is on a button of a card', async ({ page }) => {
    await page.goto('/');
    await openCanvas(page);
    await page.getByRole('button', { name: 'Überspringen' }).click();
    await pasteText(page, 'https://example.org/');
    const button = page.locator('[data-node-id] :is(a, button)').first();
    const { x, y } = await placeOf(button);
    const zoom = page.locator('.vx-view-tools').getByText('%');
    const before = Number.parseInt(await zoom.innerText(), 10);
    const finger = await fingerOn(page);
    const first = { x: x + 8, y: y + 8 };
    const second = { x: x + 8, y: y + 108 };
    await finger.press(first);
    await finger.send('touchStart', first, second);
    await finger.moveAll([first, first], [second, { x: x + 8, y: y + 158 }]);
    await finger.letGo();
    await expect.poll(async () => Number.parseInt(await zoom.innerText(), 10)).toBeGreaterThan(before * 1.3);
    await expect(page.locator('.vx-viewport')).toBeVisible();
  });
});

test('a wide window shows the newest cards of a full board so that one can read them, and a small board as a whole', async ({
  page,
}) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto('/');
  await expect(button(page, 'Ebenen')).toBeVisible();
  for (const [title, count, inSight] of [
    ['Voll', 196, 'Karte 195'],
    ['Klein', 20, 'Karte 0'],
  ] as const) {
    await importGrid(page, title, count, 14);
    await openCanvas(page);
    await expect(card(page, inSight)).toBeInViewport({ ratio: 0.9 });
    const width = () => card(page, inSight).evaluate((element) => element.getBoundingClientRect().width);
    if (count === 196) expect(await width()).toBeGreaterThan(100);
    await button(page, 'Kacheln').click();
  }
});
