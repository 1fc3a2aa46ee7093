import type { IntakeOrder } from './element-vocabulary';

/** The folders that the app makes for what comes in, with their stored titles. Screens show translated ones. */
export const INTAKE_CATEGORIES: Readonly<Record<IntakeOrder, { title: string; icon: string }>> = {
  documents: { title: 'Documents', icon: 'document' },
  media: { title: 'Media', icon: 'image' },
  sources: { title: 'Sources', icon: 'knowledge' },
  social: { title: 'Social', icon: 'social' },
};

/** An invisible sign (the word joiner) that nobody types. */
const MARK = '\u2060';

interface Titled {
  text: string;
  elementPresentation?: { motif?: string };
}

/**
 * The title of an element as it is written. That of a folder for what comes in is marked until somebody renames it, so
 * that `translatedTitle` translates it, and not the same word as a person's own title.
 */
export const writtenTitle = ({ text, elementPresentation }: Titled): string =>
  Object.values(INTAKE_CATEGORIES).some(({ title, icon }) => title === text && icon === elementPresentation?.motif)
    ? text + MARK
    : text;

/** The folder that has this marked title. */
export const intakeOrderTitled = (marked: string): IntakeOrder | undefined =>
  marked.endsWith(MARK)
    ? (Object.keys(INTAKE_CATEGORIES) as IntakeOrder[]).find((id) => INTAKE_CATEGORIES[id].title + MARK === marked)
    : undefined;
