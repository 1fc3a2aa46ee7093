import { loadableUrl } from '../../shell/files/assets';
import { hasNativeBridge } from '../../shell/native/bridge';
import { openWebsiteNatively, type WebsiteOrigin } from '../../shell/native/device';

/** Opens a web site in the host app, or in a new tab. Returns whether it was opened. */
export async function openWebsite(url: string, origin?: WebsiteOrigin): Promise<boolean> {
  if (hasNativeBridge()) return openWebsiteNatively(url, origin).catch(() => false);
  window.open(loadableUrl(url), '_blank', 'noopener,noreferrer');
  return true;
}
