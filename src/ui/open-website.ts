import { loadableUrl } from '../shell/assets';
import { openWebsiteNatively, type WebsiteOrigin } from '../shell/native/device';
import { hasNativeBridge } from '../shell/native/router';

/** The app shows web sites itself. In a browser they get a tab of their own. Answers whether anything opened. */
export async function openWebsite(url: string, origin?: WebsiteOrigin): Promise<boolean> {
  if (hasNativeBridge()) return openWebsiteNatively(url, origin).catch(() => false);
  window.open(loadableUrl(url), '_blank', 'noopener,noreferrer');
  return true;
}
