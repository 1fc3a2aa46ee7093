import { textForLocale } from '../../../base/languages';
import { CANVAS_LABELS, type CanvasLabelKey } from '../../../content/texts/canvas-labels';
import { pageLocale } from '../../../shell/page-locale';
import { NOTICE_TIME, showNotice } from '../../../ui/notices';

/** Shows a message of the canvas for a short time. */
export const tell = (key: CanvasLabelKey): void => {
  showNotice({ text: textForLocale(CANVAS_LABELS[key], pageLocale()), stays: NOTICE_TIME });
};
