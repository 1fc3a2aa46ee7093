/** The maker's web site. Set VITE_SITE_ORIGIN when building for another one. */
export const SITE_ORIGIN: string = import.meta.env?.VITE_SITE_ORIGIN || 'https://korvo.example';

/** Where the Android app serves the packaged files from. */
export const ANDROID_ASSET_ORIGIN: string =
  import.meta.env?.VITE_ANDROID_ASSET_ORIGIN || 'https://appassets.androidplatform.net';

export const APP_VERSION = { version: '5.8.7', versionCode: 587 } as const;

/** Where the federal laws of Germany can be read. */
export const LAW_PORTAL_ORIGIN = 'https://www.gesetze-im-internet.de';

/** Where the device remembers the paper on which the page starts: read before the app is there. */
export const PAPER_KEY = 'korvo_paper';
