import { ownValue } from '../../base/lookup';
import { SITE_ORIGIN } from '../../content/settings';
import type { Plane } from '../../content/vocabulary/planes';
import { migrateIconUrl } from '../../model/pictures/icon-paths';
import { shareOrigin } from '../server/share-origin';

/** Whether the page runs as the packaged app instead of a public web page. */
export const isPackagedApp = (): boolean => window.__PLEXA_ANDROID__ === true || location.protocol === 'file:';

/** The address from which a page of our site can be loaded. Only for display: stored addresses stay unchanged. */
export const loadableUrl = (address: string): string =>
  isOnOurSite(address) ? shareOrigin() + address.slice(SITE_ORIGIN.length) : address;

/** The same for a root path, such as "/konto". */
export const webHostUrl = (path: string): string => shareOrigin() + path;

const isOnOurSite = (address: string): boolean => address.startsWith(`${SITE_ORIGIN}/`) || address === SITE_ORIGIN;

/** Packaged folders that may also be given as complete addresses. */
const PACKAGED_FOLDER = /^\/plexa\/assets\/(rc1|korvo-navigation|system-v4)\//;
/** Folders of which the package contains only a part. */
const SERVER_FOLDER = /^\/(works|project-elements)\//;

/** A host may provide the built-in pictures of boards by their ids. */
const builtinPicture = (path: string): string | undefined =>
  ownValue(window.__PLEXA_ASSETS__ ?? {}, /^\/plexa\/assets\/([\w-]+)\.png$/.exec(path)?.[1] ?? '');

/** Resolves the address of a picture or file. Root paths belong to our site; other addresses are returned unchanged. */
export function resolveAssetUrl(source: string): string {
  const address = migrateIconUrl(source);
  const path = isOnOurSite(address) ? address.slice(SITE_ORIGIN.length) : address;
  if (!path.startsWith('/') || path.startsWith('//')) return address;

  const packaged = ownValue(window.__PLEXA_PUBLIC_MEDIA__ ?? {}, path) ?? builtinPicture(path);
  if (packaged) return packaged;
  if (path !== address && !PACKAGED_FOLDER.test(path)) return loadableUrl(address);
  if (SERVER_FOLDER.test(path)) return webHostUrl(path);
  // The app may be served from a subfolder of its host.
  return isPackagedApp() ? new URL(`.${path}`, location.href).href : path;
}

const landscapeFile = (name: string) => resolveAssetUrl(`/plexa/assets/rc1/landscapes/${name}.webp`);

/** Attributes for the landscape picture of a plane. It is at least as high as the window. */
export function landscapeImage(plane: Plane) {
  const source = (height: number) => landscapeFile(`${plane}-${height}`);
  return {
    src: source(1672),
    srcSet: `${source(1672)} 941w, ${source(3344)} 1882w, ${source(8192)} 4610w`,
    sizes: '(min-aspect-ratio: 1/1) 56.28vh, max(100vw, 56.28vh)',
  };
}

/** The same landscape with more land on both sides, for windows that are wider than high. */
export function wideLandscapeImage(plane: Plane) {
  const source = (height: number) => landscapeFile(`${plane}-wide-${height}`);
  return {
    src: source(500),
    srcSet: `${source(500)} 1200w, ${source(1100)} 2640w, ${source(2400)} 5760w`,
    // The smallest is enough for phones on their side.
    sizes: '(max-height: 480px) 1px, max(100vw, 240vh)',
  };
}
