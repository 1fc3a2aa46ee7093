import { generateId } from '../../base/ids';
import { isPlainObject } from '../../base/json';

/** What the Android app puts into the page. Both directions carry the JSON text of one object. */
export interface NativeBridge {
  postMessage(message: string): void;
  onmessage: ((event: { data: unknown }) => void) | null | undefined;
}

export interface BridgeResult {
  ok: boolean;
  data?: unknown;
  /** "android": there is no bridge; "timeout": nobody answered; else a short code of the app. */
  reason?: string;
}

const DEVICE = { answer: 'device-result', limit: 25_000 };
const REMINDER = { answer: 'reminder-result', limit: 120_000 };

/** Each request with the type of its answer and how many milliseconds it may take. */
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

/** Only the page asks for these, so an answer that comes too late ends here too. */
const OWN_ANSWERS = new Set<unknown>([DEVICE.answer, REMINDER.answer, REQUESTS['selection-clear'].answer]);

interface Waiting {
  answer: string;
  resolve(result: BridgeResult): void;
}

const waiting = new Map<unknown, Waiting>();
const connected = new WeakSet<NativeBridge>();

export const hasNativeBridge = (): boolean => window.__PLEXA_ANDROID__ === true && Boolean(window.KorvoNative);

/** Fails only when the bridge refuses the message itself. */
export function requestNative(type: NativeRequest, payload: object = {}): Promise<BridgeResult> {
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

/** The bridge has one handler for everybody: what isn't ours goes on to whoever listened before. */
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
