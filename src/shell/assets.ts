import { ownValue } from '../base/lookup';
import { SITE_ORIGIN } from '../content/settings';
import type { Plane } from '../content/vocabulary/planes';
import { migrateIconUrl } from '../model/pictures/icon-paths';
import { shareOrigin } from './server';

/** The page runs as the app and not as a public web page. */
export const isPackagedApp = (): boolean => window.__PLEXA_ANDROID__ === true || location.protocol === 'file:';

/** The address under which a page of our site loads from here. For showing only: what is stored keeps its address. */
export const loadableUrl = (address: string): string =>
  isOnOurSite(address) ? shareOrigin() + address.slice(SITE_ORIGIN.length) : address;

/** The same for a root path, such as "/konto". */
export const webHostUrl = (path: string): string => shareOrigin() + path;

const isOnOurSite = (address: string): boolean => address.startsWith(`${SITE_ORIGIN}/`) || address === SITE_ORIGIN;

/** Folders of the package that are named by full addresses too. */
const PACKAGED_FOLDER = /^\/plexa\/assets\/(rc1|korvo-navigation|system-v4)\//;
/** Folders that only the server holds completely. */
const SERVER_FOLDER = /^\/(works|project-elements)\//;

/** Where a picture or file loads from. Takes root paths of our site; any other address stays as it is. */
export function resolveAssetUrl(source: string): string {
  const address = migrateIconUrl(source);
  const path = isOnOurSite(address) ? address.slice(SITE_ORIGIN.length) : address;
  if (!path.startsWith('/') || path.startsWith('//')) return address;

  const packaged = ownValue(window.__PLEXA_PUBLIC_MEDIA__ ?? {}, path);
  if (packaged) return packaged;
  if (path !== address && !PACKAGED_FOLDER.test(path)) return loadableUrl(address);
  if (SERVER_FOLDER.test(path)) return webHostUrl(path);
  // The app's files may lie in a folder of their host.
  return isPackagedApp() ? new URL(`.${path}`, location.href).href : path;
}

/** The painting behind a plane, as attributes of a `.k-landscape` picture: it is at least as high as the window. */
export function landscapeOf(plane: Plane) {
  const source = (size: number) => resolveAssetUrl(`/plexa/assets/rc1/landscapes/${plane}-${size}.webp`);
  return {
    src: source(1672),
    srcSet: `${source(1672)} 941w, ${source(3344)} 1882w, ${source(8192)} 4610w`,
    sizes: '(min-aspect-ratio: 1/1) 56.28vh, max(100vw, 56.28vh)',
  };
}
