import { errorCode } from '../../base/refuse';
import { checkedElementPackage } from '../../model/packages/checked-export';
import { saveJson } from '../../shell/files/save-file';
import { type OpenWork, useEditor } from './editor-context';
import { nextFrame } from './next-frame';

/** Saves a work as a file that others can install, or shows why that isn't possible. */
export function useExport(): (work: OpenWork) => Promise<void> {
  const { root, send } = useEditor();
  return async ({ ref, item }) => {
    send({ type: 'busy', busy: true });
    await nextFrame();
    try {
      await saveJson(checkedElementPackage(root, ref), `${item.title}.korvo.json`);
      send({ type: 'changed' });
    } catch (refusal) {
      send({ type: 'failed', code: errorCode(refusal) });
    }
    send({ type: 'busy', busy: false });
  };
}
