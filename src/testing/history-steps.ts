import { pageHistory } from '../ui/overlay/history';

/** Until the browser has taken the steps that are under way. */
export const rest = (): Promise<void> => new Promise((resolve) => pageHistory.afterStep(resolve));

/** Goes on at an address with nothing open, whatever the history knows. */
export async function startAt(address = location.pathname): Promise<void> {
  pageHistory.push({}, address);
  await rest();
}
