import { textForLocale } from '../../../../src/base/languages';
import { WORDS } from '../../../../src/content/texts/words';
import { type Html, html, icon, localeOf } from '../../page';
import type { Call } from '../../rows';
import { OWN_ELEMENT_TEXTS as TEXTS } from './own-element-texts';

export const LARGEST_PUBLICATION = 24 * 1024 * 1024;

const FIELDS = {
  cover: { accept: 'image/*', label: TEXTS.cover, pick: TEXTS.pickCover },
  files: { accept: 'image/*,application/pdf', label: TEXTS.files, pick: TEXTS.pickFiles },
} as const;

/** A place for the cover, or for pictures and PDFs. The script of the forms shows there what was chosen. */
export function fileField({ request }: Call, name: keyof typeof FIELDS, picture?: string): Html {
  const locale = localeOf(request);
  const { accept, label, pick } = FIELDS[name];
  const text = (key: keyof typeof TEXTS) => textForLocale(TEXTS[key], locale);
  const isCover = name === 'cover';
  return html`<div class="k-field ${isCover ? 'for-cover' : ''}"><span>${textForLocale(label, locale)}</span><ul class="picked"></ul>
<label class="slot">${picture ? html`<img src="${picture}" alt="">` : icon('image')}<span>${picture ? text('changeCover') : textForLocale(pick, locale)}</span>
<input type="file" name="${name}" accept="${accept}" ${isCover ? undefined : { html: 'multiple' }} data-largest="${LARGEST_PUBLICATION}" data-size="${text('size')}" data-type="${text('type')}" data-heic="${text('heic')}" data-remove="${textForLocale(WORDS.remove, locale)}"></label></div>`;
}
