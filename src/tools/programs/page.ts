/** On phones one page is visible at a time, and back goes to the previous one. */
export const PAGES = ['list', 'text', 'preview'] as const;

export type Page = (typeof PAGES)[number];
