import { errorCode } from '../../../base/refuse';
import { pageLocale } from '../../../shell/language/page-locale';
import { notify } from '../../core/notify';
import type { Canvas } from '../canvas';

/** Saves a picture of the board, or only of the given cards. */
export const exportPicture = ({ store, parts }: Canvas, selection?: readonly string[]): Promise<void> =>
  store.whileBusy(async () => {
    try {
      const { exportBoardPicture } = await import('../../picture/export-board-picture');
      const container = parts.viewport ?? document;
      await exportBoardPicture(store.getBoard(), { container, locale: pageLocale(), root: store.getRoot(), selection });
    } catch (error) {
      if (errorCode(error) !== 'export-cancelled') notify('error');
    }
  });
