import { ANDROID_ASSET_ORIGIN } from '../../src/content/settings';
import { DICTIONARY_FOLDER } from '../../src/shell/dictionary/data-set';
import type { NativeBridge } from '../../src/shell/native/bridge';
import type { BridgeResult, NativeRequest } from '../../src/shell/native/request-device';
import { ANSWERS, reminders } from './answers';

interface Message extends Record<string, unknown> {
  type: NativeRequest;
  requestId: string;
}

/** `korvoAndroid` on the window, for development (in the browser's console) and tests. */
export interface AndroidControls {
  /** All requests of the page, newest last. */
  readonly requests: readonly Message[];
  readonly reminders: typeof reminders;
  /** While true, requests wait until `answer` is called. */
  holding: boolean;
  /** The result of scheduling a reminder: planned, notifications not allowed, or no response. */
  reminding: 'planned' | 'permission' | 'silent';
  /** Sends the default response of the device, or the given result. */
  answer(message: Message, result?: BridgeResult): void;
  /** The back button; returns whether the page had something to close. */
  back(): boolean;
  /** Insets and cutouts in device pixels: [left, top, right, bottom, [[left, top, right, bottom], …], gesture area]. */
  showInsets(insets: readonly unknown[]): void;
  tapReminder(scope: string, node: string): void;
}

declare global {
  interface Window {
    korvoAndroid?: AndroidControls;
  }
}

/** Simulates the Android app in a browser, for development and tests. */
export function installAndroid(): AndroidControls {
  const requests: Message[] = [];
  const bridge: NativeBridge = {
    onmessage: null,
    postMessage(text) {
      const message: Message = JSON.parse(text);
      requests.push(message);
      // Responses are asynchronous, as on a device.
      if (controls.holding || (message.type === 'reminder-plan' && controls.reminding === 'silent')) return;
      setTimeout(() => controls.answer(message));
    },
  };
  const controls: AndroidControls = {
    requests,
    reminders,
    holding: false,
    reminding: 'planned',
    answer(message, result) {
      const { type, work } = ANSWERS[message.type];
      const isRefused = message.type === 'reminder-plan' && controls.reminding === 'permission';
      const outcome = result ?? (isRefused ? { ok: false, reason: 'permission' } : work(message));
      bridge.onmessage?.({ data: JSON.stringify({ type, requestId: message.requestId, ...outcome }) });
    },
    back() {
      const detail = { handled: false };
      window.dispatchEvent(new CustomEvent('plexa-back', { detail, cancelable: true }));
      return detail.handled;
    },
    showInsets: (detail) => void window.dispatchEvent(new CustomEvent('korvo-native-insets', { detail })),
    tapReminder(scope, node) {
      const detail = { scope, node };
      // A page that was opened by the tap has missed the event and reads this instead.
      Object.assign(window, { __PLEXA_REMINDER_OPEN__: detail });
      window.dispatchEvent(new CustomEvent('plexa-reminder-open', { detail }));
    },
  };
  window.KorvoNative = bridge;
  window.__PLEXA_DICTIONARY_LOADER__ = readDictionary;
  window.korvoAndroid = controls;
  document.addEventListener('error', drawAppIcon, true);
  return controls;
}

/** The app reads the dictionary from its package. */
async function readDictionary(name: string): Promise<Uint8Array<ArrayBuffer>> {
  const response = await fetch(`/${DICTIONARY_FOLDER}${name}`);
  if (!response.ok) throw new Error(`The package has no ${name}`);
  return new Uint8Array(await response.arrayBuffer());
}

const APP_ICON = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><circle cx="24" cy="24" r="22" fill="#7b9a8c"/></svg>',
)}`;

/** App icons are served by the device, so the browser gets a drawn one. */
function drawAppIcon({ target }: Event): void {
  if (target instanceof HTMLImageElement && target.src.startsWith(`${ANDROID_ASSET_ORIGIN}/device-icons/`)) {
    target.src = APP_ICON;
  }
}
