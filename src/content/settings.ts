/** The maker's web site. Set VITE_SITE_ORIGIN when building for another one. */
export const SITE_ORIGIN: string = import.meta.env?.VITE_SITE_ORIGIN || 'https://korvo.example';

/** The address of the public front page, and of the app when it was entered from there. */
export const FRONT_PATH = '/start';

/** The origin from which the Android app serves the packaged files. */
export const ANDROID_ASSET_ORIGIN: string =
  import.meta.env?.VITE_ANDROID_ASSET_ORIGIN || 'https://appassets.androidplatform.net';

export const APP_VERSION = { version: '5.8.7', versionCode: 587 } as const;

/** The official portal of German federal law. */
export const LAW_PORTAL_ORIGIN = 'https://www.gesetze-im-internet.de';

/** The portal's page for a section of a code, such as "bgb". */
export const lawSectionUrl = (code: string, section: number | string): string =>
  `${LAW_PORTAL_ORIGIN}/${code}/__${section}.html`;

/** Storage key of the background colour of the last page: it is read before the app has loaded. */
export const PAPER_KEY = 'korvo_paper';

/** The version of the terms that a person accepts before writing to others. */
export const TERMS_VERSION = '2026-10-22';
