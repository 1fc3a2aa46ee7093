/** The app's own tables of drawings, so that pictures and interface show the same lines. */
import { fileURLToPath } from 'node:url';
import { runnerImport } from 'vite';

const FOLDER = new URL('../src/content/drawings/', import.meta.url);

const names = ['motif-paths', 'icon-paths', 'shape-outlines', 'concept-glyphs', 'icon-aliases'];
const tables = await Promise.all(names.map((name) => runnerImport(fileURLToPath(new URL(`${name}.ts`, FOLDER)))));
export const drawings = Object.assign({}, ...tables.map(({ module }) => module));
