import { createRequire } from 'node:module';
import { faceFor, widthOf } from './fonts.mjs';

const require = createRequire(import.meta.url);

/** Marks where a word may be broken. Short words stay whole, and all words of a language without patterns. */
export function hyphenatorFor(language) {
  if (!['de', 'en', 'tr'].includes(language)) return (word) => word;
  const { hyphenateSync } = require(`hyphen/${language}`);
  return (word) => (word.length < 7 ? word : hyphenateSync(word, { minWordLength: 7 }));
}

const SHY = '\u00ad';

/**
 * Text with `*italic*`, `**bold**` and ` \ ` for a forced line end becomes plain text, in which every character
 * knows its face. `refuse` is told of a character that no font has.
 */
export function readInline(source, face, refuse) {
  const characters = [];
  const [family] = face.split('-');
  let style = '';
  for (const piece of source.split(/(\*\*|\*| \\ )/)) {
    if (piece === '**') style = style ? '' : '-bold';
    else if (piece === '*') style = style ? '' : '-italic';
    else if (piece === ' \\ ') characters.push({ text: '\n', face });
    else {
      for (const text of piece) {
        const wanted = style ? family + style : face;
        const found = text === SHY ? wanted : faceFor(text, wanted);
        if (!found) refuse(`no font has "${text}" (U+${text.codePointAt(0).toString(16).padStart(4, '0')})`);
        characters.push({ text, face: found ?? wanted });
      }
    }
  }
  return characters;
}

/** Neighbours in one face belong together. */
export function runsOf(characters) {
  const runs = [];
  for (const { text, face } of characters) {
    const last = runs.at(-1);
    if (last && last.face === face) last.text += text;
    else runs.push({ text, face });
  }
  return runs;
}

const measure = (characters) => runsOf(characters).reduce((sum, run) => sum + widthOf(run.text, run.face), 0);

/** The width of a text at size 1, each letter in the face that has it. */
export const textWidth = (text, face) => measure(readInline(text, face, () => {}));

/**
 * The pieces between which a line may end. After a piece stands a blank, nothing (a hyphen of the text itself),
 * a hyphen that only shows at the end of a line, or a forced end.
 */
function piecesOf(characters, hyphenate) {
  const pieces = [];
  let word = [];
  const end = (after) => {
    const plain = word.map(({ text }) => text).join('');
    const parts = /^\p{L}+[^\p{L}]*$/u.test(plain) ? hyphenate(plain).split(SHY) : [plain];
    for (const [index, part] of parts.entries()) {
      const letters = word.splice(0, [...part].length);
      pieces.push({ letters, width: measure(letters), after: index < parts.length - 1 ? 'soft hyphen' : after });
    }
    word = [];
  };
  for (const [index, character] of characters.entries()) {
    if (character.text === ' ') end('blank');
    else if (character.text === '\n') end('forced');
    else {
      word.push(character);
      const next = characters[index + 1]?.text ?? ' ';
      if (character.text === '-' && word.length > 1 && /[\p{L}\d]/u.test(next)) end('nothing');
    }
  }
  end('end');
  return pieces;
}

/**
 * Breaks text into lines so that they are as evenly filled as possible.
 * Returns [{ characters, end }]; `end` tells what stood after the line, as in `piecesOf`.
 */
export function breakLines(
  characters,
  { width, size, hyphenate, most = Infinity, first = 0, face, even = true, balanced = false },
) {
  const pieces = piecesOf(characters, hyphenate);
  const blank = widthOf(' ', face) * size;
  const hyphen = widthOf('-', face) * size;
  // best[i]: the cheapest way to set everything before piece i.
  const best = [{ cost: 0 }];
  for (let to = 1; to <= pieces.length; to++) {
    const { after } = pieces[to - 1];
    let used = after === 'soft hyphen' ? hyphen : 0;
    let count = after === 'soft hyphen' ? 1 : 0;
    for (let from = to - 1; from >= 0; from--) {
      const piece = pieces[from];
      const space = from < to - 1 && piece.after === 'blank';
      if (from < to - 1 && piece.after === 'forced') break;
      used += piece.width * size + (space ? blank : 0);
      count += piece.letters.length + (space ? 1 : 0);
      const room = width - (from === 0 ? first : 0);
      const isSingle = from === to - 1;
      if ((used > room + 0.01 || count > most) && !isSingle) break;
      if (!best[from]) continue;
      const isLast = after === 'end' || after === 'forced';
      const slack = Math.max(0, 1 - used / room);
      // The last line may be short, but a single syllable below a paragraph looks lost.
      const shortLast = balanced ? slack ** 2 * 6 : used < room * 0.12 ? 0.3 : 0;
      const looseness = isLast ? shortLast : slack ** 2 * (even ? 6 : 1) + (balanced ? 0 : slack);
      // Fewer lines are better, above all where they are to be equally long.
      const cost = best[from].cost + looseness + (after === 'soft hyphen' ? 0.16 : 0) + (balanced ? 9 : 0.02);
      if (!best[to] || cost < best[to].cost) best[to] = { cost, from, used };
    }
  }
  const lines = [];
  for (let to = pieces.length; to > 0; to = best[to].from) {
    const { from, used } = best[to];
    const end = pieces[to - 1].after;
    const letters = pieces.slice(from, to).flatMap((piece, index, all) => {
      const space = index < all.length - 1 && piece.after === 'blank';
      return space ? [...piece.letters, { text: ' ', face: piece.letters.at(-1)?.face ?? face }] : piece.letters;
    });
    if (end === 'soft hyphen') letters.push({ text: '-', face });
    lines.unshift({ characters: letters, width: used, end });
  }
  return lines;
}
