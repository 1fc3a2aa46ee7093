/** Soft hyphens, other places where a word may break, byte order marks, and the marks of `isolated`. */
const UNSEEN = /[\u00ad\u200b\u2060\u2066-\u2069\ufeff]/g;

/** A text without the signs that only lay it out on a page: in an address, other programs take them for letters. */
export const withoutUnseenSigns = (text: string): string => text.replace(UNSEEN, '');
