import { ANDROID_ASSET_ORIGIN } from '../../src/content/settings';
import type { DeviceApp } from '../../src/model/map/device-app';
import { loadableUrl } from '../../src/shell/files/assets';
import type { BridgeResult, NativeRequest } from '../../src/shell/native/request-device';
import { download } from '../download';
import { SAVED_PAGES } from './saved-pages';

type Work = (message: Record<string, unknown>) => BridgeResult;

const APPS: readonly DeviceApp[] = [
  ['Karten', 'example.device.maps'],
  ['Kamera', 'example.device.camera'],
  ['Notizen', 'example.device.notes'],
  ['Radio', 'example.device.radio'],
].map(([name = '', id = '']) => ({ name, package: id, icon: `${ANDROID_ASSET_ORIGIN}/device-icons/${id}` }));

export interface Reminder {
  id: string;
  at: number;
  title: string;
  body: string;
}

/** Scheduled reminders by project. */
export const reminders = new Map<string, readonly Reminder[]>();

const done: BridgeResult = { ok: true };

/** The response type of each request, and what the stand-in does for it. */
export const ANSWERS: Readonly<Record<NativeRequest, { type: string; work: Work }>> = {
  'device-apps': { type: 'device-result', work: () => ({ ok: true, data: APPS }) },
  'device-launch': {
    type: 'device-result',
    work: (message) => ({ ok: APPS.some((app) => app.package === message.package) }),
  },
  'device-source': {
    type: 'device-result',
    work: ({ url }) => {
      const page = SAVED_PAGES[String(url)];
      return page ? { ok: true, data: page() } : { ok: false, reason: 'network' };
    },
  },
  'website-open': {
    type: 'device-result',
    work: ({ url }) => {
      // Pages of our site are served by the local server.
      window.open(loadableUrl(String(url)), '_blank', 'noopener');
      return done;
    },
  },
  'selection-clear': {
    type: 'selection-clear-result',
    work: () => {
      window.getSelection()?.removeAllRanges();
      return done;
    },
  },
  // Both start a download, so that the content can be checked.
  export: { type: 'export-result', work: saveFile },
  share: { type: 'share-result', work: saveFile },
  'reminder-plan': {
    type: 'reminder-result',
    work: ({ scope, id, at, title, body }) => {
      const others = (reminders.get(String(scope)) ?? []).filter((reminder) => reminder.id !== id);
      reminders.set(String(scope), [...others, { id, at, title, body } as Reminder]);
      return done;
    },
  },
  'reminder-sync': {
    type: 'reminder-result',
    work: ({ scope, items }) => {
      reminders.set(String(scope), items as Reminder[]);
      return done;
    },
  },
};

function saveFile({ name, mime, base64 }: Record<string, unknown>): BridgeResult {
  download(String(name), String(base64), String(mime));
  return done;
}
