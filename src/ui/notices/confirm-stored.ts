import { studioLabel } from '../../content/texts/studio-labels';
import { pageLocale } from '../../shell/language/page-locale';
import type { ProjectAccess, Step } from '../project-access';
import { closeNotices, showNotice } from './notices';
import { offerUndo } from './offer-undo';
import { isUndone } from './undone-changes';

const CONFIRMATION = 'korvo:stored';

/**
 * Closes the notice that something was stored, when a sheet or a form opens whose surroundings it would cover. What was
 * stored can still be removed where it opens.
 */
export const closeConfirmation = (): void => closeNotices(({ id }) => id === CONFIRMATION);

/** Saves shorter than this, in milliseconds, aren't mentioned. */
const PATIENCE = 300;

/**
 * Confirms what a person has typed into a form or uploaded, but only when it is stored, so that the page may be closed
 * then. Pass it to `changeProject` as `onSaving`. Without a text it only shows that the save is still running.
 */
export const confirmStored =
  (text: string | undefined, { getRoot }: Pick<ProjectAccess, 'getRoot'>, more?: string) =>
  async (stored: Promise<void>, step: Step | undefined): Promise<void> => {
    const root = getRoot();
    let closeNotice = () => {};
    const timer = setTimeout(() => {
      closeNotice = showNotice({ id: 'korvo:saving', text: studioLabel('saving', pageLocale()), waits: true });
    }, PATIENCE);
    const isStored = await stored.then(
      () => true,
      () => false,
    );
    clearTimeout(timer);
    closeNotice();
    // The studio has reported the error and will try again. What was undone meanwhile needs no confirmation.
    if (!isStored || !text || isUndone(root)) return;
    offerUndo(text, step, { id: CONFIRMATION, more });
  };
