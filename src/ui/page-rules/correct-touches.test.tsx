import { beforeAll, expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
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
  const touch = (type: 'pointerdown' | 'click') => {
    const button = place.firstElementChild!;
    const { x, y } = button.getBoundingClientRect();
    const at = { clientX: x + 9, clientY: y + 9 };
    return new PointerEvent(type, { bubbles: true, pointerType: 'touch', detail: type === 'click' ? 1 : 0, ...at });
  };
  const send = (...events: readonly PointerEvent[]) => {
    for (const event of events) place.firstElementChild!.dispatchEvent(event);
  };
  const tap = () => send(touch('pointerdown'), touch('click'));
  presses.length = 0;
  show('Sichern', 'Löschen');
  tap();
  tap();
  expect(presses).toEqual(['Sichern']);
  const afterDoubleTap = () => new Promise((later) => setTimeout(later, 420));
  await afterDoubleTap();
  tap();
  expect(presses).toEqual(['Sichern', 'Löschen']);

  // iPhones don't count taps.
  presses.length = 0;
  show('Sichern', 'Löschen');
  await afterDoubleTap();
  tap();
  await new Promise((shown) => requestAnimationFrame(() => setTimeout(shown)));
  tap();
  expect(presses).toEqual(['Sichern']);

  place.firstElementChild!.setAttribute('data-once', '');
  await page.getByRole('button', { name: 'Löschen' }).dblClick();
  expect(presses).toHaveLength(2);
  // Both touches may come before their clicks.
  await afterDoubleTap();
  const [press, click] = [touch('pointerdown'), touch('click')];
  await new Promise((later) => setTimeout(later, 5));
  send(press, touch('pointerdown'), click, touch('click'));
  expect(presses).toHaveLength(3);

  // Nor does it select a text there.
  show('Lesen');
  place.firstElementChild!.addEventListener('click', () => {
    place.innerHTML = '<p style="width: 160px; line-height: 40px">Wiese am Kanal</p>';
  });
  await page.getByRole('button', { name: 'Lesen' }).dblClick();
  expect([place.textContent, getSelection()!.toString()]).toEqual(['Wiese am Kanal', '']);
  place.remove();
});

test('quick presses of one control all count, also on its label and without a pointer', async () => {
  const place = document.createElement('div');
  place.innerHTML = '<label for="bread">Brot</label><input type="checkbox" id="bread"><button type="button">+</button>';
  document.body.append(place);
  await page.getByText('Brot').dblClick();
  expect(place.querySelector('input')!.checked).toBe(false);

  let presses = 0;
  const button = place.querySelector('button')!;
  button.addEventListener('click', () => {
    presses += 1;
  });
  await page.getByRole('button', { name: '+' }).click({ clickCount: 3 });
  // As tools that help people press make them.
  for (let i = 0; i < 3; i++) button.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1 }));
  expect(presses).toBe(6);

  button.focus();
  await userEvent.keyboard('{Enter>5/}');
  expect(presses, 'a held key').toBe(7);
  await userEvent.keyboard('{Enter}{Enter}');
  expect(presses).toBe(9);
  place.remove();
});
