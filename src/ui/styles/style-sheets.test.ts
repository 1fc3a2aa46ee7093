import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { expect, test } from 'vitest';

async function readSheets(): Promise<{ name: string; text: string }[]> {
  const names = (await readdir('src', { recursive: true })).filter((name) => name.endsWith('.css'));
  return Promise.all(names.map(async (name) => ({ name, text: await readFile(join('src', name), 'utf8') })));
}

test('nothing moves without an end but waiting bars and art that somebody has made so, since it keeps a phone busy', async () => {
  const endless = (await readSheets()).flatMap(({ text }) => text.match(/^.*\binfinite\b.*$/gm) ?? []);
  expect(endless).not.toEqual([]);
  expect(endless.filter((rule) => !/^\.(k-loading|vx-pack-motion-)/.test(rule))).toEqual([]);
});

test('no screen registers a variable that others use too, since they would stop inheriting it once it has opened', async () => {
  const sheets = await readSheets();
  // Those of the shared styles are there from the start.
  const screens = sheets.filter(({ name }) => !name.startsWith('ui/'));
  const registered = screens.flatMap(({ name, text }) =>
    [...text.matchAll(/@property (--[\w-]+)/g)].map(([, variable]) => ({ name, variable })),
  );
  expect(registered).not.toEqual([]);
  for (const { name, variable } of registered) {
    const users = sheets.filter(({ text }) => new RegExp(`${variable}(?![\\w-])`).test(text));
    expect(
      users.map((sheet) => sheet.name),
      variable,
    ).toEqual([name]);
  }
});

/** Of these, a page may hold hundreds. */
const COMMON = String.raw`\*|(?:p|b|a|img|li|span|button|h2|h3)(?![\w-])|:is\((?:p|b|img|button)\b|\.(?:k-tool|k-tile|face)(?![\w-])`;

test('no rule goes from :has() to what pages are full of, since the browser would style all of it at each typed letter', async () => {
  const rule = new RegExp(
    String.raw`:has\((?:[^()]|\([^()]*\))*\)[^,{}]*[\s>+~](?:${COMMON})[^\s,{}>+~]*(?=\s*[,{])`,
    'g',
  );
  expect('.dialog footer:has(> :nth-child(3)) > * {').toMatch(rule);
  expect('.page:has(> .panel) .top > .k-tool:not(.grip) {').toMatch(rule);
  const found = (await readSheets()).flatMap(({ name, text }) =>
    [...text.matchAll(rule)].map(([selector]) => `${name}: ${selector}`),
  );
  expect(found).toEqual([]);
});
