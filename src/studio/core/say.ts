import { type StudioLabelKey, studioLabel } from '../../content/studio-labels';
import { pageLocale } from '../../shell/page-locale';
import { NOTICE_TIME, showNotice } from '../../ui/notices';

/** Tells the person one sentence. */
export const say = (key: StudioLabelKey): void => {
  showNotice({ text: studioLabel(key, pageLocale()), stays: NOTICE_TIME });
};
