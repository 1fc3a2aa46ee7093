import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import '../../ui/styles/index.css';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import type { StandardElementSpec } from '../../model/standard-orders/standard-elements';
import { createStandardElement } from '../../model/standard-orders/standard-elements';
import { boardOf } from '../../testing/boards';
import { showKeyboard } from '../../testing/keyboard';
import { studioFor } from '../../testing/studio-for';
import { notices } from '../../ui/notices/notices';
import { TICK_PAUSE } from '../../ui/records/use-project-changes';
import { setPrinted } from '../../ui/use-printed';
import { StandardOrderScreen } from './standard-order-screen';

function open(order: StandardOrderKey, elements: readonly StandardElementSpec[]): void {
  const root = elements.reduce((now, spec) => createStandardElement(now, order, spec).root, boardOf('home', []));
  studioFor(root).show(({ rootBoard, ...project }) => (
    <div style={{ height: '100vh' }}>
      <StandardOrderScreen
        {...{ project }}
        root={rootBoard}
        categoryKey={order}
        plane="order"
        onOpen={() => {}}
        onImport={() => {}}
      />
    </div>
  ));
}

const button = (name: string) => page.getByRole('button', { name, exact: true });
const said = () => notices.getState().passing?.text;
const pause = () => new Promise((resolve) => setTimeout(resolve, TICK_PAUSE + 200));

/** Presses the boxes one after the other where they were at first, as a quick finger does. */
async function tickAll(names: readonly string[]): Promise<void> {
  const places = names.map((name) => button(name).element().getBoundingClientRect());
  for (const { x, y, width, height } of places) {
    const box = document.elementFromPoint(x + width / 2, y + height / 2) as HTMLElement;
    box.click();
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
}

test('of tasks that are ticked off quickly, none moves away and no notice covers the next one', async () => {
  open('tasks', [{ text: 'Altglas' }, { text: 'Brief' }, { text: 'Chor' }, { text: 'Dach' }]);
  await tickAll(['Erledigen · Dach', 'Erledigen · Chor', 'Erledigen · Brief']);
  await expect.element(button('Wieder öffnen · Brief')).toBeVisible();
  expect(said()).toBeUndefined();
  await expect.element(button('Brief')).not.toBeInTheDocument();
  await expect.element(button('Altglas')).toBeVisible();
  await expect.poll(said).toBe('Erledigt · Brief');
  await button('Undo').click();
  await expect.element(button('Erledigen · Brief')).toBeVisible();
  await expect.element(button('Chor')).not.toBeInTheDocument();
});

test('the next task stays where it is also when the last overdue one is ticked off', async () => {
  open('tasks', [{ text: 'Brief' }, { text: 'Dach', start: '2026-03-01' }]);
  await tickAll(['Erledigen · Dach', 'Erledigen · Brief']);
  await expect.element(button('Wieder öffnen · Brief')).toBeVisible();
  await expect.element(page.getByText(/^Überfällig/)).not.toBeInTheDocument();
});

test('no notice about a tick covers the form that somebody opens after it', async () => {
  open('tasks', [{ text: 'Brief' }]);
  await tickAll(['Erledigen · Brief']);
  await button('Hinzufügen').click();
  await pause();
  expect(said()).toBeUndefined();
});

test('a ticked step says nothing: in a shop, the notice would cover the next ones', async () => {
  const milestones = ['Milch', 'Brot', 'Salz'].map((title) => ({ id: title, title, done: false }));
  open('projects', [{ text: 'Samstag', record: { milestones } }]);
  await tickAll(['Milch', 'Brot', 'Salz']);
  await expect.element(page.getByText('3/3')).toBeVisible();
  await pause();
  expect(said()).toBeUndefined();
});

test('the steps of a new list stand above the keyboard of a phone, also the line in which one writes', async () => {
  await page.viewport(412, 780);
  open('projects', []);
  await button('Hinzufügen').click();
  const steps = page.getByLabelText(/^Schritte/);
  await steps.click();
  const free = showKeyboard(330);
  await expect.poll(() => button('Speichern').element().getBoundingClientRect().bottom).toBeLessThan(free);
  const foot = () => button('Speichern').element().getBoundingClientRect().top;
  expect(steps.element().getBoundingClientRect().bottom).toBeLessThan(foot());
  await userEvent.keyboard('Milch{Enter}'.repeat(20));
  expect(steps.element().getBoundingClientRect().bottom).toBeLessThan(foot() + 10);
});

test('all rows of a list are printed, not only those in sight', async () => {
  open(
    'notes',
    Array.from({ length: 70 }, (_, at) => ({ text: `Notiz ${at}` })),
  );
  const rows = () => document.querySelectorAll('[data-standard-ref]').length;
  await expect.poll(rows).toBe(50);
  setPrinted(document.body);
  expect(rows()).toBe(70);
  setPrinted(undefined);
  expect(rows()).toBe(50);
});
