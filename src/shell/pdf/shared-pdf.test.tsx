import { expect, test, vi } from 'vitest';
import paper from '../../testing/papers/rechnung.pdf?url';
import { borrowPdf } from './shared-pdf';

test('a document is shared between its users, and closed after the last one', async () => {
  const first = borrowPdf(paper);
  const second = borrowPdf(paper);
  const document = await first.document;
  expect(await second.document).toBe(document);

  // Giving back twice counts once.
  for (const _ of [1, 2]) first.giveBack();
  await new Promise((resolve) => setTimeout(resolve, 20));
  second.giveBack();
  const third = borrowPdf(paper);
  expect(await third.document).toBe(document);
  await expect(document.getPage(1)).resolves.toBeDefined();

  third.giveBack();
  await vi.waitFor(() => expect(document.loadingTask.destroyed).toBe(true));
});

test('opening a document is tried again after an error', async () => {
  const broken = 'data:application/pdf;base64,JVBERi0=';
  const first = borrowPdf(broken);
  await expect(first.document).rejects.toThrow();
  expect(borrowPdf(broken).document).not.toBe(first.document);
});
