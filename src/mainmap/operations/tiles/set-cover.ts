import { encodeBase64 } from '../../../base/files/base64';
import { generateId } from '../../../base/ids';
import { refuse } from '../../../base/refuse';
import { UPLOAD_LIMITS } from '../../../content/files/uploads';
import { nodesById } from '../../../model/board/board-path';
import { checkFileSignature } from '../../../model/files/file-signature';
import { elementPresentationOf } from '../../../model/records/element-presentation';
import { CONTAIN_CROP } from '../../../model/records/image-crop';
import { resolveAssetUrl } from '../../../shell/files/assets';
import { fetchWhole } from '../../../shell/server/fetch-whole';
import { openItem } from '../../items/find-item';
import type { MapHandle } from '../../state/map-handle';
import { select } from '../../state/selector';

const PICTURE_TYPES: readonly string[] = ['image/jpeg', 'image/png', 'image/webp', 'image/gif'];

/** Makes a picture from an address the cover of the open element. Whatever else the address answers fails with "media". */
export async function setCoverFromUrl(map: MapHandle, address: string, name: string): Promise<void> {
  const nodeId = select(map, openItem)?.node?.id;
  const boardId = map.host().getBoard().id;
  if (!nodeId) return;
  const picture = await fetchPicture(resolveAssetUrl(address)).catch(() => refuse('media'));
  const board = map.host().getBoard();
  const node = nodesById(board.nodes).get(nodeId);
  if (board.id !== boardId || !node || node.locked) refuse('media');

  const id = `cover-${generateId()}`;
  const cover = { assetId: id, crop: CONTAIN_CROP };
  const changed = { ...node!, elementPresentation: { ...elementPresentationOf(node!), cover } };
  const answer = map.host().onChange({
    ...board,
    assets: { ...board.assets, [id]: { id, name, ...picture } },
    nodes: board.nodes.map((other) => (other === node ? changed : other)),
  });
  if (answer === false) refuse('media');
}

async function fetchPicture(url: string): Promise<{ mime: string; src: string }> {
  const { response, bytes } = await fetchWhole(url, { credentials: 'omit' });
  const mime = response.headers.get('content-type')?.split(';')[0]?.trim().toLowerCase() ?? '';
  if (!response.ok || !PICTURE_TYPES.includes(mime)) refuse('media');
  if (bytes.length > UPLOAD_LIMITS.file) refuse('media');
  checkFileSignature(mime, bytes);
  return { mime, src: `data:${mime};base64,${encodeBase64(bytes)}` };
}
