import { EDITOR_LABELS } from '../../../content/texts/editor-labels';
import { WORDS } from '../../../content/texts/words';
import { shownTitle } from '../../../model/board/shown-title';
import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import { findElement } from '../../../model/edit/element-index';
import { isEditorMade } from '../../../model/editor/editor-element';
import { lineBlocksOf, moveInLine, toggleInLine } from '../../../model/editor/editor-line';
import { keepPdf } from '../../../model/editor/editor-media';
import { lastingKey } from '../../../model/element/kept-refs';
import { elementKey, sameElementRef } from '../../../model/records/element-ref';
import { functionalRecordOf } from '../../../model/records/functional-workspace';
import { useLocale } from '../../../shell/language/locale';
import { CheckField } from '../../../ui/fields/check-field';
import { offerUndo } from '../../../ui/notices/offer-undo';
import { Fold } from '../../../ui/pieces/fold';
import { useSpokenSteps } from '../../../ui/pieces/spoken-status';
import { removeElement } from '../../../ui/removing/remove-element';
import { type OpenWork, useEditor } from '../editor-context';
import { EditorPanel } from '../editor-panel';
import { EditorTool } from '../editor-tool';
import { isPdfItem } from '../work/block-media';
import { WorkFields } from '../work-fields';
import { LayoutFields } from './layout-fields';
import { useLongText } from './use-long-text';

interface DetailPanelProps {
  work: OpenWork;
  /** A block of the line, or a material beside it. */
  item: ElementTreeItem;
}

/** Changes one part of a work. */
export function DetailPanel({ work, item }: DetailPanelProps) {
  const { state, send, root, items, change, project } = useEditor();
  const { p, locale } = useLocale();
  const { ref } = item;
  const writeLongText = useLongText(work.ref, ref);
  const [spokenPlace, say] = useSpokenSteps();
  const node = findElement(root, ref)?.node;
  const record = functionalRecordOf(root, ref);
  // Blocks without an element aren't visible, so they are skipped when a block is moved.
  const line = lineBlocksOf(functionalRecordOf(root, work.ref)).filter(({ target }) => items.has(elementKey(target)));
  const index = line.findIndex(({ target }) => sameElementRef(target, ref));
  const block = line[index];
  if (!node) return null;

  const moveTo = (place: number) => {
    const moved = change((draft) => moveInLine(draft, work.ref, ref, line[place]!.target));
    if (moved) say(`${place + 1} / ${line.length}`);
  };
  const toggle = () => {
    // Put into the line again, it would stand at the end.
    const toggled = change((draft) => toggleInLine(draft, work.ref, ref));
    if (toggled && block) offerUndo(`${p(EDITOR_LABELS.unlinked)} · ${shownTitle(item.title, locale)}`, toggled.step);
  };

  const remove = () =>
    removeElement(project, ref, () => {
      send({ type: 'select', ref: undefined });
      send({ type: 'changed' });
    });

  return (
    <EditorPanel
      title={p(EDITOR_LABELS.edit)}
      closeLabel={p(EDITOR_LABELS.done)}
      onClose={() => send({ type: 'select', ref: undefined })}
    >
      <WorkFields
        key={lastingKey(root, ref)}
        element={ref}
        node={node}
        textLabel={p(EDITOR_LABELS.text)}
        rows={4}
        onLongText={block && writeLongText}
      />
      {spokenPlace}
      <div className="acts">
        {item.isCategory && (
          <EditorTool icon="folder" label={p(EDITOR_LABELS.map)} action={() => send({ type: 'enter', folder: ref })} />
        )}
        <EditorTool icon="source" label={p(EDITOR_LABELS.source)} action={() => send({ type: 'cite', ref })} />
        <EditorTool
          icon="structure"
          label={p(EDITOR_LABELS.assign)}
          selected={!!state.panels.isAssigning}
          action={() => send({ type: 'assign' })}
        />
        <EditorTool icon="book" label={p(block ? EDITOR_LABELS.unlink : EDITOR_LABELS.addLine)} action={toggle} />
        {!node.locked && <EditorTool icon="remove" label={p(WORDS.remove)} action={remove} />}
        {block && (
          <>
            <EditorTool
              icon="earlier"
              label={p(EDITOR_LABELS.earlier)}
              isAtEnd={index === 0}
              action={() => moveTo(index - 1)}
            />
            <EditorTool
              icon="later"
              label={p(EDITOR_LABELS.later)}
              isAtEnd={index === line.length - 1}
              action={() => moveTo(index + 1)}
            />
          </>
        )}
      </div>
      <div className="values">
        {isPdfItem(item) && isEditorMade(root, ref) && (
          <CheckField
            label={p(EDITOR_LABELS.keepPdf)}
            checked={!!record.element?.retainPdfOnUninstall}
            onChange={(keeps) => change((draft) => keepPdf(draft, ref, keeps))}
          />
        )}
        {block && (
          <Fold key={lastingKey(root, ref)} title={p(EDITOR_LABELS.design)}>
            <LayoutFields work={work.ref} block={block} />
          </Fold>
        )}
      </div>
    </EditorPanel>
  );
}
