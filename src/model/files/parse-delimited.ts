import { refuse } from '../../base/refuse';

/**
 * Parses a whole table without changes: nothing is trimmed, rows may differ in length, and only rows without any text
 * are dropped. To look at the beginning of a file, use `parseCsv`.
 */
export function parseDelimitedText(text: string, delimiter = ','): string[][] {
  const rows: string[][] = [];
  let row: string[] = [];
  let field = '';
  let quoted = false;

  const endField = () => {
    row.push(field);
    field = '';
  };
  const endRow = () => {
    endField();
    if (row.some(Boolean)) rows.push(row);
    row = [];
  };

  for (let at = 0; at < text.length; at += 1) {
    const character = text[at]!;
    if (character === '"' && (quoted || field === '')) {
      const isDoubled = quoted && text[at + 1] === '"';
      if (isDoubled) {
        field += '"';
        at += 1;
      } else {
        quoted = !quoted;
      }
    } else if (quoted) {
      field += character;
    } else if (character === delimiter) {
      endField();
    } else if (character === '\n' || character === '\r') {
      if (character === '\r' && text[at + 1] === '\n') at += 1;
      endRow();
    } else {
      field += character;
    }
  }
  if (quoted) refuse('Die CSV-Datei enthält ein nicht geschlossenes Anführungszeichen.');
  endRow();
  return rows;
}
