import { refuse } from '../../base/refuse';
import { webHostUrl } from '../files/assets';
import { readLimited } from '../server/read-limited';
import { limitedSignal } from '../server/requests';

const LARGEST_LOGO = 262_144;

/** The logo that the server knows for a web site of the catalogue. Fails when there is none. */
export async function fetchSiteLogo(siteId: string, signal: AbortSignal): Promise<Blob> {
  const response = await fetch(webHostUrl(`/api/korvo/site-logo?source=${encodeURIComponent(siteId)}`), {
    signal: limitedSignal({ signal }),
    credentials: 'omit',
  });
  const type = response.headers.get('content-type')?.split(';')[0]?.trim() ?? '';
  const isKnown = response.ok && response.headers.get('x-korvo-logo') !== 'unavailable';
  if (!isKnown || !response.body || !type.startsWith('image/')) return refuse('media');
  return new Blob([await readLimited(response.body, LARGEST_LOGO)], { type });
}
