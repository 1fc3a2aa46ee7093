import { readBase64 } from '../../base/files/base64';
import { refuse } from '../../base/refuse';
import { hasNativeBridge } from './bridge';
import { requestDevice } from './request-device';

const LARGEST = 75 * 2 ** 20;

/** Opens the device's share dialog with the file. */
export async function shareFileNatively(file: Blob, name: string): Promise<void> {
  if (!hasNativeBridge()) refuse('share-unavailable');
  if (file.size > LARGEST) refuse('limit');
  const base64 = await readBase64(file).catch(() => refuse('storage'));
  const { ok, reason } = await requestDevice('share', { name, mime: file.type, base64 });
  if (!ok) refuse(reason === 'timeout' ? 'share-timeout' : 'share-unavailable');
}
