import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { createBoard } from '../../model/board/create';
import { elementEntry } from '../../model/edit/element-index';
import { editStandardElement } from '../../model/element/edit-element';
import { newWorkPass } from '../../model/element/text/work-pass';
import type { ToolResult } from '../../model/tool-records/tool-result';
import { workPassToolResult } from '../../model/tool-records/work-pass-list';
import { writeToolResult } from '../../model/tool-records/write-tool-result';
import { openPdf } from '../../shell/pdf/open-pdf';
import { show } from '../../testing/show';
import { loadPreviewImage, renderWorkPassPages } from './render-pages';
import { readWorkFile } from './work-file';
import { WorkPassCard } from './work-pass-card';
import { WorkPassWorkbench } from './work-pass-workbench';

beforeEach(() => localStorage.clear());

const field = (name: string) => page.getByLabelText(name, { exact: true });

async function picture(width: number, height: number): Promise<File> {
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  canvas.getContext('2d')!.fillRect(0, 0, 10, 10);
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve));
  return new File([blob!], 'vogel.png', { type: 'image/png' });
}

test('a long pass becomes a PDF of several pages that a reader opens', async () => {
  const { preview } = await readWorkFile(await picture(200, 100));
  const steps = Array.from({ length: 10 }, () => ({
    title: 'Schnitt',
    body: 'Elf Teile, von hinten nach vorn. '.repeat(12),
  }));
  const file = await renderWorkPassPages({ title: 'Rotkehlchen', fields: [], steps, image: preview!.src });
  const closing = new AbortController();
  const pdf = await openPdf({ data: new Uint8Array(await file.arrayBuffer()) }, closing.signal);
  expect(pdf.numPages).toBeGreaterThan(1);
  const { width, height } = (await pdf.getPage(pdf.numPages)).getViewport({ scale: 1 });
  expect([Math.round(width), Math.round(height)]).toEqual([595, 842]);
  closing.abort();
});

test('a picture that is too wide is refused, and any other file only leaves its fingerprint', async () => {
  await expect(readWorkFile(await picture(13_000, 10))).rejects.toThrow('dopus-preview');
  const { original, preview } = await readWorkFile(new File(['abc'], 'lied.mid'));
  expect(preview).toBeUndefined();
  expect(original).toMatchObject({ name: 'lied.mid', mime: 'application/octet-stream', size: 3 });
  expect(original.sha256).toMatch(/^ba7816bf/);
  await expect(loadPreviewImage('data:image/gif;base64,AAAA')).rejects.toThrow('workpass-pdf-image');
});

test('a pass is saved, shown and edited', async () => {
  const onCreate = vi.fn((_result: ToolResult) => ({ boardId: 'a', nodeId: 'b', stored: Promise.resolve() }));
  const root = createBoard('');
  const { update } = show(<WorkPassWorkbench root={root} onCreate={onCreate} />);
  const save = page.getByRole('button', { name: 'Werkpass speichern' });
  await expect.element(save).toBeDisabled();
  await field('Titel').fill('Rotkehlchen');
  await field('Künstlerin oder Künstler').fill('Mira');
  await page.getByRole('button', { name: 'Schritt', exact: true }).click();
  await field('Schritt').fill('Skizze');
  await save.click();
  const written = writeToolResult(root, onCreate.mock.calls[0]![0]);
  expect(written.node.text).toBe('Rotkehlchen');

  update(<WorkPassCard node={written.node} root={written.root} onCreate={onCreate} />);
  await expect.element(page.getByText('Skizze')).toBeVisible();
  await page.getByRole('button', { name: 'Werkpass bearbeiten' }).click();
  await expect.element(field('Titel')).toHaveValue('Rotkehlchen');
  await field('Titel').fill('Amsel');
  await save.click();
  const again = writeToolResult(written.root, onCreate.mock.calls[1]![0]);
  expect(again.ref).toEqual(written.ref);
  expect(again.node.text).toBe('Amsel');
});

test.each([
  ['', 0],
  [', also after the clock was set back', 86_400_000],
])('"Fertig" saves what was typed, or says what is missing; until then it is kept%s', async (_, ahead) => {
  const onCreate = vi.fn((_result: ToolResult) => ({ boardId: 'a', nodeId: 'b', stored: Promise.resolve() }));
  const updatedAt = new Date(Date.now() + ahead).toISOString();
  const work = { ...newWorkPass(), title: 'Rotkehlchen', artist: 'Mira', updatedAt };
  const { root, node } = writeToolResult(createBoard(''), workPassToolResult(work));
  const card = <WorkPassCard node={node} root={root} onCreate={onCreate} />;
  const edit = page.getByRole('button', { name: 'Werkpass bearbeiten' });
  const done = page.getByRole('button', { name: 'Fertig' });
  const first = show(card);
  await edit.click();
  await field('Technik').fill('Linolschnitt');
  await field('Titel').fill('');
  await done.click();
  await expect.element(page.getByLabelText(/^Titel/)).toHaveFocus();
  expect(onCreate).not.toHaveBeenCalled();

  first.update(null);
  show(card);
  await edit.click();
  await expect.element(field('Technik')).toHaveValue('Linolschnitt');
  await field('Titel').fill('Amsel');
  await done.click();
  await expect.element(edit).toBeVisible();
  expect(JSON.parse(onCreate.mock.calls[0]![0].body)).toMatchObject({ title: 'Amsel', technique: 'Linolschnitt' });
});

test('an unfinished form follows the new name of its element until somebody types a title there', async () => {
  const work = { ...newWorkPass(), title: 'Rotkehlchen', artist: 'Mira' };
  const { root, ref } = writeToolResult(createBoard(''), workPassToolResult(work));
  const named = (text: string) => {
    const renamed = editStandardElement(root, ref, { text });
    return <WorkPassCard node={elementEntry(renamed, ref)!.node} root={renamed} onCreate={vi.fn()} />;
  };
  const { update } = show(named('Rotkehlchen'));
  const edit = page.getByRole('button', { name: 'Werkpass bearbeiten' });
  await edit.click();
  await field('Technik').fill('Linolschnitt');
  update(named('Amsel'));
  await expect.element(field('Titel')).toHaveValue('Amsel');
  update(null);
  update(named('Drossel'));
  await edit.click();
  await expect.element(field('Titel')).toHaveValue('Drossel');
  await field('Titel').fill('Amsel');
  update(named('Star'));
  await expect.element(field('Titel')).toHaveValue('Amsel');
  await expect.element(field('Technik')).toHaveValue('Linolschnitt');
});

test('minutes beyond their limit stay as they were typed, and the limit is named', async () => {
  show(<WorkPassWorkbench root={createBoard('')} onCreate={vi.fn()} />);
  await page.getByRole('button', { name: 'Schritt', exact: true }).click();
  await field('Minuten').fill('99999999999');
  await userEvent.tab();
  await expect.element(page.getByRole('alert')).toHaveTextContent('Höchstens 10.000.000');
  await expect.element(page.getByLabelText(/^Minuten/)).toHaveValue('99999999999');
});
