/** The SHA-256 digest as 64 lower-case hexadecimal digits; texts are hashed as UTF-8. */
export async function sha256Hex(source: string | Uint8Array<ArrayBuffer>): Promise<string> {
  const bytes = typeof source === 'string' ? new TextEncoder().encode(source) : source;
  const digest = new Uint8Array(await crypto.subtle.digest('SHA-256', bytes));
  return Array.from(digest, (byte) => byte.toString(16).padStart(2, '0')).join('');
}
