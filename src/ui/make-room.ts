import { localizedText, textForLocale } from '../base/languages';
import { pageLocale } from '../shell/language/page-locale';
import type { NoticeAction } from './notices/notices';

export const MAKE_ROOM_LABEL = localizedText(
  'Platz schaffen',
  'Make room',
  'Faire de la place',
  'إفساح مكان',
  'Yer aç',
  'Hacer sitio',
);

const REQUEST = 'korvo:make-room';

const FULL_CODES = ['element-capacity', 'board-capacity', 'files-capacity'];

/**
 * If a refusal says that the project is full: leads to what the person can remove. A form that stays open below takes the
 * refusal back with `onLeave`, since there may be room when one returns.
 */
export function makeRoomAction(code = '', onLeave?: () => void): NoticeAction | undefined {
  if (!FULL_CODES.includes(code)) return undefined;
  return {
    label: textForLocale(MAKE_ROOM_LABEL, pageLocale()),
    run() {
      onLeave?.();
      window.dispatchEvent(new Event(REQUEST));
    },
  };
}

/** The studio listens to it. Returns a function to stop. */
export function onMakeRoom(listener: () => void): () => void {
  window.addEventListener(REQUEST, listener);
  return () => window.removeEventListener(REQUEST, listener);
}
