import { refuse } from '../../../base/refuse';

/** Photos have some dozens of parts, long films in GIF pictures 20,000. Millions of empty ones would keep everybody waiting. */
const MOST_PARTS = 100_000;

export function addPart<Part extends Uint8Array>(parts: Part[], part: Part): void {
  if (parts.length === MOST_PARTS) refuse('picture');
  parts.push(part);
}

export function joined(parts: readonly Uint8Array[]): Uint8Array {
  const whole = new Uint8Array(parts.reduce((sum, { length }) => sum + length, 0));
  let at = 0;
  for (const part of parts) {
    whole.set(part, at);
    at += part.length;
  }
  return whole;
}

export const viewOf = ({ buffer, byteOffset, byteLength }: Uint8Array): DataView =>
  new DataView(buffer, byteOffset, byteLength);

export const textAt = (file: Uint8Array, from: number, to = from + 4): string =>
  String.fromCharCode(...file.subarray(from, to));
