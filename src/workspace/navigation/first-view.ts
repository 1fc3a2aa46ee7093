import type { PersonalKeys } from '../../model/pages/view-keys';
import { readStoredText } from '../../shell/stored';
import { scopeOf } from '../../shell/workspace-records';
import { pageHistory } from '../../ui/overlay/history';
import { openingView } from './opening-view';

/** Until a project has loaded, each personal order that the address or the device names is believed to exist. */
const ANY_ORDER: PersonalKeys = { includes: () => true };

/** The first view of a project. */
export function firstViewOf(projectId: string, personalKeys: PersonalKeys = ANY_ORDER) {
  const scope = scopeOf(projectId);
  const read = (name: string) => readStoredText(`${scope}:${name}`);
  const stored = { map: read('workspace-map') ?? read('six-map'), query: read('atlas-query') };
  return openingView({ ...pageHistory.current(), scope, stored, personalKeys });
}
