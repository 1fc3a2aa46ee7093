/*
 * Checks how the opened hits are read from a history entry and written back, using plain objects
 * instead of the browser's history.
 */
import { expect, test } from 'vitest';
import { hitStackOf, withHitStack } from './hit-stack';
import type { AtlasScreenProps } from './screen-props';

const at = (query: string, korvoAtlasStack?: unknown) => ({
  state: { korvoAtlasStack },
  url: `https://korvo.example/${query}`,
});

// A stored list wins over the address: with a and b stored, atlasItem=x is ignored. An empty list
// falls back to atlasItem. Undefined means another page, while an empty array means this page with
// nothing open.
test.each<[what: string, entry: ReturnType<typeof at>, page: AtlasScreenProps['page'], stack: object | undefined]>([
  ['nothing is open', at('?map=packages'), 'packages', []],
  ['the list of the entry', at('?map=packages&atlasItem=x', ['a', 'b']), 'packages', ['a', 'b']],
  ['a shared address', at('?map=packages&atlasItem=a', []), 'packages', ['a']],
  ['an entry without a page', at('?atlasItem=a'), 'packages', ['a']],
  ['the entry of another page', at('?map=search', ['a']), 'packages', undefined],
  ['a damaged list', at('?map=packages', [1, 'a', null]), 'packages', ['a']],
])('%s', (_, entry, page, stack) => {
  expect(hitStackOf(entry, page)).toEqual(stack);
});

test('the address names the newest hit, and is clean when all are closed', () => {
  // The colon gets percent-encoded in the address, so the check below reads it through
  // searchParams.
  const open = withHitStack(at('?map=packages&q=1'), ['a', 'b:c']);
  expect(hitStackOf(open, 'packages')).toEqual(['a', 'b:c']);
  expect(new URL(open.url).searchParams.get('atlasItem')).toBe('b:c');
  expect(withHitStack(open, []).url).toBe('https://korvo.example/?map=packages&q=1');
});
