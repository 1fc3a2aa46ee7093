/** Who wrote the works of the library. */
export const WORKS_AUTHOR = 'Elia Vorano';
