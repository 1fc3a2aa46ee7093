const HEADER = 10;
const LAST_TAG = 128;

/** A sound without the tags around it, which may hold photos. */
export function cleanMp3(sound: Buffer): Buffer {
  let start = 0;
  while (sound.toString('latin1', start, start + 3) === 'ID3') start += HEADER + tagLength(sound, start + 6);
  const last = Math.max(start, sound.length - LAST_TAG);
  const ends = [sound.indexOf('APETAGEX', start), sound.indexOf('TAG', last)].filter((at) => at >= 0);
  return sound.subarray(start, Math.min(...ends, sound.length));
}

/** Each of the four bytes holds seven bits. */
const tagLength = (sound: Buffer, at: number): number =>
  [0, 1, 2, 3].reduce((length, index) => length * 128 + (sound[at + index] ?? 0), 0);
