import { EDITOR_LABELS } from '../../../content/texts/editor-labels';
import { useLocale } from '../../../shell/language/locale';
import { type OpenWork, useEditor } from '../editor-context';
import { EditorPanel } from '../editor-panel';
import { EditorTool } from '../editor-tool';
import { useInsertPart } from '../use-insert-part';

/** Offers what can stand in the line of a work. */
export function InsertPanel({ work }: { work: OpenWork }) {
  const { send, pick } = useEditor();
  const { p } = useLocale();
  const insert = useInsertPart(work.ref);
  return (
    <EditorPanel
      title={p(EDITOR_LABELS.insert)}
      closeLabel={p(EDITOR_LABELS.back)}
      onClose={() => send({ type: 'toggle', panel: 'insert' })}
    >
      <div className="acts">
        <EditorTool icon="text" label={p(EDITOR_LABELS.text)} action={() => insert('text')} />
        <EditorTool icon="design" label={p(EDITOR_LABELS.free)} action={() => insert('free')} />
        <EditorTool icon="image" label={p(EDITOR_LABELS.file)} action={() => pick('media')} />
        <EditorTool icon="folder" label={p(EDITOR_LABELS.folder)} action={() => insert('folder')} />
      </div>
    </EditorPanel>
  );
}
