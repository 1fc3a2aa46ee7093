import { generateId } from '../../base/ids';
import { isPlainObject } from '../../base/json';
import { hasNativeBridge, type NativeBridge } from './bridge';

export interface BridgeResult {
  ok: boolean;
  data?: unknown;
  /** "android": there is no bridge; "timeout": no response; otherwise a short code of the app. */
  reason?: string;
}

const DEVICE = { answer: 'device-result', limit: 25_000 };
const REMINDER = { answer: 'reminder-result', limit: 120_000 };

/** The response type and the timeout in milliseconds for each request. */
const REQUESTS = {
  'device-apps': DEVICE,
  'device-launch': DEVICE,
  'device-source': DEVICE,
  'website-open': DEVICE,
  'selection-clear': { answer: 'selection-clear-result', limit: 1_500 },
  'reminder-plan': REMINDER,
  'reminder-sync': REMINDER,
  export: { answer: 'export-result', limit: 180_000 },
  share: { answer: 'share-result', limit: 30_000 },
} as const;

export type NativeRequest = keyof typeof REQUESTS;

/** Only the page sends these requests, so late responses are dropped. */
const OWN_ANSWERS = new Set<unknown>([DEVICE.answer, REMINDER.answer, REQUESTS['selection-clear'].answer]);

interface Waiting {
  answer: string;
  resolve(result: BridgeResult): void;
}

const waiting = new Map<unknown, Waiting>();
const connected = new WeakSet<NativeBridge>();

/** Only rejects when the bridge refuses the message itself. */
export function requestDevice(type: NativeRequest, payload: object = {}): Promise<BridgeResult> {
  const bridge = window.KorvoNative;
  if (!bridge || !hasNativeBridge()) return Promise.resolve({ ok: false, reason: 'android' });
  connect(bridge);

  const { answer, limit } = REQUESTS[type];
  const requestId = generateId();
  return new Promise((resolve, reject) => {
    const finish = (end: () => void) => {
      clearTimeout(timer);
      waiting.delete(requestId);
      end();
    };
    const timer = setTimeout(() => finish(() => resolve({ ok: false, reason: 'timeout' })), limit);
    waiting.set(requestId, { answer, resolve: (result) => finish(() => resolve(result)) });
    try {
      bridge.postMessage(JSON.stringify({ type, requestId, ...payload }));
    } catch (error) {
      finish(() => reject(error));
    }
  });
}

/** The bridge has a single handler, so messages that aren't ours are passed on to the previous one. */
function connect(bridge: NativeBridge): void {
  if (connected.has(bridge)) return;
  connected.add(bridge);
  const previous = bridge.onmessage;
  bridge.onmessage = (event) => {
    if (!take(event.data)) previous?.call(bridge, event);
  };
}

function take(message: unknown): boolean {
  const result = parse(message);
  if (!isPlainObject(result)) return false;
  const request = waiting.get(result.requestId);
  if (!request || request.answer !== result.type) return OWN_ANSWERS.has(result.type);
  request.resolve({
    ok: result.ok === true,
    data: result.data,
    reason: typeof result.reason === 'string' ? result.reason : undefined,
  });
  return true;
}

function parse(message: unknown): unknown {
  try {
    return JSON.parse(String(message));
  } catch {
    return undefined;
  }
}
