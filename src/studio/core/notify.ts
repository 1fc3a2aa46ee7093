import { type StudioLabelKey, studioLabel } from '../../content/texts/studio-labels';
import { pageLocale } from '../../shell/language/page-locale';
import { showNotice } from '../../ui/notices/notices';

/** Shows a short message, with an optional second sentence below it. */
export const notify = (key: StudioLabelKey, values?: Readonly<Record<string, unknown>>, more?: string): void => {
  showNotice({ text: studioLabel(key, pageLocale(), values), more });
};
