import { textForLocale } from '../../../base/languages';
import { pageLocale } from '../../../shell/language/page-locale';
import { showNotice } from '../../../ui/notices/notices';
import { CANVAS_LABELS, type CanvasLabelKey } from '../canvas-labels';

/** Shows a message of the canvas for a short time. */
export const tell = (key: CanvasLabelKey): void => {
  showNotice({ text: textForLocale(CANVAS_LABELS[key], pageLocale()) });
};
