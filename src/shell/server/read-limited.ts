import { refuse } from '../../base/refuse';

/**
 * Reads a response to its end. As soon as it has more bytes than allowed, the rest is dropped and the reading fails with
 * `code`.
 */
export async function readLimited(
  body: ReadableStream<Uint8Array>,
  most: number,
  code = 'limit',
  /** Called for each piece that has arrived. */
  onPiece?: () => void,
): Promise<Uint8Array<ArrayBuffer>> {
  const reader = body.getReader();
  const pieces: Uint8Array[] = [];
  let size = 0;
  try {
    for (;;) {
      const { done, value } = await reader.read();
      if (done) break;
      onPiece?.();
      size += value.length;
      if (size > most) refuse(code);
      pieces.push(value);
    }
  } finally {
    void reader.cancel().catch(() => {});
  }
  const bytes = new Uint8Array(size);
  let at = 0;
  for (const piece of pieces) {
    bytes.set(piece, at);
    at += piece.length;
  }
  return bytes;
}

/** In bytes. The longest answers are lines with a hundred long sections. */
const LONGEST_ANSWER = 2 ** 25;

/** The text of a server's answer. One that never ended would keep the page busy until its memory is full. */
export async function readAnswerText({ body }: Response): Promise<string> {
  return body ? new TextDecoder().decode(await readLimited(body, LONGEST_ANSWER, 'unavailable')) : '';
}

/** What a server has answered in JSON, unchecked. Takes the place of `response.json()`, which has no limit. */
export const readAnswer = async (response: Response): Promise<unknown> => JSON.parse(await readAnswerText(response));
