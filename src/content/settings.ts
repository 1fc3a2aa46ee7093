/** The maker's web site. Set VITE_SITE_ORIGIN when building for another one. */
export const SITE_ORIGIN: string = import.meta.env?.VITE_SITE_ORIGIN || 'https://korvo.example';

/** Where the Android app serves the packaged files from. */
export const ANDROID_ASSET_ORIGIN: string =
  import.meta.env?.VITE_ANDROID_ASSET_ORIGIN || 'https://appassets.androidplatform.net';

export const APP_VERSION = { version: '5.8.7', versionCode: 587 } as const;
