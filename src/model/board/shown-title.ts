import { type Locale, textForLocale } from '../../base/languages';
import { UPLOAD_TYPE_BY_EXTENSION } from '../../content/files/uploads';
import { INTAKE_NAMES, WORDS } from '../../content/texts/words';
import { intakeOrderTitled } from '../../content/vocabulary/intake-categories';

/** A title from `writtenTitle` in the person's language, if the app has given it. */
export function translatedTitle(title: string, locale: Locale): string {
  const order = intakeOrderTitled(title);
  return order ? textForLocale(INTAKE_NAMES[order], locale) : title;
}

/** As in "Rechnung.pdf". */
const FILE_ENDING = new RegExp(`(?<=\\S)\\.(${Object.keys(UPLOAD_TYPE_BY_EXTENSION).join('|')})$`, 'i');

export const withoutEnding = (name: string): string => name.replace(FILE_ENDING, '');

let alike: ReadonlySet<string> = new Set();

/** Names of files in the open project that differ in nothing but their ending. They are shown with it. */
export function keepEndingsOf(names: ReadonlySet<string>): void {
  alike = names;
}

/**
 * What stands for an element on the screen. Its title is empty when it has neither a name nor a text. The ending of a file
 * is only of use in the form that changes the name, in the saved file, and to tell two files apart.
 */
export function shownTitle(title: string, locale: Locale): string {
  const name = translatedTitle(title, locale);
  if (!name.trim()) return textForLocale(WORDS.untitled, locale);
  return alike.has(name) ? name : withoutEnding(name);
}
