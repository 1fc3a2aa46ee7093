/** What is known of a list: the heights of rows that have been drawn, in pixels and with the gap below them. */
export interface Rows {
  count: number;
  known: ReadonlyMap<number, number>;
}

/** The last one isn't included. */
export interface RowRange {
  from: number;
  to: number;
}

/** Rows that nobody has seen yet count like the others on average. */
function averageHeight({ known }: Rows): number {
  let sum = 0;
  for (const height of known.values()) sum += height;
  return sum / (known.size || 1);
}

export function heightOfRows(rows: Rows, from: number, to: number): number {
  const average = averageHeight(rows);
  let sum = 0;
  for (let row = from; row < to; row += 1) sum += rows.known.get(row) ?? average;
  return sum;
}

/** The rows that reach into a stretch of the list, measured from its beginning. */
export function rowsInSight(rows: Rows, top: number, bottom: number): RowRange {
  const average = averageHeight(rows);
  let [row, end] = [0, 0];
  const goTo = (place: number) => {
    while (row < rows.count && end + (rows.known.get(row) ?? average) <= place) {
      end += rows.known.get(row) ?? average;
      row += 1;
    }
    return row;
  };
  const from = goTo(top);
  return { from, to: Math.min(rows.count, goTo(bottom) + 1) };
}

export const coversRows = (one: RowRange, other: RowRange): boolean => one.from <= other.from && other.to <= one.to;
