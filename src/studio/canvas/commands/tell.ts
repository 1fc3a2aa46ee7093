import { textForLocale } from '../../../base/languages';
import { CANVAS_LABELS, type CanvasLabelKey } from '../../../content/texts/canvas-labels';
import { pageLocale } from '../../../shell/page-locale';
import { closeNotices, NOTICE_TIME, showNotice } from '../../../ui/notices';

const ID = 'canvas';

/** Shows a message of the canvas for a short time. */
export const tell = (key: CanvasLabelKey): void => {
  showNotice({ id: ID, text: textForLocale(CANVAS_LABELS[key], pageLocale()), stays: NOTICE_TIME });
};

/** Closes the message when the person has done what it says. */
export const stopTelling = (): void => closeNotices(({ id }) => id === ID);
