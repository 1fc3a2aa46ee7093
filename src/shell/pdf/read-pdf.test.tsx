import { expect, test, vi } from 'vitest';
import { recognizeContent } from '../../model/files/recognition/recognize-content';
import { makePdf } from '../../testing/make-pdf';
import { readPdf } from './read-pdf';

const papers = import.meta.glob<string>('../../testing/papers/*.pdf', {
  query: '?url',
  import: 'default',
  eager: true,
});

async function paper(name: string): Promise<Uint8Array<ArrayBuffer>> {
  const response = await fetch(papers[`../../testing/papers/${name}`]!);
  return new Uint8Array(await response.arrayBuffer());
}

test.each([
  ['rechnung.pdf', 'Rechnung 2026-114', { amount: 119, currency: 'EUR', dueAt: '2026-03-15', issuedAt: '2026-03-01' }],
  ['invoice.pdf', 'Invoice 88', { amount: 1234.5, currency: 'GBP', dueAt: '2026-03-12', issuedAt: '2026-02-10' }],
  ['fatura.pdf', 'Fatura 57', { amount: 2250.5, currency: 'TRY', dueAt: '2026-02-20', issuedAt: '2026-02-05' }],
  ['fatoura.pdf', 'فاتورة ٤٢', { amount: 150.5, currency: 'AED', dueAt: '2026-04-01' }],
])('%s contains its amount and due date', async (name, title, values) => {
  const { information, pageCount, text } = await readPdf(await paper(name));
  expect({ pageCount, title: information.Title }).toEqual({ pageCount: 1, title });
  const { contentType, facts } = recognizeContent(text);
  expect(contentType).toBe('invoice');
  expect(Object.fromEntries(facts.map(({ property, value }) => [property, value]))).toEqual(values);
});

test('Arabic letters that a font joins keep their order, which would make another word, and brackets open first', async () => {
  const letters = '\ufc85\ufecb';
  const file = Uint8Array.from(makePdf([{ text: '\\(AB\\)' }], { letters }), (letter) => letter.charCodeAt(0));
  expect((await readPdf(file)).text).toBe('(علم)');
});

test('a locked, damaged or endless document fails, and the next one is read', async () => {
  await expect(readPdf(await paper('locked.pdf'))).rejects.toThrow();
  await expect(readPdf(new TextEncoder().encode('%PDF-1.4 nothing else'))).rejects.toThrow();

  const bytes = await paper('invoice.pdf');
  const { setTimeout: later } = window;
  const passing = vi.spyOn(window, 'setTimeout');
  // Its time limit is over at once.
  passing.mockImplementation((run, time) => later(run, time === 8000 ? 0 : time) as never);
  await expect(readPdf(bytes)).rejects.toThrow('abort');
  passing.mockRestore();
  expect((await readPdf(await paper('rechnung.pdf'))).text).toContain('Gesamtbetrag 119,00 €');
});
