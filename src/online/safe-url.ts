import { readLink } from '../base/web-address';
import { SITE_ORIGIN } from '../content/settings';
import { loadableUrl } from '../shell/files/assets';

/** The address of somebody else's file or picture: on https or on our site, else nothing. */
export function safeUrl(address: string | undefined): string | undefined {
  const url = address ? readLink(address, SITE_ORIGIN, 'secure') : undefined;
  return url && loadableUrl(url.href);
}
