import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import '../../../ui/styles/index.css';
import type { BoardDocument } from '../../../model/board/types';
import { boardOf, element, projectOf } from '../../../testing/boards';
import { rest, startAt } from '../../../testing/history-steps';
import { studioFor } from '../../../testing/studio-for';
import { requestBack } from '../../../ui/overlay/layers';
import { MyFilesPage } from './my-files';

const at = (nodeId: string) => ({ boardId: 'root', nodeId });

beforeEach(async () => {
  await startAt();
});

function open(root: BoardDocument) {
  const studio = studioFor(root);
  const onOpen = vi.fn();
  const { place, update } = studio.show((props) => (
    <div className="k" style={{ height: 800, overflow: 'auto' }}>
      <MyFilesPage {...props} root={props.rootBoard} onOpen={onOpen} preview={false} />
    </div>
  ));
  const rows = () => [...place.querySelectorAll('.k-row b')].map((title) => title.textContent.replaceAll('\u200b', ''));
  return { studio, place, update, onOpen, rows };
}

const paper = { node: { customElement: true }, record: { orderMaterial: 'documents' } } as const;

test('rows with contents expand in place, also after a reload, and back closes them', async () => {
  const root = projectOf({
    letter: paper,
    taxes: { node: { customElement: true }, record: { personalCategory: true } },
    receipt: { ...paper, record: { ...paper.record, packageParent: at('taxes') } },
  });
  const { rows, onOpen, update } = open(root);
  expect(rows()).toEqual(['taxes', 'letter']);
  await page.getByRole('button', { name: 'taxes' }).click();
  expect(rows()).toEqual(['receipt']);
  update(null);

  const again = open(root);
  expect(again.rows()).toEqual(['receipt']);
  await page.getByRole('button', { name: 'receipt' }).click();
  expect(again.onOpen).toHaveBeenCalledExactlyOnceWith(at('receipt'));
  expect(onOpen).not.toHaveBeenCalled();
  expect(requestBack()).toBe(true);
  await rest();
  await vi.waitFor(() => expect(again.rows()).toEqual(['taxes', 'letter']));
  expect(requestBack()).toBe(false);
});

test('a valid address becomes a source', async () => {
  const { rows } = open(boardOf('root', []));
  await page.getByRole('button', { name: 'Quellen' }).click();
  const field = page.getByRole('textbox', { name: 'Quellenlink speichern' });
  await field.fill('ftp://example.org');
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByRole('alert')).toHaveTextContent('Quellenlink prüfen');
  await expect.element(field).toHaveValue('ftp://example.org');

  await field.fill('https://example.org/garden');
  await userEvent.keyboard('{Enter}');
  await vi.waitFor(() => expect(rows()).toEqual(['example.org']));
  await expect.element(field).toHaveValue('');
  expect(page.getByRole('alert').query()).toBeNull();

  // An address as people type it.
  await field.fill('www.example.net/beete');
  await userEvent.keyboard('{Enter}');
  await vi.waitFor(() => expect(rows()).toEqual(['www.example.net', 'example.org']));
});

test('a full project shows another message', async () => {
  const notes = (board: string, count: number) => Array.from({ length: count }, (_, at) => element(`${board}-${at}`));
  const maps = Array.from({ length: 20 }, (_, at) => boardOf(`board-${at}`, notes(`board-${at}`, 199)));
  open(boardOf('root', notes('root', 20), { maps }));
  await page.getByRole('button', { name: 'Quellen' }).click();
  await page.getByRole('textbox', { name: 'Quellenlink speichern' }).fill('https://example.org');
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByRole('alert')).toHaveTextContent('Das hat nicht geklappt.');
});
