import { encodeBase64 } from '../../base/files/base64';
import { refuse } from '../../base/refuse';
import { pictureTypeOf } from '../../model/files/file-signature';
import { readLimited } from '../server/read-limited';
import { resolveAssetUrl } from './assets';

const LARGEST_PICTURE = 20 * 1024 * 1024;

/** The picture at an address as a data URL. Throws "media" for everything else, such as an error page. */
export async function loadPicture(address: string): Promise<string> {
  if (address.startsWith('data:image/')) return address;
  const response = await fetch(resolveAssetUrl(address)).catch(() => refuse('media'));
  if (!response.ok || !response.body) return refuse('media');
  const bytes = await readLimited(response.body, LARGEST_PICTURE).catch(() => refuse('media'));
  const type = pictureTypeOf(bytes) ?? refuse('media');
  return `data:${type};base64,${encodeBase64(bytes)}`;
}
