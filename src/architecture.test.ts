import { readdirSync, readFileSync } from 'node:fs';
import { sep } from 'node:path';
import { expect, test } from 'vitest';

const SOURCE = /\.(tsx?|mjs|css|html)$/;

test('all files and names in ARCHITECTURE.md exist', () => {
  const files = ['src', 'platform', 'e2e'].flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((path) => `${folder}/${path.replaceAll(sep, '/')}`),
  );
  // With and without their endings, from any folder on.
  const paths = files.flatMap((file) => [`/${file}`, `/${file.replace(/(\.spec)?\.\w+$/, '')}`]);
  const sources = files.filter((file) => SOURCE.test(file) && !file.startsWith('src/content/books/'));
  const words = new Set(sources.flatMap((file) => readFileSync(file, 'utf8').match(/[\w-]+/g) ?? []));

  const text = readFileSync('ARCHITECTURE.md', 'utf8').replace(/```[\s\S]*?```/g, '');
  const names = new Set(Array.from(text.matchAll(/`(\w[\w./-]*\w)\/?`/g), ([, name]) => name!));
  const missing = [...names].filter(
    (name) => !paths.some((path) => path.endsWith(`/${name}`)) && !name.split('.').every((word) => words.has(word)),
  );
  expect(names.size).toBeGreaterThan(200);
  expect(missing).toEqual([]);
});
