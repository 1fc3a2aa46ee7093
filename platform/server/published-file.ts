interface PublishedFile {
  id: string;
  type: string;
  content: ArrayBuffer;
}

/**
 * The answer with a file that somebody has published. Browsers keep it, but ask each time whether it is still there, since
 * its author may have removed it. A file keeps its content as long as its id, except for details that newer servers take
 * out, which makes it shorter.
 */
export function answerWithFile({ headers }: Request, { id, type, content }: PublishedFile): Response {
  const size = content.byteLength;
  const tag = `"${encodeURIComponent(id)}-${size}"`;
  const about = {
    'content-type': type,
    'x-content-type-options': 'nosniff',
    'accept-ranges': 'bytes',
    'cache-control': 'private, no-cache',
    etag: tag,
  };
  if (headers.get('if-none-match')?.includes(tag)) return new Response(null, { status: 304, headers: about });
  const [, first = '', last = ''] = /^bytes=(\d*)-(\d*)$/.exec(headers.get('range') ?? '') ?? [];
  if (!first && !last) return new Response(content, { headers: about });
  const start = first ? Number(first) : Math.max(0, size - Number(last));
  const end = first && last ? Math.min(Number(last), size - 1) : size - 1;
  if (start > end) return new Response(null, { status: 416, headers: { 'content-range': `bytes */${size}` } });
  return new Response(content.slice(start, end + 1), {
    status: 206,
    headers: { ...about, 'content-range': `bytes ${start}-${end}/${size}` },
  });
}
