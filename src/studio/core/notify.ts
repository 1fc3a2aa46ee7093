import { type LocalizedText, textForLocale } from '../../base/languages';
import { fillText } from '../../base/text';
import { STUDIO_LABELS, type StudioLabelKey } from '../../content/texts/studio-labels';
import { pageLocale } from '../../shell/language/page-locale';
import { showNotice } from '../../ui/notices/notices';

/** Shows a short message, with an optional second sentence below it. */
export function notify(
  message: StudioLabelKey | LocalizedText,
  values: Readonly<Record<string, unknown>> = {},
  more?: string,
): void {
  const text = textForLocale(typeof message === 'string' ? STUDIO_LABELS[message] : message, pageLocale());
  showNotice({ text: fillText(text, values), more });
}
