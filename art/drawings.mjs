/** The app's own tables of drawings, so that pictures and interface show the same lines. */
import { fileURLToPath } from 'node:url';
import { build } from 'esbuild';

const FOLDER = new URL('../src/content/drawings/', import.meta.url);

const names = ['motif-paths', 'icon-paths', 'shape-outlines', 'concept-glyphs', 'icon-aliases'];
const { outputFiles } = await build({
  stdin: { contents: names.map((name) => `export * from './${name}';`).join('\n'), resolveDir: fileURLToPath(FOLDER), loader: 'ts' },
  bundle: true,
  format: 'esm',
  write: false,
});
export const drawings = await import(`data:text/javascript;base64,${Buffer.from(outputFiles[0].contents).toString('base64')}`);
