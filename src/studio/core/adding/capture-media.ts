import { refuse } from '../../../base/refuse';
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
  const file = await capture.record(device);
  const refs = await insertFiles(store, boardId, [file], { kind: 'element' });
  const { nodeId } = refs?.[0] ?? refuse('capture-storage');
  return { action: device, element: nodeId, mime: file.type };
}
