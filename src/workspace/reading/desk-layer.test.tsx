import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import '../../ui/styles/index.css';
import { createDeskFolder } from '../../model/desk/create-desk-folder';
import { boardOf, element } from '../../testing/boards';
import { rest, startAt } from '../../testing/history-steps';
import { studioFor } from '../../testing/studio-for';
import { requestBack } from '../../ui/overlay/layers';
import { openInStack } from '../../ui/overlay/use-overlay-stack';
import { FunctionalView } from '../navigation/functional-view';

beforeEach(() => startAt());

test('a folder that is gone closes together with what was open above it', async () => {
  const before = boardOf('garden', [element('rose')]);
  const ref = { boardId: 'garden', nodeId: 'rose' };
  const { root, mapRef } = createDeskFolder(before, [ref], 'Reise');
  const { setRoot, show } = studioFor(root);
  show((props) => <FunctionalView {...props} />);
  for (const layer of [{ kind: 'desk' }, { kind: 'desk', scope: mapRef }, { kind: 'element', ref }]) {
    openInStack(root, 'workspace:garden', layer);
    await rest();
  }
  const desk = () => document.querySelector('.desk-layer')?.getAttribute('aria-label');
  await vi.waitFor(() => expect(desk()).toBe('Reise'));
  const panel = page.getByRole('dialog', { name: 'rose' });
  await expect.element(panel).toBeVisible();

  setRoot(before);
  await vi.waitFor(() => expect(desk()).toBeUndefined());
  await rest();
  await expect.element(panel).toBeVisible();
  requestBack();
  await vi.waitFor(() => expect(desk()).toBe('Lesetisch'));
  await expect.element(panel).not.toBeInTheDocument();
});

test('on the desk one picks only files that are seen there', async () => {
  const root = boardOf('garden', []);
  studioFor(root).show((props) => <FunctionalView {...props} />);
  openInStack(root, 'workspace:garden', { kind: 'desk' });
  const picker = vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(() => {});
  await page.getByRole('button', { name: 'Dateien hochladen' }).click();
  expect(picker.mock.contexts).toEqual([expect.objectContaining({ type: 'file', accept: '.pdf' })]);
  picker.mockRestore();
});
