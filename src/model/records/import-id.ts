const FROM_CATALOGUE = 'catalogue:';

/** The import id of an element that was taken from an entry of the atlas. */
export const importIdOfEntry = (entryId: string): string => FROM_CATALOGUE + entryId;

/** The entry from which an element was taken; nothing when it comes from elsewhere. */
export const entryOfImportId = (importId = ''): string | undefined =>
  importId.startsWith(FROM_CATALOGUE) ? importId.slice(FROM_CATALOGUE.length) : undefined;

/** The entry's id, given either that or an import id. */
export const bareEntryId = (id = ''): string => entryOfImportId(id) ?? id;
