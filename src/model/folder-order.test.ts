import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative, sep } from 'node:path';
import { expect, test } from 'vitest';

const ROOT = 'src/model';

/** The list under "The model" in ARCHITECTURE.md is the order: a folder may use those above it. */
const section = readFileSync('ARCHITECTURE.md', 'utf8').split('## The model')[1]!.split('\n## ')[0]!;
const order = Array.from(section.matchAll(/^- \*\*([\w-]+)\*\*/gm), ([, name]) => name!);

const IMPORT = /^import (type )?[^;]*? from '([^']+)'/gm;

test('each folder of the model imports only from those above it', () => {
  const folders = readdirSync(ROOT, { withFileTypes: true }).filter((entry) => entry.isDirectory());
  expect(folders.map(({ name }) => name).sort()).toEqual([...order].sort());

  const upward: string[] = [];
  for (const folder of order) {
    for (const file of readdirSync(join(ROOT, folder), { recursive: true, encoding: 'utf8' })) {
      if (!file.endsWith('.ts') || file.endsWith('.test.ts')) continue;
      const path = join(ROOT, folder, file);
      for (const [, isType, target] of readFileSync(path, 'utf8').matchAll(IMPORT)) {
        const [used] = relative(ROOT, join(dirname(path), target!)).split(sep);
        if (order.indexOf(used!) <= order.indexOf(folder)) continue;
        // Records may import the type of the board that contains them.
        if (isType && target!.endsWith('/board/types')) continue;
        upward.push(`${path} → ${target}`);
      }
    }
  }
  expect(upward).toEqual([]);
});
