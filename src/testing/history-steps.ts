import { pageHistory } from '../ui/overlay/history';

/** Resolves when the browser has finished all pending history steps. */
export const rest = (): Promise<void> => new Promise((resolve) => pageHistory.afterStep(resolve));

/** Navigates to an address with no open overlays. */
export async function startAt(address = location.pathname): Promise<void> {
  pageHistory.push({}, address);
  await rest();
}
