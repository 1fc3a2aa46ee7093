import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { correctTouches } from './correct-touches';

test('a button is pressed although leaving the field below it has moved it away', async () => {
  correctTouches();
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
