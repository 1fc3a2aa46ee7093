import { directionOf, LOCALES, type Locale, type LocalizedText, textForLocale } from '../../base/languages';
import { once } from '../../base/memoize';
import { isRightToLeft, joinLines } from '../../base/text';
import { UPLOAD_TYPE_BY_EXTENSION } from '../../content/files/uploads';
import { ELEMENT_KIND_LABELS } from '../../content/texts/kinds/element-kind-labels';
import { OWN_MAP_TITLE } from '../../content/texts/open-map-labels';
import { STUDIO_LABELS } from '../../content/texts/studio-labels';
import { INTAKE_NAMES, WORDS } from '../../content/texts/words';
import type { IntakeOrder } from '../../content/vocabulary/element-vocabulary';
import { INTAKE_CATEGORIES } from '../../content/vocabulary/intake-categories';
import { definitionOfNode, functionDefinitions } from '../graph/function-definitions';
import { capturedTitle, isCapturedTitle } from './captured-title';
import { isDefinitionBound } from './node-definition';
import type { BoardNode } from './types';
import { NODE_KINDS } from './vocabulary';

const byEachForm = (texts: readonly LocalizedText[]) =>
  texts.flatMap((text) => text.map((form) => [form, text] as const));

/**
 * Names that only the app gives. They are stored in the language that the person had then, those of storage boards always
 * in German.
 */
const givenNames = new Map([
  ...byEachForm([OWN_MAP_TITLE, WORDS.untitled]),
  ['Sammlung', ELEMENT_KIND_LABELS.collection] as const,
]);

/** What new cards and function blocks are called. */
const usualNames = new Map(byEachForm(NODE_KINDS.map((kind) => STUDIO_LABELS[kind])));

/** Translates further names that new elements get. */
export function translateUsualNames(names: readonly LocalizedText[]): void {
  for (const [form, text] of byEachForm(names)) if (!usualNames.has(form)) usualNames.set(form, text);
}

/** Copies have a number behind their name. */
const withoutNumber = (name: string): string => name.replace(/ \d{1,3}$/, '');

/** Whether the app has given the name, so that the person's own takes its place. */
export const isUsualName = (name: string): boolean =>
  givenNames.has(withoutNumber(name)) || usualNames.has(withoutNumber(name)) || isCapturedTitle(name);

/** An invisible sign (the word joiner) that nobody types. */
const MARK = '\u2060';

/** The symbols of the folders that the app makes for what comes in, by their titles. */
const intakeIcons: ReadonlyMap<string, string> = new Map(
  Object.values(INTAKE_CATEGORIES).map(({ title, icon }) => [title, icon]),
);

type Titled = Pick<
  BoardNode,
  'text' | 'elementPresentation' | 'officialDefinitionId' | 'functionModelId' | 'definitionLocale' | 'dictra'
>;

/**
 * The title of an element as it is written. That of a concept, or of a folder for what comes in, is marked until somebody
 * renames it, so that `translatedTitle` translates it, and not the same word as a person's own title. The name that somebody
 * gives to a concept or a word of the dictionary stands beside its title.
 */
export function writtenTitle(node: Titled): string {
  const { text, elementPresentation } = node;
  if (isDefinitionBound(node)) {
    const title = definitionOfNode(node)?.title[node.definitionLocale ?? 0];
    return elementPresentation?.name || (title ? title + MARK : text);
  }
  const icon = intakeIcons.get(text);
  return icon !== undefined && icon === elementPresentation?.motif ? text + MARK : text;
}

/** The same without the mark, for files and other programs. */
export const plainTitle = (node: Titled): string => writtenTitle(node).replace(MARK, '');

/** The titles that are marked. */
const markedTitles = once(
  (): ReadonlyMap<string, LocalizedText> =>
    new Map([
      ...byEachForm(functionDefinitions().map(({ title }) => title)),
      ...Object.entries(INTAKE_CATEGORIES).map(([id, { title }]) => [title, INTAKE_NAMES[id as IntakeOrder]] as const),
    ]),
);

/**
 * A title from `writtenTitle` in the person's language, if the app has given it. People use the usual names too, in all
 * languages that they write, and a German's "Note" is no "Notiz": those are only translated from another script.
 */
export function translatedTitle(title: string, locale: Locale): string {
  const marked = title.endsWith(MARK) && markedTitles().get(title.slice(0, -MARK.length));
  if (marked) return textForLocale(marked, locale);
  const name = withoutNumber(title);
  const given = givenNames.get(name) ?? usualNames.get(name);
  if (!given) return capturedTitle(title, locale) ?? title;
  if (!givenNames.has(name) && isRightToLeft(name) === (directionOf(locale) === 'rtl')) return title;
  return textForLocale(given, locale) + title.slice(name.length);
}

/** The forms in which a title is shown to people of different languages. */
export const titleForms = (title: string): readonly string[] =>
  title.endsWith(MARK) || isUsualName(title) ? LOCALES.map((locale) => translatedTitle(title, locale)) : [title];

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
  const name = joinLines(translatedTitle(title, locale));
  if (!name.trim()) return textForLocale(WORDS.untitled, locale);
  // Rows may be given a name with places for line breaks.
  return alike.has(name.replaceAll('\u200b', '')) ? name : withoutEnding(name);
}
