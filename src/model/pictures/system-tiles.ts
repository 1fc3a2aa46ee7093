/*
 * Chooses the picture of a system item from fixed tables. The messenger has a picture of its own;
 * for other items the id is looked up first, then the folder, then the system, and at last the
 * native function. An item that none of these knows has no picture.
 */
import { ownValue } from '../../base/lookup';

const FOLDER = '/plexa/assets/system-v4/';

/** The icon of the map's home. */
export const HOME_ICON = `${FOLDER}korvo-home.webp`;

const MESSENGER = '/plexa/assets/editorial/korvo-messenger.webp';

const BY_ID = {
  '@learning-animals': 'learning.webp',
  '@contacts': 'contacts.svg',
  '@dictra': 'dictra.svg',
};

const BY_FOLDER = {
  folders: 'folders.svg',
  apps: 'apps.svg',
  notes: 'notes.svg',
  media: 'files.svg',
  planner: 'planner.svg',
  knowledge: 'dictra.svg',
};

const BY_SYSTEM = {
  tutorial: 'guide.svg',
  settings: 'settings.svg',
  library: 'bib.svg',
  me: 'profile.svg',
  profile: 'profile.svg',
  'order-home': 'profile.svg',
  center: 'design.svg',
  create: 'design.svg',
  design: 'design.svg',
  'element-design': 'design.svg',
  'order-design': 'design.svg',
  ruv: 'dictra.svg',
};

interface SystemTile {
  id: string;
  folder?: string;
  system?: string;
  nativeFunction?: string;
}

/** The picture of a system item of the map, if it has one. */
export function systemItemIcon({ id, folder = '', system = '', nativeFunction }: SystemTile): string | undefined {
  if (id === '@korvo-messenger') return MESSENGER;
  const file =
    ownValue(BY_ID, id) ??
    ownValue(BY_FOLDER, folder) ??
    ownValue(BY_SYSTEM, system) ??
    (nativeFunction === 'messenger' ? 'messenger.svg' : undefined);
  // Without a file the result stays undefined, so that no path ends in "undefined".
  return file && FOLDER + file;
}
