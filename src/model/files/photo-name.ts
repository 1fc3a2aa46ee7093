/** How cameras, phones and programs call pictures: with a date or a number, and mostly without spaces. */
const PHOTO_NAME =
  /^(?=.*\d{3})[\w\u00c0-\u017f-]+$|^(bild|bildschirmfoto|foto|image|photo|screen ?shot|whatsapp image)\b.*\d/i;

/** Whether a name, without the ending of a file, is one that nobody has given. */
export const isPhotoName = (name: string): boolean => PHOTO_NAME.test(name);
