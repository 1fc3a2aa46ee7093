import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { TestProject } from 'vitest/node';

declare module 'vitest' {
  interface ProvidedContext {
    databases: string;
  }
}

/**
 * The folder with the databases of all tests in Node. It's removed after the last one: a database stays open until its
 * process ends, and Windows removes no open files.
 */
export default function setup({ provide }: TestProject): () => void {
  const folder = mkdtempSync(join(tmpdir(), 'korvo-databases-'));
  provide('databases', folder);
  return () => rmSync(folder, { recursive: true, maxRetries: 10 });
}
