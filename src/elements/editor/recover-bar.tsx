import { EDITOR_LABELS } from '../../content/texts/editor-labels';
import { useLocale } from '../../shell/locale';
import { useEditor } from './editor-context';
import { EditorTool } from './editor-tool';

/** Stands in the place of a work that was undone while it was open. */
export function RecoverBar() {
  const { send, onRedo, canRedo } = useEditor();
  const { p } = useLocale();
  return (
    <div className="ked-recover" data-editor-recover>
      <EditorTool icon="redo" label={p(EDITOR_LABELS.redo)} disabled={!canRedo} action={onRedo} />
      <EditorTool icon="return" label={p(EDITOR_LABELS.back)} action={() => send({ type: 'close' })} />
    </div>
  );
}
