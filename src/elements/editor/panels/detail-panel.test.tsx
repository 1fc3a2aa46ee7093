import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import '../../../ui/styles/index.css';
import { findElement } from '../../../model/edit/element-index';
import { createEditorElement } from '../../../model/editor/editor-element';
import { readEditorLine, setEditorLine } from '../../../model/editor/editor-line';
import { editStandardElement } from '../../../model/element/edit-element';
import { boardOf } from '../../../testing/boards';
import { showKeyboard } from '../../../testing/keyboard';
import { studioFor } from '../../../testing/studio-for';
import { ElementEditor } from '../../element-editor';
import { editWork } from '../../events';

test('there is room to write at a desk, and above the keyboard of a phone', async () => {
  await page.viewport(1280, 800);
  const { root, ref: work } = createEditorElement(boardOf('root', []), 'Roman', null, true);
  const { root: withText, ref: text } = createEditorElement(root, 'Kapitel', work, false);
  const written = editStandardElement(withText, text, { body: 'Am Morgen ging sie zum Hafen.\n'.repeat(200) });
  studioFor(setEditorLine(written, work, [text])).show((props) => (
    <div style={{ position: 'fixed', inset: 0 }} data-workspace-level="elements" className="k k-place">
      <ElementEditor {...props} />
    </div>
  ));
  editWork(work);
  await page.getByRole('button', { name: 'Text schreiben' }).click();
  const field = page.getByRole('textbox', { name: 'Text' });
  await expect.element(field).toHaveFocus();
  const box = () => field.element().getBoundingClientRect();
  expect(box().width).toBeGreaterThan(480);
  expect(box().height).toBeGreaterThan(340);

  await page.viewport(412, 900);
  const free = showKeyboard(350);
  const { top, bottom } = field.element().closest('.body')!.getBoundingClientRect();
  expect(bottom).toBeLessThanOrEqual(free);
  expect(box().height).toBeGreaterThan(280);
  expect(box().height).toBeLessThanOrEqual(bottom - top);
});

test('a part that was taken out of the line or deleted comes back to its place', async () => {
  const { root, ref: work } = createEditorElement(boardOf('root', []), 'Roman', null, true);
  const { root: withFirst, ref: first } = createEditorElement(root, 'Anfang', work, false);
  const { root: written, ref: second } = createEditorElement(withFirst, 'Ende', work, false);
  const { getRoot, show } = studioFor(setEditorLine(written, work, [first, second]));
  show((props) => (
    <div data-workspace-level="elements" className="k k-place">
      <ElementEditor {...props} />
    </div>
  ));
  editWork(work);
  await page.getByRole('button', { name: 'Text schreiben' }).click();
  await page.getByRole('button', { name: 'Anfang' }).first().click();
  await page.getByRole('button', { name: 'Aus der Line nehmen' }).click();
  expect(readEditorLine(getRoot(), work)).toEqual([second]);
  await expect.element(page.getByText('Aus der Line genommen · Anfang')).toBeVisible();
  await page.getByRole('button', { name: 'Undo', exact: true }).click();
  expect(readEditorLine(getRoot(), work)).toEqual([first, second]);

  // Out of the line, a part still goes out with the work.
  await page.getByRole('button', { name: 'Anfang' }).first().click();
  await page.getByRole('button', { name: 'Entfernen' }).click();
  expect(findElement(getRoot(), first)).toBeUndefined();
  await page.getByRole('button', { name: 'Undo', exact: true }).click();
  expect(readEditorLine(getRoot(), work)).toEqual([first, second]);
});
