import { type ReactNode, useState } from 'react';
import { errorCode } from '../../base/refuse';
import { checkedElementPackage } from '../../model/packages/checked-export';
import type { ElementPackageFile } from '../../model/packages/package-file';
import { EditorShareDialog } from '../../online';
import { useKeptState } from '../../ui/fields/use-kept-state';
import { type OpenWork, useEditor } from './editor-context';

/**
 * Publishes a work behind a link, in a dialog that is to be drawn anywhere in the editor. Works that couldn't be installed
 * again are refused; the editor shows why.
 */
export function usePublishing(work: OpenWork): { publish(): void; dialog: ReactNode } {
  const { root, send } = useEditor();
  const [element, setElement] = useState<ElementPackageFile>();
  const [email, setEmail] = useKeptState('email', '');
  const publish = () => {
    try {
      setElement(checkedElementPackage(root, work.ref));
    } catch (refusal) {
      send({ type: 'failed', code: errorCode(refusal) });
    }
  };
  const dialog = element && (
    <EditorShareDialog element={element} email={email} onEmail={setEmail} onClose={() => setElement(undefined)} />
  );
  return { publish, dialog };
}
