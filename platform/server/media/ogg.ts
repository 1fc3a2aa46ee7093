/** How the comments of a sound or film begin, by the format of what they describe. */
const COMMENTS = /^(OpusTags|.(vorbis|theora)|\p{Cc}.{3})/su;
const CHECKSUM = 22;

/** A sound or film whose comments are empty. Everything keeps its place. It may lack its last bytes. */
export function cleanOgg(given: Buffer): Buffer {
  const file = Buffer.from(given);
  // How many packets of each stream have ended. The second one holds the comments.
  const ended = new Map<number, number>();
  for (let at = 0; file.toString('latin1', at, at + 4) === 'OggS'; ) {
    const stream = file.readUInt32LE(at + 14);
    const first = at + 27 + file.readUInt8(at + 26);
    let [end, packet, hasComments] = [first, ended.get(stream) ?? 0, false];
    for (const length of file.subarray(at + 27, first)) {
      if (packet === 1) {
        emptyComments(file.subarray(end, end + length));
        hasComments = true;
      }
      end += length;
      // Longer packets have several parts.
      if (length < 255) packet += 1;
    }
    ended.set(stream, packet);
    if (hasComments) file.writeUInt32LE(checksumOf(file.subarray(at, end)), at + CHECKSUM);
    at = end;
  }
  return file;
}

/** No vendor and no comments, and the bit that marks their end. */
function emptyComments(part: Buffer): void {
  const [name = ''] = COMMENTS.exec(part.toString('latin1', 0, 8)) ?? [];
  part.fill(0, name.length);
  if (name && part.length > name.length + 8) part[name.length + 8] = 1;
}

function checksumOf(page: Buffer): number {
  page.fill(0, CHECKSUM, CHECKSUM + 4);
  let sum = 0;
  for (const byte of page) {
    sum ^= byte << 24;
    for (let bit = 0; bit < 8; bit += 1) sum = (sum << 1) ^ (sum < 0 ? 0x04c11db7 : 0);
  }
  return sum >>> 0;
}
