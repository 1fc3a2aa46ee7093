import type { Plugin, ResolvedConfig } from 'vite';
import { SITE_ORIGIN } from '../../src/content/settings.ts';

/** The maker's origin for this build; the setting itself is only replaced while bundling. */
export function siteOriginOf(config: ResolvedConfig): string {
  return config.env.VITE_SITE_ORIGIN || SITE_ORIGIN;
}

/** Whether boards accept the origin: other addresses would be refused when the boards are read again. */
export function isUsableSiteOrigin(origin: string): boolean {
  const url = URL.canParse(origin) ? new URL(origin) : null;
  return url?.protocol === 'https:' && url.origin === origin && url.port === '' && url.hostname.includes('.');
}

export function siteOriginCheck(): Plugin {
  return {
    name: 'korvo:site-origin',
    configResolved(config) {
      const origin = siteOriginOf(config);
      if (!isUsableSiteOrigin(origin)) {
        throw new Error(
          `VITE_SITE_ORIGIN is "${origin}". It must be https with a dotted host name, no port and no path, such as https://korvo.example`,
        );
      }
    },
  };
}
