/** Measured heights of a list's rows, in pixels and including the gap below. */
export interface Rows {
  count: number;
  known: ReadonlyMap<number, number>;
}

/** Exclusive. */
export interface RowRange {
  from: number;
  to: number;
}

/** Unmeasured rows are estimated by the average. */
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

/** The rows within a range of the list, measured from its top. */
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
