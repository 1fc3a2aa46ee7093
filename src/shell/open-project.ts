import { pageStore, readStoredText } from './stored';

/** Storage key of the project that opens at the next start, unless the address names another one. */
export const PROJECT_KEY = 'korvo_plexa_active';

/** The id of the project that this tab has open, or had before a reload. */
export const openProjectId = (): string | undefined => readStoredText(PROJECT_KEY, pageStore);
