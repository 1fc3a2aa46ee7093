import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { storedTexts } from '../../model/board/stored-texts';
import '../../ui/styles/index.css';
import { flattenBoardTree } from '../../model/board/tree';
import { duplicateNodes } from '../../model/canvas/duplicate-nodes';
import { moveElementsToOrder } from '../../model/edit/move-elements';
import { removeElements } from '../../model/removing/removed-orders';
import { boardOf, element } from '../../testing/boards';
import { rest, startAt } from '../../testing/history-steps';
import { studioFor } from '../../testing/studio-for';
import { noStep } from '../../ui/change-project';
import { openInStack } from '../../ui/overlay/use-overlay-stack';
import { FunctionalView } from '../navigation/functional-view';
import type { WorkspaceLayer } from '../page-props';

const at = (boardId: string, nodeId = 'rose') => ({ boardId, nodeId });

beforeEach(() => startAt());

/** Opens a layer about a rose in the garden, of which there is a copy with the same ids. */
async function open(kind: 'element' | 'edit') {
  const nodes = [element('garden', { submapId: 'bed' }, 'map'), element('shed', { submapId: 'shelf' }, 'map')];
  const maps = [boardOf('bed', [element('rose', { body: 'rot' })]), boardOf('shelf', [])];
  const studio = studioFor(duplicateNodes(boardOf('root', nodes, { maps }), 'root', ['garden']).root);
  studio.show((props) => <FunctionalView {...props} />);
  const layer: WorkspaceLayer = { kind, ref: at('bed') };
  openInStack(studio.getRoot(), 'workspace:root', layer);
  const panel = page.getByRole('dialog');
  await expect.element(panel).toBeVisible();
  await rest();
  const move = (from: string, to: string) =>
    studio.commit(moveElementsToOrder(studio.getRoot(), [at(from)], to).root, noStep());
  const roses = () =>
    flattenBoardTree(studio.getRoot()).flatMap(({ node, board }) =>
      node.id === 'rose' ? `${board.id}: ${storedTexts(node).body}` : [],
    );
  return { ...studio, panel, move, roses };
}

test('an opened element stays open wherever it is moved, and closes when it is deleted, though there is a copy', async () => {
  const { panel, move, commit, getRoot } = await open('element');
  const shown = panel.element();
  move('bed', 'shelf');
  move('shelf', 'root');
  await rest();
  expect(panel.element()).toBe(shown);
  await expect.element(panel).toHaveTextContent('rot');
  commit(removeElements(getRoot(), [at('root')], 'keep'), noStep());
  await expect.element(panel).not.toBeInTheDocument();
});

test('what is typed into the form of an element that is moved meanwhile is saved in it', async () => {
  const { panel, move, roses } = await open('edit');
  const field = panel.getByRole('textbox', { name: 'Text', exact: true });
  await field.fill('gelb');
  move('bed', 'shelf');
  await vi.waitFor(() => expect(roses()).toContain('shelf: rot'));
  await expect.element(field).toHaveValue('gelb');
  expect(document.activeElement, 'one writes on').toBe(field.element());
  await panel.getByRole('button', { name: 'Speichern' }).click();
  await vi.waitFor(() => expect(roses().sort()).toEqual([expect.stringMatching(/^(?!bed).*: rot$/), 'shelf: gelb']));
});
