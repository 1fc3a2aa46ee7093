import { MAGAZINE_DATE_SOURCE, MAGAZINE_PDF_PATH, MAGAZINE_SOURCE } from '../../content/library/magazine';

/** Whether an element with these fields belongs to the magazine. */
export function isMagazineSource(source = '', url = ''): boolean {
  return (
    source === MAGAZINE_SOURCE ||
    source === MAGAZINE_DATE_SOURCE ||
    source.includes('/projekte/sittra') ||
    url.includes(MAGAZINE_PDF_PATH)
  );
}

/** Whether a hit of the atlas leads to the magazine: its description, or its volume in the library. */
export const isMagazineHit = (id: string): boolean => id === 'sittra' || id === 'atlas-volume:sittra';

export function magazinePageImage(page: number): string {
  return `/sittra/pages/${String(page).padStart(3, '0')}.webp`;
}
