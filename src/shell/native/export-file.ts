import { readBase64 } from '../../base/files/base64';
import { safeFileName } from '../../base/files/file-name';
import { generateId } from '../../base/ids';
import { refuse } from '../../base/refuse';
import { hasNativeBridge } from './bridge';
import { requestDevice } from './request-device';

/** Provided by desktop hosts. Resolves to false when the person cancels. */
export interface DesktopCommands {
  invoke(command: 'save_file', file: { name: string; data: string }): Promise<unknown>;
}

const MEBIBYTE = 2 ** 20;

/** Returns whether a host app has saved the file. False without a host. */
export async function exportToNativeHost(file: Blob, fileName: string): Promise<boolean> {
  const { KorvoNative, KorvoDesktop, __KORVO_DESKTOP__: isDesktop, __PLEXA_ANDROID__: isAndroid } = window;
  if (!KorvoNative && !isDesktop) return false;
  if (file.size > (isDesktop || isAndroid ? 75 : 20) * MEBIBYTE) refuse('limit');

  const name = safeFileName(fileName);
  const base64 = await readBase64(file).catch(() => refuse('storage'));
  if (isDesktop) {
    const host = KorvoDesktop ?? refuse('native-unavailable');
    return (await host.invoke('save_file', { name, data: base64 })) !== false;
  }
  const request = { name, mime: file.type.split(';')[0] || 'application/octet-stream', base64 };
  if (!hasNativeBridge()) {
    // Other hosts with a bridge accept files without reporting a result.
    KorvoNative!.postMessage(JSON.stringify({ type: 'export', requestId: generateId(), ...request }));
    return true;
  }
  const { ok, reason } = await requestDevice('export', request);
  return reason === 'timeout' ? refuse('native-timeout') : ok;
}
