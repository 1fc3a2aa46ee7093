import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { show } from '../../testing/show';
import { DriftCalculator } from './drift-calculator';
import { Workbench } from './workbench';

beforeEach(() => localStorage.clear());

const field = (name: string) => page.getByLabelText(name, { exact: true });
const save = page.getByRole('button', { name: 'Als Element speichern' });

test('the drift calculator collects what it shows, and keeps the form when that fails', async () => {
  const onCollect = vi.fn();
  show(<DriftCalculator onCollect={onCollect} />);
  await expect.element(page.getByText('3,75')).toBeVisible();
  await save.click();
  expect(onCollect.mock.calls[0]![0]).toBe('Drift berechnen · Wiederverwendung');
  expect(onCollect.mock.calls[0]![1]).toContain('Driftrate: 3.75 %-Punkte / Wochen\nDer Wert nähert sich');
  await expect.element(page.getByText(/^Gespeichert/)).toBeVisible();

  onCollect.mockImplementation(() => {
    throw new Error('element-capacity');
  });
  await save.click();
  await expect.element(page.getByRole('alert')).toHaveTextContent('Das ging nicht');

  await field('Zeitraum').fill('0');
  await expect.element(save).toBeDisabled();
  await field('Zeitraum').fill('4,5');
  await expect.element(save).toBeEnabled();
});

test.each(['flow', 'tolerance', 'scenario', 'distribution', 'feedback'] as const)(
  'the workbench opens "%s" with a result',
  async (action) => {
    const onCollect = vi.fn();
    show(<Workbench action={action} onCollect={onCollect} />);
    await expect.element(page.getByRole('heading', { name: /^Ergebnis/ })).toBeVisible();
    await save.click();
    expect(onCollect.mock.calls[0]![1]).not.toMatch(/undefined|NaN|null/);
  },
);

test('what was typed is there again, and a removed row leaves the focus in its place', async () => {
  const first = show(<Workbench action="distribution" />);
  await page.getByRole('button', { name: 'Gruppe', exact: true }).click();
  await field('Gruppe · 4').fill('Weststadt');
  await page.getByRole('button', { name: 'Entfernen · 1' }).click();
  await expect.element(field('Gruppe · 1')).toHaveFocus();
  await field('Gruppe · 3').click();
  await userEvent.keyboard('{End}!');
  first.update(null);
  show(<Workbench action="distribution" />);
  await expect.element(field('Gruppe · 3')).toHaveValue('Weststadt!');
});

test('a broken stored form is read as far as it goes', async () => {
  const rows = Array.from({ length: 20 }, (_, index) => ({ name: `G${index}`, amount: '1', denominator: 2 }));
  localStorage.setItem(
    'korvo_meta_workbench_v1:distribution',
    JSON.stringify({ title: 'x'.repeat(300), status: 'pending', rows }),
  );
  show(<Workbench action="distribution" />);
  await expect.element(field('Name der Messung')).toHaveValue('x'.repeat(160));
  await expect.element(field('Gruppe · 12')).toHaveValue('G11');
  await expect.element(page.getByRole('button', { name: 'Gruppe', exact: true })).toBeDisabled();
});
