import { isDarkPaper } from '../../../base/colours';
import { EDITOR_LABELS } from '../../../content/texts/editor-labels';
import { WORK_PAPER } from '../../../model/board/create';
import { workPaper } from '../../../model/collection/folder-colour';
import { editElement } from '../../../model/element/edit-element';
import { useLocale } from '../../../shell/language/locale';
import { ColourInput } from '../../../ui/fields/colour-input';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { type OpenWork, useEditor } from '../editor-context';
import { EditorTile } from '../editor-tile';
import { EditorTool } from '../editor-tool';
import { useInsertPart } from '../use-insert-part';

/** How a work lies on the order table: its paper, and what lies on it. */
export function OrderPlane({ work: { ref, item } }: { work: OpenWork }) {
  const { send, change } = useEditor();
  const { p } = useLocale();
  const insert = useInsertPart(ref);
  const paper = workPaper(item);
  const openTable = () => {
    send({ type: 'close' });
    window.dispatchEvent(new CustomEvent('korvo:open-order-folder', { detail: ref }));
  };
  return (
    <div
      className="ked-order"
      data-plane={paper && 'order'}
      data-paper={paper && 'own'}
      data-tone={paper && (isDarkPaper(paper) ? 'dark' : 'light')}
      style={{ background: paper }}
    >
      <button
        type="button"
        className="open"
        aria-label={p(EDITOR_LABELS.map)}
        title={p(EDITOR_LABELS.map)}
        onClick={openTable}
      >
        <MotifIcon name="center" />
        <bdi>{item.title}</bdi>
      </button>
      <div className="tiles">
        {item.children.map((child) => (
          <EditorTile
            key={child.key}
            item={child}
            plane="order"
            action={() => send({ type: 'select', ref: child.ref })}
          />
        ))}
      </div>
      <div className="tools">
        <EditorTool icon="folder" label={p(EDITOR_LABELS.folder)} action={() => insert('folder')} />
        {/* biome-ignore lint/a11y/noLabelWithoutControl: the field is inside */}
        <label className="vx-action-element">
          <ColourInput
            aria-label={p(EDITOR_LABELS.color)}
            value={paper ?? WORK_PAPER}
            onChange={(fill) => change((draft) => editElement(draft, ref, { fill }), `editor:${item.key}:fill`)}
          />
          <span>{p(EDITOR_LABELS.color)}</span>
        </label>
      </div>
    </div>
  );
}
