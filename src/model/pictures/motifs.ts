import { ownValue } from '../../base/lookup';
import { MOTIF_PATHS } from '../../content/drawings/motif-paths';

/** SVG markup on a grid of 48 by 48 units. Only markup returned by this function may be inserted into the page. */
export const motifPath = (name: string): string => ownValue(MOTIF_PATHS, name) ?? MOTIF_PATHS.element;

const DEFAULT_STROKE = '#926748';

/** The drawing as a data URL, for places that need an address. */
export function motifDataUrl(name: string, colour = DEFAULT_STROKE): string {
  const stroke = /^#[0-9a-f]{6}$/i.test(colour) ? colour : DEFAULT_STROKE;
  const picture =
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48" fill="none" stroke="${stroke}" stroke-width="1.8"` +
    ` stroke-linecap="round" stroke-linejoin="round">${motifPath(name)}</svg>`;
  return `data:image/svg+xml;charset=utf-8,${encodeURIComponent(picture)}`;
}
