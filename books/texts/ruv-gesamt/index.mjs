import { readFileSync } from 'node:fs';
import { parseManuscript } from '../../press/manuscript.mjs';
import { filesOf, ROOT } from '../../press/manuscript-files.mjs';

/** The first work's files with the headings that the collected edition gives them. */
const PARTS = {
  '11-element.md': 'Teil I · Element',
  '12-beziehung.md': 'Teil II · Beziehung',
  '13-grenze.md': 'Teil III · Grenze',
  '14-ordnung.md': 'Teil IV · Ordnung',
  '15-uebergang.md': 'Teil V · Übergang',
  '16-wiederholung.md': 'Teil VI · Wiederholung',
};
const APPENDICES = {
  '31-mathematik.md': 'Anhang A · Mathematik',
  '32-begriffe.md': 'Anhang B · Grundbegriffe',
  '33-arbeitsblatt.md': 'Anhang C · Arbeitsblatt',
};
/** The title page has its own heading here, and the review takes the place of the sources. */
const LEFT_OUT = ['00-titel.md', '41-quellen.md'];

/**
 * The front matter and the first work. Its passages are the chapters here, numbered throughout, and six parts take the
 * place of the headings above them.
 */
export function compose({ parts }) {
  let chapter = 0;
  const work = filesOf('ruv-buch-eins').flatMap((path) => {
    const file = path.split('/').at(-1);
    if (LEFT_OUT.includes(file)) return [];
    const blocks = parseManuscript(readFileSync(ROOT + path, 'utf8'), path);
    if (PARTS[file]) {
      const passages = blocks
        .filter(({ type }) => type !== 'h1')
        .map((block) => (block.type === 'h2' ? { ...block, type: 'h3', text: `${++chapter}. ${block.text}` } : block));
      return [{ ...blocks[0], type: 'h2', text: PARTS[file] }, ...passages];
    }
    if (file === '01-vorwort.md') {
      return blocks.map((block) =>
        block.type === 'h2' ? { ...block, text: 'Einführung' } : { ...block, type: lower(block.type) },
      );
    }
    return blocks.map((block) => ({
      ...block,
      type: lower(block.type),
      ...(block.type === 'h1' ? { text: APPENDICES[file] ?? block.text } : { unlisted: true }),
    }));
  });
  const renumbered = work.map((block) => (block.text ? { ...block, text: withNewNumbers(block.text) } : block));
  return [...parts.flat(), { ...work[0], type: 'h1', text: 'Ruv · Gefüge der Tage' }, ...renumbered];
}

/** A chapter of the single volume is three chapters here. */
const withNewNumbers = (text) =>
  text.replace(/Kapitel (\d+)(?: bis (\d+))?/g, (_, from, to = from) => `Kapitel ${from * 3 - 2} bis ${to * 3}`);

const lower = (type) => ({ h1: 'h2', h2: 'h3' })[type] ?? type;
