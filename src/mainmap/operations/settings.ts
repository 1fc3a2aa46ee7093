import { onRoot } from '../../model/edit/edit-root';
import type { MainmapDocument } from '../../model/records/map/mainmap-document';
import { changeProject } from '../../ui/change-project';
import type { MapHandle } from '../state/map-handle';
import type { MapSettings } from '../state/map-state';
import { SETTING_KEYS } from '../state/stored-settings';

/** Changes settings of the map and stores them on the device. */
export function changeSettings({ store, records }: MapHandle, changes: Partial<MapSettings>): void {
  store.setState(changes);
  for (const name of Object.keys(changes) as (keyof MapSettings)[]) records.write(SETTING_KEYS[name], changes[name]);
}

/** Stores that a hint is no longer needed. */
export function markLearned(map: MapHandle, hint: keyof MapSettings['learned']): void {
  const { learned } = map.store.getState();
  if (!learned[hint]) changeSettings(map, { learned: { ...learned, [hint]: true } });
}

/** Settings of the project's maps, such as the name on the profile. */
export function patchRootMainmap({ host }: MapHandle, fields: Partial<MainmapDocument>): void {
  changeProject(
    host(),
    onRoot((draft) => draft.changeMainmap(fields)),
  );
}
