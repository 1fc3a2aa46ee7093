import { ANDROID_ASSET_ORIGIN } from '../content/settings';

interface BackLink {
  /** In a package the app lies two folders up; on the web the page's own link holds. */
  address: string | undefined;
  /** The app has opened the page, so that a step back in the history leads there. */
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
