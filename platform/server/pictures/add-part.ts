import { refuse } from '../../../src/base/refuse';

/** Long films in GIF pictures have some 20,000 parts. Millions of empty ones would keep everybody waiting. */
const MOST_PARTS = 100_000;

export function addPart(parts: Buffer[], part: Buffer): void {
  if (parts.length === MOST_PARTS) refuse('picture');
  parts.push(part);
}
