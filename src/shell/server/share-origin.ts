import { ANDROID_ASSET_ORIGIN, SITE_ORIGIN } from '../../content/settings';

/** The server's origin: the page's own, except for packaged pages. */
export function shareOrigin(): string {
  const isPackage = location.origin === ANDROID_ASSET_ORIGIN || location.protocol === 'file:';
  return isPackage ? SITE_ORIGIN : location.origin;
}
