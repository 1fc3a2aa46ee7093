import { type ReactNode, useState } from 'react';
import { errorCode } from '../../base/refuse';
import { checkedElementPackage } from '../../model/packages/checked-export';
import { archivedParts } from '../../model/packages/export-package';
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
  const [shared, setShared] = useState<{ element: ElementPackageFile; archived: readonly string[] }>();
  const [email, setEmail] = useKeptState('email', '');
  const publish = () => {
    try {
      setShared({ element: checkedElementPackage(root, work.ref), archived: archivedParts(root, work.ref) });
    } catch (refusal) {
      send({ type: 'failed', code: errorCode(refusal) });
    }
  };
  const dialog = shared && (
    <EditorShareDialog {...shared} email={email} onEmail={setEmail} onClose={() => setShared(undefined)} />
  );
  return { publish, dialog };
}
