import { beforeAll, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { correctTouches } from './correct-touches';

beforeAll(correctTouches);

test('a button is pressed although leaving the field below it has moved it away', async () => {
  const place = document.createElement('div');
  place.innerHTML = '<p style="height: 80px">42</p><button type="button">Rechnen</button><input aria-label="Wert">';
  document.body.append(place);
  let presses = 0;
  place.querySelector('button')!.addEventListener('click', () => {
    presses += 1;
  });
  place.querySelector('input')!.addEventListener('blur', () => place.querySelector('p')?.remove());

  await page.getByLabelText('Wert').click();
  await page.getByRole('button', { name: 'Rechnen' }).click();
  expect([place.querySelector('p'), presses]).toEqual([null, 1]);
  await page.getByRole('button', { name: 'Rechnen' }).click();
  expect(presses).toBe(2);
  place.remove();
});

test('the second press of a double click reaches nothing that has come under it meanwhile', async () => {
  const place = document.createElement('div');
  const presses: string[] = [];
  const show = (name: string, next?: string) => {
    place.innerHTML = `<button type="button" style="width: 160px">${name}</button>`;
    place.firstElementChild!.addEventListener('click', () => {
      presses.push(name);
      if (next) show(next);
    });
  };
  document.body.append(place);
  show('Speichern', 'Löschen');
  await page.getByRole('button', { name: 'Speichern' }).dblClick();
  expect(presses).toEqual(['Speichern']);
  await page.getByRole('button', { name: 'Löschen' }).dblClick();
  expect(presses).toEqual(['Speichern', 'Löschen', 'Löschen']);

  // A slow phone hands over a second tap with the first one, before it shows what that has done.
  const tap = () => {
    const button = place.firstElementChild!;
    const { x: clientX, y: clientY } = button.getBoundingClientRect();
    button.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }));
    button.dispatchEvent(
      new PointerEvent('click', { bubbles: true, detail: 1, clientX: clientX + 9, clientY: clientY + 9 }),
    );
  };
  presses.length = 0;
  show('Sichern', 'Löschen');
  tap();
  tap();
  expect(presses).toEqual(['Sichern']);
  await new Promise((shown) => requestAnimationFrame(() => setTimeout(shown)));
  tap();
  expect(presses).toEqual(['Sichern', 'Löschen']);

  place.firstElementChild!.setAttribute('data-once', '');
  await page.getByRole('button', { name: 'Löschen' }).dblClick();
  expect(presses).toHaveLength(3);
  place.remove();
});
