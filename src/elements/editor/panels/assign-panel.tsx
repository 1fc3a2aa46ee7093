import { EDITOR_LABELS } from '../../../content/texts/editor-labels';
import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import { fileBelow } from '../../../model/collection/file-elements';
import { useLocale } from '../../../shell/language/locale';
import { LongList } from '../../../ui/pieces/long-list';
import { useEditor } from '../editor-context';
import { EditorPanel } from '../editor-panel';
import { EditorTile } from '../editor-tile';

/** Files a part of a work under another folder. The line keeps it. */
export function AssignPanel({ item }: { item: ElementTreeItem }) {
  const { state, send, items, change } = useEditor();
  const { p } = useLocale();
  const folders = [...items.values()].filter(({ isCategory, key }) => isCategory && key !== item.key);
  const assign = (folder: ElementTreeItem) => {
    if (change((draft) => fileBelow(draft, item.ref, folder.ref))) send({ type: 'select', ref: undefined });
  };
  return (
    <EditorPanel
      title={p(EDITOR_LABELS.assign)}
      closeLabel={p(EDITOR_LABELS.back)}
      onClose={() => send({ type: 'assign' })}
    >
      <LongList className="tiles" items={folders}>
        {(folder) => (
          <li key={folder.key}>
            <EditorTile item={folder} plane={state.plane} action={assign} />
          </li>
        )}
      </LongList>
    </EditorPanel>
  );
}
