/** The author of all works in the library. */
export const WORKS_AUTHOR = 'Elia Vorano';
