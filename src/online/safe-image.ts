import { readLink } from '../base/web-address';
import { SITE_ORIGIN } from '../content/settings';
import { loadableUrl } from '../shell/assets';

/** The address of a picture that others have named: https or a path of our site, else nothing. */
export function safeImage(address: string | undefined): string | undefined {
  const url = address ? readLink(address, SITE_ORIGIN, 'secure') : undefined;
  return url && loadableUrl(url.href);
}
