import { readdirSync, readFileSync } from 'node:fs';
import { sep } from 'node:path';

/** The files of the app, from `src` on, without tests and constant data. */
const sourceFiles = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .map((path) => path.replaceAll(sep, '/'))
  .filter((path) => /(?<!\.test)\.tsx?$/.test(path) && !path.startsWith('testing/') && !path.startsWith('content/'));

/** Without comments, which may name anything. */
const codeOf = (path: string): string =>
  readFileSync(`src/${path}`, 'utf8').replace(/\/\*[\s\S]*?\*\/|^\s*\/\/.*$/gm, '');

/** The files whose code matches. */
export const filesWith = (code: RegExp): string[] => sourceFiles.filter((path) => code.test(codeOf(path))).sort();
