/** The first issue of the monthly magazine, as a path on the maker's site. */
export const MAGAZINE_PDF_PATH = '/sittra/sittra-s01-e01.pdf';

export const MAGAZINE_COVER = '/sittra/sittra-s01-e01-cover.webp';

export const MAGAZINE_PAGE_COUNT = 80;

/** The size of the pictures of its pages, in pixels. */
export const MAGAZINE_PAGE_SIZE = { width: 1400, height: 1980 } as const;

// Values of `source` of elements.

/** The element that represents the magazine itself. */
export const MAGAZINE_SOURCE = 'korvo:system:sittra';
/** A date that belongs to the magazine. */
export const MAGAZINE_DATE_SOURCE = 'korvo:sittra-date';
