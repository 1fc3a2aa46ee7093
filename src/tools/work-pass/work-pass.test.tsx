import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { createBoard } from '../../model/board/create';
import type { ToolResult } from '../../model/tool-records/tool-result';
import { writeToolResult } from '../../model/tool-records/write-tool-result';
import { openPdf } from '../../shell/pdf/open-pdf';
import { show } from '../../testing/show';
import { loadPreviewImage, renderWorkPassPages } from './render-pages';
import { readWorkFile } from './work-file';
import { WorkPassCard } from './work-pass-card';
import { WorkPassWorkbench } from './work-pass-workbench';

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
  const onCreate = vi.fn((_result: ToolResult) => ({ boardId: 'a', nodeId: 'b' }));
  const root = createBoard('');
  const { update } = show(<WorkPassWorkbench root={root} onCreate={onCreate} />);
  const save = page.getByRole('button', { name: 'Werkpass sichern' });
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
  await page.getByRole('button', { name: 'Bearbeiten' }).click();
  await expect.element(field('Titel')).toHaveValue('Rotkehlchen');
  await field('Titel').fill('Amsel');
  await save.click();
  const again = writeToolResult(written.root, onCreate.mock.calls[1]![0]);
  expect(again.ref).toEqual(written.ref);
  expect(again.node.text).toBe('Amsel');
});
