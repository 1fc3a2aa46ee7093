import { EDITOR_LABELS } from '../../../content/texts/editor-labels';
import { SHARE_DIALOG_TEXTS } from '../../../content/texts/sharing/share-dialog-texts';
import { useLocale } from '../../../shell/language/locale';
import { ArchivedParts } from '../archived-parts';
import { type OpenWork, useEditor } from '../editor-context';
import { EditorPanel } from '../editor-panel';
import { EditorTool } from '../editor-tool';
import { useExport } from '../use-export';
import { usePublishing } from '../use-publishing';

/** What concerns the work as a whole. */
export function DesignPanel({ work }: { work: OpenWork }) {
  const { send, pick, onUndo, onRedo, canUndo, canRedo } = useEditor();
  const { p } = useLocale();
  const exportWork = useExport();
  const { publish, dialog } = usePublishing(work);
  return (
    <EditorPanel
      title={p(EDITOR_LABELS.design)}
      closeLabel={p(EDITOR_LABELS.back)}
      onClose={() => send({ type: 'toggle', panel: 'design' })}
    >
      <ArchivedParts work={work} />
      <div className="acts wide">
        <EditorTool icon="image" label={p(EDITOR_LABELS.workPaper)} action={() => pick('workPaper')} />
        <EditorTool icon="book" label={p(EDITOR_LABELS.preview)} action={() => send({ type: 'preview' })} />
        <EditorTool icon="undo" label={p(EDITOR_LABELS.undo)} disabled={!canUndo} action={onUndo} />
        <EditorTool icon="redo" label={p(EDITOR_LABELS.redo)} disabled={!canRedo} action={onRedo} />
        <EditorTool
          icon="source"
          label={p(EDITOR_LABELS.source)}
          action={() => send({ type: 'cite', ref: work.ref })}
        />
        <EditorTool icon="download" label={p(EDITOR_LABELS.export)} action={() => void exportWork(work)} />
        <EditorTool icon="upload" label={p(EDITOR_LABELS.take)} action={() => pick('import')} />
        {work.isOwn && <EditorTool icon="share" label={p(SHARE_DIALOG_TEXTS.action)} action={publish} />}
        {dialog}
      </div>
    </EditorPanel>
  );
}
