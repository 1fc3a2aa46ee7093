/*
 * Downloads a picture and stores it inside the project as a data URL, set as the cover of the open
 * element. The element is noted before the download and followed into the root that is current at
 * the time of the edit. With no open element, or one without a reference, nothing is fetched.
 */
import { encodeBase64 } from '../../../base/files/base64';
import { generateId } from '../../../base/ids';
import { refuse } from '../../../base/refuse';
import { UPLOAD_LIMITS } from '../../../content/files/uploads';
import { setCover } from '../../../model/canvas/insert-media';
import { editRoot } from '../../../model/edit/edit-root';
import { followRefs, keepRefs } from '../../../model/element/kept-refs';
import { checkFileSignature } from '../../../model/files/file-signature';
import { CONTAIN_CROP } from '../../../model/records/image-crop';
import { resolveAssetUrl } from '../../../shell/files/assets';
import { fetchWhole } from '../../../shell/server/fetch-whole';
import { changeProject } from '../../../ui/change-project';
import { openItem } from '../../items/find-item';
import { refOfItem } from '../../items/map-item';
import type { MapHandle } from '../../state/map-handle';
import { select } from '../../state/selector';

const PICTURE_TYPES: readonly string[] = ['image/jpeg', 'image/png', 'image/webp', 'image/gif'];

/** Makes a picture from an address the cover of the open element. Whatever else the address answers fails with "media". */
export async function setCoverFromUrl(map: MapHandle, address: string, name: string): Promise<void> {
  const item = select(map, openItem);
  const ref = item && refOfItem(item);
  if (!ref) return;
  // Taken before the download, because the root can change while the request runs. The edit below
  // follows it in the root it is given.
  const kept = keepRefs(map.host().getRoot(), ref);
  // A failed request, a wrong type and a file that is too large all end as the same "media".
  const picture = await fetchPicture(resolveAssetUrl(address)).catch(() => refuse('media'));
  const asset = { id: `cover-${generateId()}`, name, ...picture };
  const isStored = changeProject(map.host(), (root) =>
    editRoot(root, (draft) => setCover(draft, followRefs(root, kept), asset, CONTAIN_CROP)),
  );
  if (!isStored) refuse('media');
}

async function fetchPicture(url: string): Promise<{ mime: string; src: string }> {
  const { response, bytes } = await fetchWhole(url, { credentials: 'omit' });
  // "Image/PNG; charset=x" becomes "image/png". A missing header becomes an empty string, which
  // the list of types doesn't hold.
  const mime = response.headers.get('content-type')?.split(';')[0]?.trim().toLowerCase() ?? '';
  if (!response.ok || !PICTURE_TYPES.includes(mime)) refuse('media');
  // Counts the raw bytes, before base64 makes them about a third longer. Exactly the limit still
  // passes.
  if (bytes.length > UPLOAD_LIMITS.file) refuse('media');
  checkFileSignature(mime, bytes);
  return { mime, src: `data:${mime};base64,${encodeBase64(bytes)}` };
}
