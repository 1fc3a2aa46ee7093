import { afterEach, expect, test, vi } from 'vitest';
import { downloadPdf } from './download-pdf';

afterEach(() => vi.restoreAllMocks());

const PDF = '%PDF-1.7 and so on';

test.each<[string, () => Response, unknown]>([
  ['a PDF', () => new Response(PDF), PDF],
  ['a packaged file, which has no status', () => Object.defineProperty(new Response(PDF), 'status', { value: 0 }), PDF],
  ['a web page in its place', () => new Response('<!doctype html>'), 'pdf-download'],
  ['nothing', () => new Response(PDF, { status: 404 }), 'pdf-download'],
])('asks for a volume and gets %s', async (_, answer, expected) => {
  vi.spyOn(window, 'fetch').mockImplementation(async () => answer());
  const content = downloadPdf({ url: '/works/velkar.pdf' }).then((file) => file.text());
  expect(await content.catch((error: Error) => error.message)).toBe(expected);
});

test('a data URL needs no network', async () => {
  const fetching = vi.spyOn(window, 'fetch');
  const file = await downloadPdf({ url: `data:application/pdf;base64,${btoa(PDF)}` });
  expect([file.type, await file.text()]).toEqual(['application/pdf', PDF]);
  expect(fetching).not.toHaveBeenCalled();
});
