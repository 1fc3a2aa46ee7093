import { useEffect } from 'react';
import { EDITOR_LABELS } from '../../content/texts/editor-labels';
import { useLocale } from '../../shell/language/locale';
import { tellRemoved } from '../../ui/removing/use-tell-removed';
import { type OpenWork, useEditor } from './editor-context';
import { EditorTool } from './editor-tool';

/**
 * Shown instead of an open work whose creation was undone. The editor closes if it can't be redone, because the work
 * was removed in another tab.
 */
export function RecoverBar({ work }: { work: OpenWork | undefined }) {
  const { send, onRedo, canRedo } = useEditor();
  const { p } = useLocale();
  const title = work?.item.title;
  useEffect(() => {
    if (canRedo) return;
    if (title !== undefined) tellRemoved(title);
    send({ type: 'close' });
  }, [canRedo, title, send]);
  return (
    <div className="ked-recover">
      <p>{p(EDITOR_LABELS.undone)}</p>
      <EditorTool icon="redo" label={p(EDITOR_LABELS.redo)} disabled={!canRedo} action={onRedo} />
      <EditorTool icon="return" label={p(EDITOR_LABELS.back)} action={() => send({ type: 'close' })} />
    </div>
  );
}
