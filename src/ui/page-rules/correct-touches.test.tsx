import { afterEach, beforeAll, beforeEach, describe, expect, test } from 'vitest';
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

  // Nor does a third one, unless somebody goes on clicking.
  for (const [delay, pressed] of [
    [0, ['Weiter']],
    [340, ['Weiter', 'Ende']],
  ] as const) {
    presses.length = 0;
    show('Weiter', 'Ende');
    await page.getByRole('button', { name: 'Weiter' }).click({ clickCount: 3, delay });
    expect(presses).toEqual(pressed);
  }

  // Nor does it select a text there.
  show('Lesen');
  place.firstElementChild!.addEventListener('click', () => {
    place.innerHTML = '<p style="width: 160px; line-height: 40px">Wiese am Kanal</p>';
  });
  await page.getByRole('button', { name: 'Lesen' }).dblClick();
  expect([place.textContent, getSelection()!.toString()]).toEqual(['Wiese am Kanal', '']);
  place.remove();
});

/** A finger on the middle of an element, as the browser of a phone reports it. iPhones neither count taps nor name the pointer. */
const PHONES = {
  Android: (at: MouseEventInit, count: number) =>
    new PointerEvent('click', { ...at, pointerType: 'touch', detail: count }),
  iPhone: (at: MouseEventInit) => new MouseEvent('click', { ...at, detail: 1 }),
};

describe.each(Object.entries(PHONES))('on an %s', (_, clickOf) => {
  const place = document.createElement('div');
  const presses: string[] = [];
  const pause = (time: number) => new Promise((later) => setTimeout(later, time));
  const shown = () => new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)));

  function touch(x: number, y: number, count: number) {
    const at = { bubbles: true, cancelable: true, clientX: x, clientY: y };
    document.elementFromPoint(x, y)!.dispatchEvent(new PointerEvent('pointerdown', { ...at, pointerType: 'touch' }));
    const click = clickOf(at, count);
    return () => document.elementFromPoint(x, y)!.dispatchEvent(click);
  }
  async function tap(name: string, times = 1) {
    const { x, y } = page.getByRole('button', { name }).element().getBoundingClientRect();
    for (let count = 1; count <= times; count += 1) {
      touch(x + 9, y + 9, count)();
      await shown();
    }
  }
  /** Buttons in a row; pressing one shows others in their place. */
  function show(names: readonly string[], next?: readonly string[], state = '') {
    place.innerHTML = names
      .map((name) => `<button type="button" style="width: 60px; height: 44px" ${state}>${name}</button>`)
      .join('');
    for (const button of place.children) {
      button.addEventListener('click', () => {
        presses.push(button.textContent);
        if (next) show(next);
      });
    }
  }
  beforeEach(async () => {
    document.body.append(place);
    presses.length = 0;
    await pause(320);
  });
  afterEach(() => place.remove());

  test('further taps reach nothing that the first one has brought', async () => {
    show(['Sichern'], ['Löschen']);
    await tap('Sichern');
    await tap('Löschen');
    await tap('Löschen');
    expect(presses).toEqual(['Sichern']);
    await pause(320);
    await tap('Löschen');
    expect(presses).toEqual(['Sichern', 'Löschen']);
  });

  test('nor what the same button does by then', async () => {
    show(['Line schließen']);
    const [button] = place.children;
    button!.addEventListener('click', () => {
      button!.textContent = 'Ordnung verlassen';
    });
    await tap('Line schließen', 3);
    expect(presses).toEqual(['Line schließen']);
  });

  test('nor do taps that a busy page gets late', async () => {
    show(['Sichern'], ['Löschen']);
    const { x, y } = place.firstElementChild!.getBoundingClientRect();
    const click = touch(x + 9, y + 9, 1);
    await pause(5);
    const second = touch(x + 9, y + 9, 1);
    click();
    second();
    expect(presses).toEqual(['Sichern']);
  });

  test.each(['data-once', 'aria-pressed="false"', 'aria-expanded="false"'])(
    'a button with %s acts once',
    async (state) => {
      show(['Milch', 'Brot', 'Salz'], undefined, state);
      await tap('Milch', 3);
      // Quick, but meant: others beside it.
      await tap('Brot');
      await tap('Salz');
      expect(presses).toEqual(['Milch', 'Brot', 'Salz']);
    },
  );

  test('keys of a calculator count as often as they are pressed', async () => {
    show(['7', '8', '+']);
    await tap('7', 3);
    await tap('8');
    await tap('+', 2);
    expect(presses.join('')).toBe('7778++');
  });
});

test('a finger that slips presses what it began on, unless the page has moved or it went away', async () => {
  const place = document.createElement('div');
  place.innerHTML = `<input><button type="button" style="height: 60px">Öffnen</button>
    <label>Ganztägig <input type="checkbox"></label>`;
  document.body.append(place);
  const [field, button, label] = place.children as unknown as [HTMLInputElement, HTMLButtonElement, HTMLLabelElement];
  const seen: string[] = [];
  field.addEventListener('blur', () => seen.push('kept'));
  button.addEventListener('click', ({ detail }) => seen.push(`pressed ${detail}`));
  label.addEventListener('change', () => seen.push('ticked'));
  const slip = async (way: number, meanwhile?: () => void, target: HTMLElement = button) => {
    field.focus();
    seen.length = 0;
    const { x, y } = target.getBoundingClientRect();
    const at = { bubbles: true, cancelable: true, clientX: x + 9, clientY: y + 9 };
    target.dispatchEvent(new PointerEvent('pointerdown', { ...at, pointerType: 'touch', isPrimary: true }));
    const finger = new Touch({ identifier: 0, target, clientX: at.clientX, clientY: at.clientY + way });
    target.dispatchEvent(new TouchEvent('touchmove', { bubbles: true, touches: [finger] }));
    meanwhile?.();
    const end = new TouchEvent('touchend', { bubbles: true, cancelable: true, changedTouches: [finger] });
    target.dispatchEvent(end);
    await new Promise((later) => setTimeout(later, 20));
    // Otherwise a browser that still makes a click would press twice.
    expect(end.defaultPrevented).toBe(seen.length > 0);
    return seen.join();
  };
  expect(await slip(14)).toBe('kept,pressed 1');
  expect(await slip(14, undefined, label)).toBe('kept,ticked');
  expect(await slip(16)).toBe('');
  // The browser presses it.
  expect(await slip(5)).toBe('');
  expect(await slip(9, () => document.dispatchEvent(new Event('scroll')))).toBe('');
  button.disabled = true;
  expect(await slip(9)).toBe('');
  place.remove();
});

test('quick presses of one control all count, also without a pointer, but a box is ticked once', async () => {
  const place = document.createElement('div');
  place.innerHTML = '<label for="bread">Brot</label><input type="checkbox" id="bread"><button type="button">+</button>';
  document.body.append(place);
  await page.getByText('Brot').dblClick();
  expect(place.querySelector('input')!.checked).toBe(true);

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
