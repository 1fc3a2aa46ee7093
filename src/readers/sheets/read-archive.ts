import { Inflate } from 'fflate';
import { refuse } from '../../base/refuse';

const MOST_ENTRIES = 4096;
const MAX_SPREADSHEET_ENTRY_BYTES = 6 * 2 ** 20;
const MAX_SPREADSHEET_BYTES = 16 * 2 ** 20;

interface ArchiveEntry {
  name: string;
  method: number;
  packedSize: number;
  size: number;
  /** The offset of its local header. */
  at: number;
}

/**
 * Unpacks the wanted entries of a ZIP archive, up to the sizes in its directory, since a small archive may expand to
 * gigabytes. Fails with "parts-limit" or "parts-format".
 */
export function readArchive(bytes: Uint8Array, isWanted: (name: string) => boolean): Map<string, Uint8Array> {
  const wanted = new Map<string, ArchiveEntry>();
  let total = 0;
  for (const entry of readDirectory(bytes)) {
    if (!isWanted(entry.name)) continue;
    total += entry.size;
    if (entry.size > MAX_SPREADSHEET_ENTRY_BYTES || total > MAX_SPREADSHEET_BYTES || wanted.has(entry.name)) {
      refuse('parts-limit');
    }
    wanted.set(entry.name, entry);
  }
  return new Map([...wanted].map(([name, entry]) => [name, unpack(bytes, entry)]));
}

// Signatures and field offsets of the ZIP format.
const END = 0x06054b50;
const END_SIZE = 22;
const LONGEST_COMMENT = 0xffff;
const DIRECTORY_ENTRY = 0x02014b50;
const LOCAL_HEAD = 0x04034b50;

function readDirectory(bytes: Uint8Array): ArchiveEntry[] {
  const view = viewOf(bytes);
  let end = bytes.length - END_SIZE;
  while (end >= 0 && view.getUint32(end, true) !== END) {
    if (end < bytes.length - END_SIZE - LONGEST_COMMENT) refuse('parts-format');
    end -= 1;
  }
  if (end < 0) refuse('parts-format');

  const count = view.getUint16(end + 10, true);
  if (count > MOST_ENTRIES) refuse('parts-limit');
  const entries: ArchiveEntry[] = [];
  let at = view.getUint32(end + 16, true);
  for (let number = 0; number < count; number += 1) {
    if (at + 46 > end || view.getUint32(at, true) !== DIRECTORY_ENTRY) refuse('parts-format');
    const [nameLength, extraLength, commentLength] = [28, 30, 32].map((field) => view.getUint16(at + field, true));
    entries.push({
      name: new TextDecoder().decode(bytes.subarray(at + 46, at + 46 + nameLength!)),
      method: view.getUint16(at + 10, true),
      packedSize: view.getUint32(at + 20, true),
      size: view.getUint32(at + 24, true),
      at: view.getUint32(at + 42, true),
    });
    at += 46 + nameLength! + extraLength! + commentLength!;
  }
  return entries;
}

const STORED = 0;
const DEFLATED = 8;
/** Compressed bytes per step; each may expand to a thousand. */
const PIECE = 2 ** 14;

function unpack(bytes: Uint8Array, { at, method, packedSize, size }: ArchiveEntry): Uint8Array {
  const view = viewOf(bytes);
  if (at + 30 > bytes.length || view.getUint32(at, true) !== LOCAL_HEAD) refuse('parts-format');
  const start = at + 30 + view.getUint16(at + 26, true) + view.getUint16(at + 28, true);
  const packed = bytes.subarray(start, start + packedSize);
  if (method === STORED && packedSize === size) return packed;
  if (method !== DEFLATED) refuse('parts-format');

  const content = new Uint8Array(size);
  let filled = 0;
  const stream = new Inflate((piece) => {
    if (filled + piece.length > size) refuse('parts-format');
    content.set(piece, filled);
    filled += piece.length;
  });
  for (let from = 0; from < packed.length; from += PIECE) {
    stream.push(packed.subarray(from, from + PIECE), from + PIECE >= packed.length);
  }
  return filled === size ? content : refuse('parts-format');
}

const viewOf = (bytes: Uint8Array) => new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
