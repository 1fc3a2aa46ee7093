import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { createOperation } from '../../model/blocks/registry';
import { boardOf, connection, element } from '../../testing/boards';
import { studioFor } from '../../testing/studio-for';
import { ConnectionInspector } from './connection-inspector';

function open(from = element('Regen')) {
  const edges = [connection(from.id, 'Tonne')];
  const studio = studioFor(boardOf('home', [from, element('Tonne')], { edges }));
  const { place } = studio.show((props) => {
    const [edge] = props.board.edges;
    return edge && <ConnectionInspector edge={edge} props={props} />;
  });
  return { ...studio, place, edge: () => studio.getRoot().edges[0] };
}

test('compares the numbers while they are typed', async () => {
  const { place, edge } = open();
  await page.getByText('Messen', { exact: true }).click();
  const state = () => place.querySelector('summary small')?.textContent;
  const enter = async (name: string, keys: string) => {
    await page.getByLabelText(name, { exact: true }).click();
    await userEvent.keyboard(`${keys}{Enter}`);
  };
  expect(state()).toBe('· Nicht gemessen');
  await enter('Jetzt', '10');
  await enter('Ziel', '12');
  await enter('Viel wäre', '0.5');
  await vi.waitFor(() => expect(state()).toBe('· Prüfen'));
  await enter('Viel wäre', '{Backspace}{Backspace}{Backspace}8');
  await vi.waitFor(() => expect(state()).toBe('· Im Rahmen'));
  await enter('Viel wäre', '{Backspace}0');
  expect(edge()!.factors).toMatchObject({ direction: 'supports', current: 10, target: 12, scale: 8 });
});

test('offers the output ports of a block, and none for other elements', async () => {
  const { edge } = open(element('Regen', { operation: createOperation('branch') }));
  const output = page.getByLabelText('Ausgang');
  await expect.element(output).toHaveTextContent('ErgebnisJaNein');
  await output.selectOptions('yes');
  expect(edge()!.flowPort).toBe('yes');
  open();
  expect(page.getByLabelText('Ausgang').elements()).toHaveLength(1);
});

test('can be deleted alone, and restored', async () => {
  const { getRoot, undo } = open();
  await page.getByRole('button', { name: 'Entfernen' }).click();
  expect(getRoot().edges).toEqual([]);
  expect(getRoot().nodes).toHaveLength(2);
  undo();
  expect(getRoot().edges).toHaveLength(1);
});
