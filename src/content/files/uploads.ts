/** Limits for uploads. `file` is in bytes, `total` in characters of all embedded data. */
export const UPLOAD_LIMITS = { file: 20_971_520, total: 68_157_440 } as const;

/** File extensions for the document pickers. */
export const ACCEPTED_FILE_EXTENSIONS =
  '.pdf,.txt,.csv,.json,.md,.rtf,.doc,.docx,.xls,.xlsx,.ppt,.pptx,.odt,.ods,.odp,.zip,.ics';

/** MIME types for the media pickers. */
export const ACCEPTED_MEDIA_TYPES = {
  image: 'image/png,image/jpeg,image/webp,image/gif,image/avif',
  video: 'video/mp4,video/webm',
  audio: 'audio/mpeg,audio/mp4,audio/ogg,audio/wav,audio/webm',
} as const;

export const UPLOAD_TYPE_BY_EXTENSION: Readonly<Record<string, string>> = {
  png: 'image/png',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  webp: 'image/webp',
  gif: 'image/gif',
  avif: 'image/avif',
  mp4: 'video/mp4',
  webm: 'video/webm',
  mp3: 'audio/mpeg',
  m4a: 'audio/mp4',
  wav: 'audio/wav',
  ogg: 'audio/ogg',
  oga: 'audio/ogg',
  // Voice messages.
  opus: 'audio/ogg',
  pdf: 'application/pdf',
  txt: 'text/plain',
  // Calendar files are read as text; the recogniser finds their events.
  ics: 'text/plain',
  csv: 'text/csv',
  json: 'application/json',
  md: 'text/markdown',
  rtf: 'application/rtf',
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  xls: 'application/vnd.ms-excel',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  ppt: 'application/vnd.ms-powerpoint',
  pptx: 'application/vnd.openxmlformats-officedocument.presentationml.presentation',
  odt: 'application/vnd.oasis.opendocument.text',
  ods: 'application/vnd.oasis.opendocument.spreadsheet',
  odp: 'application/vnd.oasis.opendocument.presentation',
  zip: 'application/zip',
};

export const ALLOWED_UPLOAD_TYPES: ReadonlySet<string> = new Set([
  ...Object.values(UPLOAD_TYPE_BY_EXTENSION),
  'video/ogg',
  'audio/mp3',
  'audio/x-wav',
  'audio/webm',
  'text/rtf',
  'application/x-zip-compressed',
]);

/** Extensions of files that could run when opened. */
export const BLOCKED_UPLOAD_EXTENSIONS: ReadonlySet<string> = new Set([
  'html',
  'htm',
  'svg',
  'svgz',
  'xhtml',
  'js',
  'mjs',
  'cjs',
  'exe',
  'com',
  'bat',
  'cmd',
  'ps1',
  'sh',
  'apk',
  'jar',
]);
