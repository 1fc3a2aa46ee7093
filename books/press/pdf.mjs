import bidiFactory from 'bidi-js';
import PDFDocument from 'pdfkit';
import { faceScale, fontFile, widthOf } from './fonts.mjs';

const bidi = bidiFactory();

/** Draws a laid out book. Returns the bytes of its PDF, the same for the same book. */
export function drawPdf(book, { title, author, date, colours, pictures }) {
  const document = new PDFDocument({
    size: [book.width, book.height],
    margin: 0,
    autoFirstPage: false,
    compress: true,
    pdfVersion: '1.5',
    lang: book.language,
    displayTitle: true,
    info: { Title: title, Author: author, Creator: 'Korvo Mirel', Producer: 'Korvo Mirel', CreationDate: date },
  });
  const chunks = [];
  document.on('data', (chunk) => chunks.push(chunk));
  const done = new Promise((resolve) => document.on('end', () => resolve(Buffer.concat(chunks))));
  if (book.rtl) document._root.data.ViewerPreferences.data.Direction = 'R2L';
  // Where each piece of text stands: a tenth of a point is exact enough, and the file much smaller.
  const { addContent } = document;
  document.addContent = (data) =>
    addContent.call(document, / T[mJ]$/.test(data) ? data.replace(/(\.\d)\d+/g, '$1') : data);

  for (const page of book.pages) {
    document.addPage();
    const tones = { ...colours, ...page.look?.colours };
    if (tones.ground) document.rect(0, 0, book.width, book.height).fill(tones.ground);
    if (page.look?.picture) {
      document.image(pictures(page.look.picture), 0, 0, { cover: [book.width, book.height], align: 'center' });
    }
    for (const { path, fill, x = 0, y = 0, scale = 1 } of page.look?.shapes ?? []) {
      document.save().translate(x, y).scale(scale).path(path).fill(fill).restore();
    }
    for (const y of page.rules) {
      document.rect(book.left, y, book.measure, 0.4).fill(tones.faint);
    }
    for (const line of page.lines) drawLine(document, line, book, tones);
  }
  document.end();
  return done;
}

function drawLine(document, line, book, tones) {
  const { runs, size, y } = line;
  const stretch = book.justified === 'text' ? 0 : line.stretch;
  const start = book.rtl ? book.width - book.right - line.x - line.width : book.left + line.x;
  document.fillColor(tones[line.colour] ?? line.colour);
  const draw = (text, face, x, wordSpacing = 0) => {
    if (!document._registeredFonts[face]) document.registerFont(face, fontFile(face));
    document.font(face);
    repairLigatures(document._font);
    document.fontSize(size * faceScale(face));
    document.text(text, x, y, { lineBreak: false, baseline: 'alphabetic', wordSpacing });
  };
  if (!book.rtl && !runs.some(({ face }) => face.startsWith('arabic'))) {
    let x = start;
    for (const { text, face } of runs) {
      draw(text, face, x, stretch);
      x += widthOf(text, face) * size + stretch * (text.split(' ').length - 1);
    }
    return;
  }
  // Word by word from the right: only within a word do letters join.
  let x = start;
  // Formulas read from left to right in every language.
  for (const { text, face } of inVisualOrder(line, book.rtl && line.block.type !== 'formula')) {
    if (text !== ' ') draw(text, face, x);
    x += widthOf(text, face) * size;
  }
}

const SUM = /\d+(?:[.,]\d+)*(?: [·/+−=≈] \d+(?:[.,]\d+)*)+/g;

/** Words of one face in the order in which they stand from left to right. */
function inVisualOrder({ runs, block }, rtl) {
  const text = runs.map((run) => run.text).join('');
  const faces = runs.flatMap((run) => Array(run.text.length).fill(run.face));
  const { levels } = bidi.getEmbeddingLevels(text, rtl ? 'rtl' : 'ltr');
  // A sum within an Arabic sentence reads from left to right, as formulas do. (Elsewhere a dot only separates.)
  if (rtl && block.type === 'text')
    for (const { index, 0: sum } of text.matchAll(SUM)) levels.fill(2, index, index + sum.length);
  const words = [];
  for (let at = 0; at < text.length; at++) {
    const last = words.at(-1);
    const face = faces[at];
    const level = levels[at];
    const turned = level % 2 === 1;
    // Arabic letters are turned round by their font, all others one by one.
    const joins = last?.face === face && last.level === level && (!turned || face.startsWith('arabic'));
    if (joins && text[at] !== ' ' && last.text !== ' ') last.text += text[at];
    else words.push({ text: (turned && bidi.getMirroredCharacter(text[at])) || text[at], face, level });
  }
  // Turn round every stretch of words at least as deep as each level, the deepest first.
  const deepest = Math.max(0, ...words.map(({ level }) => level));
  for (let level = deepest; level > 0; level--) {
    for (let from = 0; from < words.length; from++) {
      let to = from;
      while (to < words.length && words[to].level >= level) to++;
      if (to > from) words.splice(from, to - from, ...words.slice(from, to).reverse());
      from = Math.max(from, to);
    }
  }
  return words;
}

/** Readers turn Arabic text round letter by letter, so a ligature has to name its letters backwards. */
function repairLigatures(font) {
  if (font.isRepaired) return;
  font.isRepaired = true;
  const { encode } = font;
  font.encode = function (...words) {
    const encoded = encode.apply(this, words);
    this.unicode.forEach((letters, glyph) => {
      if (!letters.isChecked && letters.length > 1 && letters.every((letter) => letter >= 0x600 && letter < 0x700)) {
        this.unicode[glyph] = Object.assign([...letters].reverse(), { isChecked: true });
      }
    });
    return encoded;
  };
}
