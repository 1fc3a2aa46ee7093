import { encodeBase64 } from '../../base/files/base64';
import { refuse } from '../../base/refuse';
import { pictureTypeOf } from '../../model/files/file-signature';
import { fetchWhole } from '../server/fetch-whole';
import { resolveAssetUrl } from './assets';

const LARGEST_PICTURE = 20 * 1024 * 1024;

/** The picture at an address as a data URL. Throws "media" for everything else, such as an error page. */
export async function loadPicture(address: string): Promise<string> {
  if (address.startsWith('data:image/')) return address;
  const { response, bytes } = await fetchWhole(resolveAssetUrl(address), {}, LARGEST_PICTURE).catch(() =>
    refuse('media'),
  );
  if (!response.ok) refuse('media');
  const type = pictureTypeOf(bytes) ?? refuse('media');
  return `data:${type};base64,${encodeBase64(bytes)}`;
}
