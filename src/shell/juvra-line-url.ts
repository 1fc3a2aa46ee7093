import { JUVRA_PAGE } from '../model/catalogue/juvra';
import { resolveAssetUrl } from './files/assets';

/** The address of the legal module's page. Within the app it includes the way back. */
export function juvraLineUrl(): string {
  const address = resolveAssetUrl(JUVRA_PAGE);
  return address === JUVRA_PAGE ? address : `${address}?from=work`;
}
