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

export function magazinePageImage(page: number): string {
  return `/sittra/pages/${String(page).padStart(3, '0')}.webp`;
}
