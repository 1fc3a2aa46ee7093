import { gzipSync } from 'node:zlib';
import type { Plugin, Rolldown } from 'vite';

type Bundle = Rolldown.OutputBundle;

const MOST_ROWS = 12;

/**
 * Prints the size of the first screen's scripts after each build, and of what is loaded later. Other pages are listed
 * separately.
 */
export function sizeReport(page: string, others: readonly string[]): Plugin {
  return {
    name: 'korvo:size-report',
    apply: 'build',
    writeBundle(_options, bundle) {
      const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
      const entry = chunks.find((chunk) => chunk.name === page);
      if (!entry) return;
      const first = withImports(bundle, entry.fileName);
      console.log(`First screen: ${kilobytes(first, bundle)} kB of script, gzipped.`);
      const alone = new Set<string>();
      for (const other of chunks.filter(({ isEntry, name }) => isEntry && others.includes(name))) {
        const files = withImports(bundle, other.fileName);
        for (const file of files) alone.add(file);
        console.log(`Page ${other.name}: ${kilobytes(files, bundle)} kB.`);
      }
      const later = chunks.filter(({ fileName }) => !first.has(fileName) && !alone.has(fileName));
      const rows = later
        .map((chunk) => ({ name: chunk.name, size: kilobytes([chunk.fileName], bundle) }))
        .sort((a, b) => b.size - a.size);
      const largest = rows.slice(0, MOST_ROWS).map(({ name, size }) => `${name} ${size}`);
      console.log(`Later: ${largest.join(', ')} and ${rows.length - largest.length} smaller files.`);
    },
  };
}

/** A chunk with all its static imports. */
function withImports(bundle: Bundle, fileName: string, found = new Set<string>()): Set<string> {
  const chunk = bundle[fileName];
  if (found.has(fileName) || chunk?.type !== 'chunk') return found;
  found.add(fileName);
  for (const imported of chunk.imports) withImports(bundle, imported, found);
  return found;
}

function kilobytes(fileNames: Iterable<string>, bundle: Bundle): number {
  let bytes = 0;
  for (const fileName of fileNames) {
    const file = bundle[fileName];
    if (file?.type === 'chunk') bytes += gzipSync(file.code).length;
  }
  return Math.round(bytes / 100) / 10;
}
