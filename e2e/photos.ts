const PIXEL = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg==';

/** Small pictures as files for an upload. */
export const photos = (...names: readonly string[]) =>
  names.map((name) => ({ name, mimeType: 'image/png', buffer: Buffer.from(PIXEL, 'base64') }));
