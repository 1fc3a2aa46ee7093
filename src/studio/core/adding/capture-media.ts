import { textForLocale } from '../../../base/languages';
import { refuse } from '../../../base/refuse';
import { pageLocale } from '../../../shell/language/page-locale';
import { DISCARDED } from '../../../ui/fields/offer-typed';
import { offerWayBack } from '../../../ui/notices/offer-undo';
import type { CaptureOutcome } from '../../../ui/tiles-view-props';
import type { Studio } from '../studio';
import type { CaptureDevice } from './capture';
import { insertFiles } from './media';

/**
 * Takes a photo or records sound, and adds it to the open board. Rejects like `capture.record`, or with
 * "capture-storage" when no element was created.
 */
export async function captureMedia({ store, capture }: Studio, device: CaptureDevice): Promise<CaptureOutcome> {
  const boardId = store.getBoard().id;
  const insert = (file: File, board: string) => insertFiles(store, board, [file], { kind: 'element' });
  const file = await capture.record(device, (discarded) => {
    offerWayBack(textForLocale(DISCARDED, pageLocale()), () => void insert(discarded, store.getBoard().id));
  });
  const refs = await insert(file, boardId);
  const { nodeId } = refs?.[0] ?? refuse('capture-storage');
  return { action: device, element: nodeId, mime: file.type };
}
