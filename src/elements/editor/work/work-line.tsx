import { type HTMLAttributes, useEffect, useMemo, useRef } from 'react';
import { EDITOR_LABELS } from '../../../content/texts/editor-labels';
import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import { moveInLine } from '../../../model/editor/editor-line';
import { contentsOf } from '../../../model/order-table/folder-contents';
import { elementKey, parseElementKey } from '../../../model/records/element-ref';
import { prepareStorageKey } from '../../../shell/element-storage';
import { useLocale } from '../../../shell/language/locale';
import { Icon } from '../../../ui/icons/icon';
import { useStoredScroll } from '../../../ui/motion/use-stored-scroll';
import { useSpokenSteps } from '../../../ui/pieces/spoken-status';
import { LockNote } from '../../../ui/records/lock-note';
import { ElementImage } from '../../../ui/tiles/element-image';
import { usePrinted } from '../../../ui/use-printed';
import { useStableCallbacks } from '../../../ui/use-stable-callbacks';
import { ChildGroups } from '../../reader/child-groups';
import { type OpenWork, useEditor } from '../editor-context';
import { openPart } from '../editor-state';
import { EditorTile } from '../editor-tile';
import { useInsertPart } from '../use-insert-part';
import { blocksOfWork, printedWork } from './blocks-of-work';
import { type BlockEditing, LineBlock } from './line-block';
import { useBlockDrag } from './use-block-drag';
import { WorkHeader } from './work-header';

interface WorkLineProps {
  work: OpenWork;
  /** Removes an installed work; only where it can be read. */
  hold?: HTMLAttributes<HTMLElement>;
}

/** A work from top to bottom, as it is read. Editing adds a grip and a pencil to each block. */
export function WorkLine({ work, hold }: WorkLineProps) {
  const { state, send, root, items, change, project } = useEditor();
  const { p } = useLocale();
  const { ref, item, wallpaper } = work;
  const { selected, open } = state.panels;
  const selectedKey = selected && elementKey(selected);
  const scroller = useRef<HTMLElement>(null);
  const isPrinted = usePrinted(scroller);
  const isEditing = state.mode === 'edit' && !isPrinted;
  useStoredScroll(scroller, state.mode === 'edit' ? undefined : prepareStorageKey('workLine', root, ref));
  useSelectedInSight(scroller, selectedKey);

  const { blocks, others } = isPrinted
    ? printedWork(root, items, item)
    : { blocks: blocksOfWork(root, items, ref), others: isEditing ? item.children : contentsOf(root)(item) };
  const { onOpen, onSelect } = useStableCallbacks({
    onOpen: (part: ElementTreeItem) => send(openPart(part)),
    onSelect: (edited: ElementTreeItem) => send({ type: 'select', ref: edited.ref }),
  });
  const [spokenPlace, say] = useSpokenSteps();
  const grip = useBlockDrag(scroller, (block, place) => {
    const moved = change((draft) => moveInLine(draft, ref, parseElementKey(block), parseElementKey(place)));
    if (moved) say(`${blocks.findIndex(({ item: { key } }) => key === place) + 1} / ${blocks.length}`);
  });
  const insert = useInsertPart(ref);
  const editing = useMemo<BlockEditing>(() => ({ onEdit: onSelect, grip }), [onSelect, grip]);

  return (
    <>
      {wallpaper && <ElementImage key={wallpaper.length} className="ked-paper" source={wallpaper} size="page" />}
      <article
        ref={scroller}
        className="ked-line"
        data-editing={isEditing}
        data-personal-work-line={isEditing ? undefined : item.key}
        data-work-wallpaper={wallpaper ? '' : undefined}
      >
        <WorkHeader item={item} hold={hold}>
          <LockNote {...{ root, project }} element={ref} />
        </WorkHeader>
        {spokenPlace}
        <div className="blocks">
          {blocks.map(({ item: block, layout }, index) => (
            <LineBlock
              key={block.key}
              item={block}
              isPrinted={isPrinted}
              layout={layout}
              index={index}
              onOpen={onOpen}
              isSelected={block.key === selectedKey}
              editing={isEditing ? editing : undefined}
            />
          ))}
          {isEditing && blocks.length === 0 && (
            <button type="button" className="first" onClick={() => insert('text')}>
              {p(EDITOR_LABELS.write)}
            </button>
          )}
        </div>
        {isEditing && (
          <button
            type="button"
            className="k-tool insert"
            aria-label={p(EDITOR_LABELS.insert)}
            title={p(EDITOR_LABELS.insert)}
            aria-expanded={open === 'insert'}
            onClick={() => send({ type: 'toggle', panel: 'insert' })}
          >
            <Icon name="plus" />
          </button>
        )}
        {!isEditing && <ChildGroups items={others} onOpen={onOpen} />}
        {isEditing && others.length > 0 && (
          <section className="materials">
            <h2 className="k-h4">{p(EDITOR_LABELS.material)}</h2>
            <div className="tiles">
              {others.map((child) => (
                <EditorTile key={child.key} item={child} selected={child.key === selectedKey} action={onSelect} />
              ))}
            </div>
          </section>
        )}
      </article>
    </>
  );
}

/** Keeps the edited block visible above the panel, also while the on-screen keyboard is open. */
function useSelectedInSight(scroller: React.RefObject<HTMLElement | null>, selected: string | undefined): void {
  useEffect(() => {
    const line = scroller.current;
    if (!line || selected === undefined) return;
    const show = () => {
      const block = [...line.querySelectorAll<HTMLElement>('[data-editor-block]')].find(
        ({ dataset }) => dataset.blockKey === selected,
      );
      block?.scrollIntoView({ block: 'nearest' });
    };
    const size = new ResizeObserver(show);
    size.observe(line);
    return () => size.disconnect();
  }, [scroller, selected]);
}
