/** 64 lower-case hexadecimal digits; a text counts as its UTF-8 bytes. */
export async function sha256Hex(source: string | Uint8Array<ArrayBuffer>): Promise<string> {
  const bytes = typeof source === 'string' ? new TextEncoder().encode(source) : source;
  const digest = new Uint8Array(await crypto.subtle.digest('SHA-256', bytes));
  return Array.from(digest, (byte) => byte.toString(16).padStart(2, '0')).join('');
}
