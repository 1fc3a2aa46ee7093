import { EDITOR_LABELS } from '../../content/texts/editor-labels';
import { withoutEnding } from '../board/shown-title';
import { isPhotoName } from '../files/photo-name';

/** The name that new texts get, in any language. */
const FIRST_NAMES = new Set(EDITOR_LABELS.text);

const PHOTO_ENDING = /\.(avif|gif|jpe?g|png|webp)$/i;

/** What stands above the text of a part: nothing, as long as nobody has named it. */
export function partHeading(title: string, text: string): string {
  if (FIRST_NAMES.has(title) && text.trim() !== '') return '';
  const name = withoutEnding(title);
  return PHOTO_ENDING.test(title) && isPhotoName(name) ? '' : name;
}
