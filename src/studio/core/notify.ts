import { type StudioLabelKey, studioLabel } from '../../content/texts/studio-labels';
import { pageLocale } from '../../shell/page-locale';
import { NOTICE_TIME, showNotice } from '../../ui/notices';

/** Tells the person one sentence. */
export const notify = (key: StudioLabelKey, values?: Readonly<Record<string, unknown>>): void => {
  showNotice({ text: studioLabel(key, pageLocale(), values), stays: NOTICE_TIME });
};
