import { expect, test } from '@playwright/test';

test('every system icon and motif has its picture, and an unknown name shows the default', async ({ page }) => {
  await page.goto('/pieces.html');
  const pictures = await page.locator('#system-icons figure').evaluateAll((figures) =>
    Promise.all(
      figures.map(async (figure) => {
        const picture = figure.querySelector('img')!;
        picture.loading = 'eager';
        const isWhole = await picture.decode().then(
          () => true,
          () => false,
        );
        return { name: figure.dataset.name, source: picture.src, isWhole };
      }),
    ),
  );
  const sourceOf = (wanted: string) => pictures.find(({ name }) => name === wanted)?.source;
  expect(pictures.length).toBeGreaterThan(100);
  expect(pictures.filter(({ isWhole }) => !isWhole)).toEqual([]);
  expect(sourceOf('constructor')).toBe(sourceOf('element'));

  const motifs = await page
    .locator('#motifs figure')
    .evaluateAll((figures) =>
      figures.map(({ dataset, firstElementChild }) => [dataset.name, firstElementChild?.innerHTML]),
    );
  const drawings = Object.fromEntries(motifs);
  expect(motifs.filter(([, drawing]) => !drawing)).toEqual([]);
  expect(drawings.constructor).toBe(drawings.element);
});
