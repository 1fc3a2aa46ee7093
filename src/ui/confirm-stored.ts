import { studioLabel } from '../content/texts/studio-labels';
import { pageLocale } from '../shell/page-locale';
import { NOTICE_TIME, showNotice } from './notices';
import { offerUndo } from './offer-undo';
import type { TilesViewProps } from './tiles-view-props';

/** Shorter saves than this, in milliseconds, aren't mentioned. */
const PATIENCE = 300;

/**
 * Confirms what the person has typed into a form or brought in, but only when it's stored: by then the page may be closed.
 * Give it to `changeProject` as `onSaving`. Without a text it only says that the save is still running.
 */
export const confirmStored =
  (text: string | undefined, { getRoot, onUndo }: Pick<TilesViewProps, 'getRoot' | 'onUndo'>) =>
  async (stored: Promise<void>): Promise<void> => {
    const root = getRoot();
    let closeNotice = () => {};
    const timer = setTimeout(() => {
      closeNotice = showNotice({ id: 'korvo:saving', text: studioLabel('saving', pageLocale()) });
    }, PATIENCE);
    const isStored = await stored.then(
      () => true,
      () => false,
    );
    clearTimeout(timer);
    closeNotice();
    // The studio has reported the failure, and keeps trying.
    if (!isStored || !text) return;
    // After a further change, undo would take back that one.
    if (getRoot() === root) offerUndo(text, onUndo);
    else showNotice({ text, stays: NOTICE_TIME });
  };
