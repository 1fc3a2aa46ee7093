import { useState } from 'react';
import { errorCode } from '../../base/refuse';
import { SHARE_DIALOG_TEXTS } from '../../content/texts/sharing/share-dialog-texts';
import { checkedElementPackage } from '../../model/packages/checked-export';
import type { ElementPackageFile } from '../../model/packages/package-file';
import { EditorShareDialog } from '../../online';
import { useLocale } from '../../shell/language/locale';
import { useKeptState } from '../../ui/fields/use-kept-form';
import { type OpenWork, useEditor } from './editor-context';
import { EditorTool } from './editor-tool';

/** Publishes a work behind a link. Works that couldn't be installed again are refused; the editor shows why. */
export function ShareTool({ work }: { work: OpenWork }) {
  const { root, send } = useEditor();
  const { p } = useLocale();
  const [element, setElement] = useState<ElementPackageFile>();
  const [email, setEmail] = useKeptState('email', '');
  const open = () => {
    try {
      setElement(checkedElementPackage(root, work.ref));
    } catch (refusal) {
      send({ type: 'failed', code: errorCode(refusal) });
    }
  };
  return (
    <>
      <EditorTool icon="share" label={p(SHARE_DIALOG_TEXTS.action)} action={open} />
      {element && (
        <EditorShareDialog element={element} email={email} onEmail={setEmail} onClose={() => setElement(undefined)} />
      )}
    </>
  );
}
