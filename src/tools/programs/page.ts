/** On phones one page is visible at a time. On wide screens, the help takes the place of the preview. */
export type Page = 'list' | 'text' | 'help' | 'preview';

/** Where the back button leads on phones. */
export const PAGE_BEFORE = { text: 'list', help: 'text', preview: 'text' } as const satisfies Partial<
  Record<Page, Page>
>;
