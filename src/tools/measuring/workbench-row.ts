/**
 * One indicator or group as typed: scenarios use the first seven fields, distributions name, amount and denominator.
 */
export interface WorkbenchRow {
  name: string;
  unit: string;
  a: string;
  b: string;
  reference: string;
  scale: string;
  weight: string;
  amount: string;
  denominator: string;
}

export const MOST_ROWS = 12;

export const emptyIndicatorRow = (): WorkbenchRow => ({
  name: '',
  unit: '',
  a: '',
  b: '',
  reference: '',
  scale: '',
  weight: '1',
  amount: '',
  denominator: '',
});
