import { JUVRA_PAGE } from '../model/catalogue/juvra';
import { resolveAssetUrl } from './assets';

/** Where the page of the legal module opens from here. Inside the app it offers the way back. */
export function juvraLineUrl(): string {
  const address = resolveAssetUrl(JUVRA_PAGE);
  return address === JUVRA_PAGE ? address : `${address}?from=work`;
}
