import { createHash } from 'node:crypto';
import { closeSync, createReadStream, openSync, readSync } from 'node:fs';
import { createGunzip } from 'node:zlib';

interface LineReader {
  lines: AsyncGenerator<{ text: string; isComplete: boolean }>;
  /** Of the file as it is on the disk. */
  bytesRead(): number;
  /** Known after the last line. */
  sha256(): string;
}

/** Reads a text file of any size, plain or gzip. The last line is incomplete when it has no line break. */
export function readLines(file: string): LineReader {
  const hash = createHash('sha256');
  let bytes = 0;
  const source = createReadStream(file, { highWaterMark: 1 << 20 });
  source.on('data', (chunk) => {
    hash.update(chunk);
    bytes += chunk.length;
  });
  const unpacked = isGzip(file) ? source.pipe(createGunzip()) : source;
  if (unpacked !== source) source.on('error', (error) => unpacked.destroy(error));

  async function* lines() {
    const decoder = new TextDecoder();
    let rest = '';
    for await (const chunk of unpacked) {
      const parts = (rest + decoder.decode(chunk, { stream: true })).split('\n');
      rest = parts.pop()!;
      for (const text of parts) yield { text, isComplete: true };
    }
    rest += decoder.decode();
    if (rest) yield { text: rest, isComplete: false };
  }
  return { lines: lines(), bytesRead: () => bytes, sha256: () => hash.digest('hex') };
}

function isGzip(file: string): boolean {
  const start = Buffer.alloc(2);
  const handle = openSync(file, 'r');
  readSync(handle, start);
  closeSync(handle);
  return start[0] === 0x1f && start[1] === 0x8b;
}
