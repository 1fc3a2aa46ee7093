import { type StudioLabelKey, studioLabel } from '../../content/texts/studio-labels';
import { pageLocale } from '../../shell/page-locale';
import { NOTICE_TIME, showNotice } from '../../ui/notices';

/** Shows a sentence for a while, with a second one below it when there is `more` to say. */
export const notify = (key: StudioLabelKey, values?: Readonly<Record<string, unknown>>, more?: string): void => {
  showNotice({ text: studioLabel(key, pageLocale(), values), more, stays: NOTICE_TIME });
};
