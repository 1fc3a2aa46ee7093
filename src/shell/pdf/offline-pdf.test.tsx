import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { loadPdfBytes } from './load-pdf-bytes';
import { loadOfflinePdf } from './offline-pdf';

/** An address with a script beside it. The appended name becomes a comment in the data URL. */
const scriptAt = (code: string) => `data:text/javascript,${encodeURIComponent(code)}//`;
const HANDS_OVER = scriptAt(`
  window.runs = (window.runs ?? 0) + 1;
  document.currentScript.dispatchEvent(new CustomEvent('korvo-pdf-data', { detail: btoa('%PDF-1.7') }));
`);
const SAYS_NOTHING = scriptAt('');

beforeEach(() => {
  window.__KORVO_OFFLINE_PDF_URLS__ = new Set([HANDS_OVER, SAYS_NOTHING]);
});
afterEach(() => {
  window.__KORVO_OFFLINE_PDF_URLS__ = undefined;
});

test('the script of a packaged PDF is loaded once for concurrent calls', async () => {
  const copy = `data:application/pdf;base64,${btoa('%PDF-1.7')}`;
  expect(await Promise.all([loadOfflinePdf(HANDS_OVER), loadOfflinePdf(HANDS_OVER)])).toEqual([copy, copy]);
  expect(window).toHaveProperty('runs', 1);
  await loadOfflinePdf(HANDS_OVER);
  expect(window).toHaveProperty('runs', 2);
  expect(document.querySelector('script[src^="data:"]')).toBeNull();
});

test('a script without content or without an end fails; other addresses return nothing', async () => {
  await expect(loadOfflinePdf(SAYS_NOTHING)).rejects.toThrow('offline-pdf-unavailable');

  vi.useFakeTimers({ toFake: ['setTimeout'] });
  vi.spyOn(document.head, 'append').mockImplementationOnce(() => {});
  const outcome = expect(loadOfflinePdf(HANDS_OVER)).rejects.toThrow('offline-pdf-unavailable');
  vi.advanceTimersByTime(30_000);
  vi.useRealTimers();
  await outcome;

  expect(await loadPdfBytes('https://korvo.example/other.pdf')).toBeUndefined();
  expect(await loadPdfBytes('data:application/pdf;base64,')).toHaveLength(0);
  expect(await loadPdfBytes(`data:application/pdf;base64,${btoa('%PDF')}`)).toEqual(new TextEncoder().encode('%PDF'));
});
