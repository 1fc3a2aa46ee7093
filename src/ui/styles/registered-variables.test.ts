import { expect, test } from 'vitest';

const sheets = import.meta.glob<string>('../../**/*.css', { query: '?raw', import: 'default', eager: true });

test('no sheet uses a variable that another one has registered, since that ends its inheritance everywhere', () => {
  const files = Object.entries(sheets);
  expect(files.length).toBeGreaterThan(20);
  for (const [owner, text] of files) {
    for (const [, name] of text.matchAll(/@property (--[\w-]+)/g)) {
      const users = files.filter(([, other]) => new RegExp(`${name}(?![\\w-])`).test(other)).map(([file]) => file);
      expect(users, name).toEqual([owner]);
    }
  }
});
