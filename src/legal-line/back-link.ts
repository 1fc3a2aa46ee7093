import { ANDROID_ASSET_ORIGIN } from '../content/settings';

interface BackLink {
  /** The app's address in a package; undefined on the web, where the link in the document applies. */
  address: string | undefined;
  /** The packaged app opened the page, so history.back() returns to it. */
  openedFromWork: boolean;
}

export function backLink({ origin, protocol, search }: Pick<Location, 'origin' | 'protocol' | 'search'>): BackLink {
  const isNative = origin === ANDROID_ASSET_ORIGIN;
  const isPackaged = isNative || protocol === 'file:';
  const address = isNative ? '../../index.html' : '../../plexa-map.html';
  return {
    address: isPackaged ? address : undefined,
    openedFromWork: isPackaged && new URLSearchParams(search).get('from') === 'work',
  };
}
