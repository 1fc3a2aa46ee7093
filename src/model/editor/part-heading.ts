import { EDITOR_LABELS } from '../../content/texts/editor-labels';

/** The name that new texts get, in any language. */
const FIRST_NAMES = new Set(EDITOR_LABELS.text);

/** What stands above the text of a part: nothing, as long as nobody has named it. */
export function partHeading(title: string, text: string): string {
  return FIRST_NAMES.has(title) && text.trim() !== '' ? '' : title;
}
