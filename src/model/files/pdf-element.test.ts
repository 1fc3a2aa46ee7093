/*
 * Checks which locators yield a page number, and which nodes count as a PDF by their address or by
 * the type of their asset.
 */
import { expect, test } from 'vitest';
import { createBoard, createNode } from '../board/create';
import { isPdfElement, pdfPageOf } from './pdf-element';

test('elements that represent a PDF or one of its pages', () => {
  const page = {
    version: 1,
    kind: 'document',
    visibility: 'personal',
    originSource: 'korvo:pdf-page',
    sourceRef: { boardId: 'b', nodeId: 'n' },
  } as const;
  // 100,001 has six digits like 100,000 and passes the pattern, so only the comparison with the
  // limit rejects it. Zero and leading zeros already fail the pattern.
  const locators = {
    'page:12': 12,
    'page:100000': 100_000,
    'page:100001': undefined,
    'page:0': undefined,
    'page:0012': undefined,
  };
  for (const [sourceLocator, number] of Object.entries(locators))
    expect(pdfPageOf({ ...page, sourceLocator })).toBe(number);
  expect(pdfPageOf({ ...page, sourceLocator: 'page:1', sourceRef: undefined })).toBeUndefined();

  const file = { id: 'a', name: 'a', mime: 'application/pdf', src: '' };
  const board = { ...createBoard(''), assets: { a: file } };
  const isPdf = (parts: object) => isPdfElement({ node: createNode('link', 0, 0, parts), board, path: [] });
  expect(isPdf({ url: 'https://a.example/x.PDF?page=1' })).toBe(true);
  expect(isPdf({ url: 'https://a.example/pdf' })).toBe(false);
  expect(isPdf({ assetId: 'a' })).toBe(true);
  // Every plain object inherits this key, yet it isn't the id of an asset.
  expect(isPdf({ assetId: 'constructor' })).toBe(false);
});
