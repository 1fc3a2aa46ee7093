import { expect, type Locator, type Page, test } from '@playwright/test';
import { fingerOn, middleOf } from '../finger.ts';
import { photos } from '../photos.ts';
import { button, pickFiles } from '../steps.ts';
import { withoutHomepage } from '../stored-projects.ts';

test.use({ hasTouch: true });
test.beforeEach(({ context }) => withoutHomepage(context));

async function openCanvas(page: Page): Promise<void> {
  await button(page, 'Ebenen').tap();
  await button(page, 'Freie Fläche').tap();
  await expect(page.locator('.vx-viewport')).toBeVisible();
}

const card = (page: Page, name: string): Locator => page.locator(`[data-node-id][aria-label="${name}"]`);

/** A keyboard that covers the foot of the page, or none. */
const layKeyboard = (page: Page, height: number) =>
  page.evaluate((height) => {
    Object.defineProperty(visualViewport, 'height', { value: innerHeight - height, configurable: true });
    visualViewport!.dispatchEvent(new Event('resize'));
  }, height);

/** Place, size and colour of all cards, from the lowest to the uppermost. */
const cards = (page: Page) =>
  page.locator('.vx-world > [data-node-id]').evaluateAll((found) =>
    found.map((element) => {
      const { left, top, width, height, background } = (element as HTMLElement).style;
      return [element.ariaLabel, left, top, width, height, background];
    }),
  );

test('three cards in the lower half of a phone are made, resized, connected, coloured and removed', async ({
  page,
}) => {
  await page.goto('/');
  await openCanvas(page);
  const finger = await fingerOn(page);
  await finger.tap(button(page, 'Überspringen'));
  const capture = page.getByRole('textbox', { name: 'Etwas festhalten' });
  await finger.tap(capture);
  await layKeyboard(page, 340);
  const written = (await capture.boundingBox())!;
  expect(written.y + written.height).toBeLessThan(560);
  await layKeyboard(page, 0);
  const tools = page.getByRole('complementary', { name: 'Werkzeuge' });
  await finger.tap(button(page, 'Werkzeuge'));
  for (let step = 0; step < 3; step += 1) await finger.tap(button(tools, 'Zoom −'));
  await finger.tap(button(tools, 'Schließen'));
  const panel = page.getByRole('complementary', { name: 'Gestalten' });
  const closePanel = async () => {
    await finger.tap(button(panel, 'Schließen'));
    await expect(panel).toBeHidden();
  };

  const places = { Brot: { x: 74, y: 600 }, Milch: { x: 206, y: 560 }, Salz: { x: 338, y: 600 } };
  for (const [name, place] of Object.entries(places)) {
    await finger.tap(button(page, 'Werkzeuge'));
    await finger.tap(button(tools, 'Notiz'));
    await finger.tap(place);
    await expect(panel.getByLabel('Titel')).toBeFocused();
    // The keyboard of a phone takes a part of the page, or covers it.
    await layKeyboard(page, 340);
    const field = (await panel.getByLabel('Titel').boundingBox())!;
    expect(field.y + field.height).toBeLessThan(560);
    await layKeyboard(page, 0);
    await page.setViewportSize({ width: 412, height: 560 });
    await page.keyboard.type(name);
    await expect(panel.getByLabel('Titel')).toBeInViewport();
    await page.setViewportSize({ width: 412, height: 900 });
    await closePanel();
    const offset = async () => {
      const { x, y } = await middleOf(card(page, name));
      return Math.hypot(x - place.x, y - place.y);
    };
    await expect.poll(offset).toBeLessThan(5);
  }

  const made = await cards(page);
  expect(made.map(([name]) => name)).toEqual(['Brot', 'Milch', 'Salz']);
  await finger.tap(card(page, 'Brot'));
  await finger.drag(await middleOf(page.locator('.vx-resize-handle')), { x: -20, y: 30 });
  await expect.poll(() => cards(page)).not.toEqual(made);
  const resized = await cards(page);
  expect(resized.slice(1)).toEqual(made.slice(1));
  const [width, height] = resized[0]!.slice(3, 5).map((size) => Number.parseFloat(size!));
  expect([width! < 240, height! > 180]).toEqual([true, true]);

  await finger.tap(button(page, 'Verbinden · C'));
  await finger.tap(card(page, 'Brot'));
  await finger.tap(card(page, 'Salz'));
  await expect(page.locator('[data-edge-id]')).toHaveCount(1);
  await closePanel();
  await finger.tap(button(page, 'Auswählen · V'));
  expect(await cards(page)).toEqual(resized);

  await finger.doubleTap(card(page, 'Salz'));
  await expect(panel).toBeVisible();
  expect(await cards(page)).toEqual(resized);
  await finger.tap(panel.getByRole('radiogroup', { name: 'Füllung' }).getByRole('radio').first());
  await closePanel();
  const coloured = await cards(page);
  expect(coloured.slice(0, 2)).toEqual(resized.slice(0, 2));
  expect(coloured[2]!.slice(0, 5)).toEqual(resized[2]!.slice(0, 5));
  expect(coloured[2]![5]).not.toBe(resized[2]![5]);

  await expect(page.locator('.vx-save-saved')).toBeVisible();
  await page.reload();
  await openCanvas(page);
  await expect.poll(() => cards(page)).toEqual(coloured);

  await finger.tap(button(page, 'Werkzeuge'));
  await finger.tap(button(tools, 'Alles zeigen').first());
  await finger.tap(button(tools, 'Schließen'));
  for (const name of ['Milch', 'Salz', 'Brot']) {
    await finger.tap(card(page, name));
    await finger.tap(button(page, 'Entfernen'));
    await expect(card(page, name)).toHaveCount(0);
  }
});

/** Makes a note and draws a line on it. Returns the middle of the note. */
async function drawOnNote(page: Page) {
  await page.goto('/');
  await openCanvas(page);
  const finger = await fingerOn(page);
  await finger.tap(button(page, 'Überspringen'));
  await page.getByPlaceholder('Etwas festhalten').fill('Brot');
  await page.keyboard.press('Enter');
  const bread = card(page, 'Brot');
  const { x, y } = await middleOf(bread);
  const strokes = page.locator('[data-stroke-id]');
  await finger.tap(button(page, 'Zeichnen · P'));
  await finger.drag({ x: x - 60, y: y - 30 }, { x: 120, y: 60 });
  await expect(strokes).toHaveCount(1);
  return { finger, bread, strokes, x, y };
}

test('what is drawn on a card lies on top, and the eraser takes it without the card, also with a second tap', async ({
  page,
}) => {
  const { finger, bread, strokes, x, y } = await drawOnNote(page);
  const isAbove = (stroke: Element) => {
    const card = document.querySelector('.vx-node')!;
    return (card.compareDocumentPosition(stroke) & Node.DOCUMENT_POSITION_FOLLOWING) !== 0;
  };
  expect(await strokes.evaluate(isAbove)).toBe(true);
  await finger.tap(button(page, 'Radieren · E'));
  await finger.doubleTap({ x: x - 40, y: y + 15 });
  await expect(strokes).toHaveCount(0);
  await expect(bread).toBeVisible();
});

test('what is drawn on a card goes with it, also back, after a reload and when it is removed', async ({ page }) => {
  const { finger, bread, strokes, x, y } = await drawOnNote(page);
  await finger.tap(button(page, 'Auswählen · V'));

  /** From the middle of the card to that of what is seen of the drawing. */
  const offset = async () => {
    const [one, other] = [await middleOf(bread), await middleOf(strokes.filter({ visible: true }))];
    return Math.hypot(one.x - other.x, one.y - other.y);
  };
  const isAt = (way: number) => expect.poll(async () => Math.round((await middleOf(bread)).y - y)).toBe(way);
  await finger.drag({ x, y }, { x: 0, y: -100 });
  await expect.poll(async () => (await middleOf(bread)).y - y).toBeLessThan(-50);
  expect(await offset()).toBeLessThan(2);
  await button(page, 'Rückgängig').tap();
  await isAt(0);
  expect(await offset()).toBeLessThan(2);

  await finger.tap(bread);
  await page.keyboard.press('Shift+ArrowUp');
  await expect.poll(async () => (await middleOf(bread)).y - y).toBeLessThan(-5);
  await expect(page.locator('.vx-save-saved')).toBeVisible();
  await page.reload();
  await openCanvas(page);
  await expect.poll(offset).toBeLessThan(2);

  await finger.tap(bread);
  await finger.tap(button(page, 'Entfernen'));
  await expect(strokes).toHaveCount(0);
  await button(page, 'Rückgängig').first().tap();
  await expect.poll(offset).toBeLessThan(2);
});

test('what is drawn on a photo stays on what it marks when the photo gets another size', async ({ page }) => {
  await page.goto('/?lang=de&map=upload-media');
  await pickFiles(button(page, 'Dateien hochladen'), photos('Boot.png'));
  await openCanvas(page);
  const finger = await fingerOn(page);
  await finger.tap(button(page, 'Überspringen'));
  const photo = card(page, 'Boot');
  const { x, y } = await middleOf(photo);
  await finger.tap(button(page, 'Zeichnen · P'));
  await finger.drag({ x: x - 20, y }, { x: 40, y: 0 });
  const mark = page.locator('[data-stroke-id]');
  await expect(mark).toHaveCount(1);
  await finger.tap(button(page, 'Auswählen · V'));
  await finger.tap(photo);
  const before = (await photo.boundingBox())!;
  await finger.drag(await middleOf(page.locator('.vx-resize-handle')), { x: 0, y: 120 });
  await expect.poll(async () => (await photo.boundingBox())!.height).toBeGreaterThan(before.height + 80);
  const [one, other] = [await middleOf(photo), await middleOf(mark)];
  expect(Math.hypot(one.x - other.x, one.y - other.y)).toBeLessThan(2);
});

test('a pen writes while the hand that holds it rests on the board or on a tool', async ({ page }) => {
  const { finger, bread, strokes, x, y } = await drawOnNote(page);
  const session = await page.context().newCDPSession(page);
  const pen = (type: 'mousePressed' | 'mouseMoved' | 'mouseReleased', way: number) =>
    session.send('Input.dispatchMouseEvent', {
      type,
      x: x - 50 + way,
      y: y + 20,
      button: 'left',
      buttons: 1,
      pointerType: 'pen',
    });
  // The ball of the hand spreads while it is put down, and touches more after a stroke.
  const hand = { x: x + 60, y: y + 160 };
  await finger.spread(hand, 50, 60);
  await pen('mousePressed', 0);
  await pen('mouseMoved', 90);
  await pen('mouseReleased', 90);
  await finger.send(
    'touchStart',
    { ...hand, x: hand.x - 30 },
    { ...hand, x: hand.x + 30 },
    { ...hand, y: hand.y + 50 },
  );
  await finger.letGo();
  await expect(strokes).toHaveCount(2);

  await pen('mousePressed', 0);
  await pen('mouseMoved', 40);
  await finger.tap(button(page, 'Auswählen · V'));
  await pen('mouseMoved', 90);
  await pen('mouseReleased', 90);
  await expect(strokes).toHaveCount(3);
  await expect(button(page, 'Zeichnen · P')).toHaveAttribute('aria-pressed', 'true');
  expect(await middleOf(bread)).toEqual({ x, y });
});

test('a finger selects and moves a film like any card, and then presses its buttons', async ({ page }) => {
  await page.goto('/');
  await openCanvas(page);
  const finger = await fingerOn(page);
  await finger.tap(button(page, 'Überspringen'));
  await button(page, 'Hinzufügen').tap();
  await pickFiles(button(page, 'Dateien wählen'), ['src/testing/river.webm']);
  const film = page.locator('.vx-node-video');
  await expect(film).toBeVisible();
  await page.keyboard.press('Escape');
  await finger.tap({ x: 200, y: 600 });
  await expect(film).toHaveAttribute('aria-current', 'false');

  const before = await middleOf(film);
  await finger.drag(before, { x: 0, y: 60 });
  await expect.poll(async () => Math.round((await middleOf(film)).y - before.y)).toBeGreaterThan(40);
  await finger.tap(button(film, 'Abspielen'));
  await expect.poll(() => film.locator('video').evaluate((video: HTMLVideoElement) => video.played.length)).toBe(1);
});
