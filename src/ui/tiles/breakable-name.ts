/**
 * Allows a line break before the file extension: otherwise long names break anywhere. It's a character and no `<wbr>`,
 * since the halo of the text behind the break would cover the letter before it.
 */
export const breakableName = (name: string): string => name.replace(/(?=\.[\p{L}\p{N}]{1,5}$)/u, '\u200b');
