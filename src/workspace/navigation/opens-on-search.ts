import { pageHistory } from '../../ui/overlay/history';
import { firstViewOf } from './first-view';

/** What the address and the history entry say about the page alone. Anything else opens something of the project. */
const ABOUT_PAGE: ReadonlySet<string> = new Set(['map', 'lang', 'korvoMap', 'korvoMapScope', 'korvoMapsBelow']);

/** Whether a project opens on the page with the search field. That page shows nothing of the project. */
export function opensOnSearch(projectId: string): boolean {
  const { url, state } = pageHistory.current();
  const given = [...new URL(url).searchParams.keys(), ...Object.keys(state)];
  return given.every((name) => ABOUT_PAGE.has(name)) && firstViewOf(projectId).view === 'atlas';
}
