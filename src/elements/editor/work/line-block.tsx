import { type ComponentProps, type CSSProperties, memo } from 'react';
import { isDarkPaper } from '../../../base/colours';
import { EDITOR_LABELS } from '../../../content/texts/editor-labels';
import { type ElementTreeItem, itemText } from '../../../model/collection/element-tree-item';
import { partHeading } from '../../../model/editor/part-heading';
import type { LineBlockLayout } from '../../../model/records/element-relation';
import { useLocale } from '../../../shell/language/locale';
import { IconButton } from '../../../ui/icons/icon';
import { ItemText } from '../../reader/item-text';
import { BlockMedia, isPdfItem } from './block-media';
import { WorkHeader } from './work-header';

interface LineBlockProps {
  item: ElementTreeItem;
  layout: LineBlockLayout | undefined;
  index: number;
  onOpen(item: ElementTreeItem): void;
  isSelected?: boolean;
  isPrinted?: boolean;
  /** Only while the work is edited. The same for all blocks. */
  editing?: BlockEditing;
}

export interface BlockEditing {
  onEdit(item: ElementTreeItem): void;
  /** Lets the block be dragged. */
  grip: Pick<
    ComponentProps<'button'>,
    'onPointerDown' | 'onPointerMove' | 'onPointerUp' | 'onPointerCancel' | 'onKeyDown'
  >;
}

/** One block of a work. */
export const LineBlock = memo(function LineBlock(props: LineBlockProps) {
  const { item, layout, index, onOpen, isSelected, isPrinted, editing } = props;
  const { p } = useLocale();
  const { background, height = 0, gap, free } = layout ?? {};
  const style: CSSProperties = {
    ...(gap !== undefined && { marginBlockEnd: gap }),
    ...(height > 0 && { minHeight: `${height}svh` }),
  };
  const tone = background && (isDarkPaper(background) ? 'dark' : 'light');
  return (
    <section
      className="block"
      data-editor-block={index}
      data-block-key={item.key}
      data-selected={isSelected || undefined}
      style={style}
    >
      {editing && <IconButton className="grip" name="grip" label={p(EDITOR_LABELS.move)} {...editing.grip} />}
      <div
        className="what"
        data-free={free}
        data-coloured={background && true}
        data-plane={background && 'elements'}
        data-tone={tone}
        style={background ? { background } : undefined}
      >
        {free ? (
          <FreeContent item={item} onOpen={onOpen} />
        ) : isPrinted && item.isCategory ? (
          <WorkHeader item={item} />
        ) : (
          <BlockContent item={item} onOpen={onOpen} />
        )}
      </div>
      {editing && <IconButton name="edit" label={p(EDITOR_LABELS.edit)} onClick={() => editing.onEdit(item)} />}
    </section>
  );
});

interface ContentProps {
  item: ElementTreeItem;
  onOpen(item: ElementTreeItem): void;
}

function BlockContent({ item, onOpen }: ContentProps) {
  const { locale } = useLocale();
  const heading = partHeading(item.title, itemText(item, locale));
  return (
    <>
      <BlockMedia item={item} onOpen={onOpen} />
      {!item.isCategory && !isPdfItem(item) && (
        <>
          {heading && <h2 dir="auto">{heading}</h2>}
          <ItemText item={item} />
        </>
      )}
    </>
  );
}

/** A block with a free layout, which shows its contents together. */
function FreeContent({ item, onOpen }: ContentProps) {
  const { locale } = useLocale();
  return (
    <>
      <h2 dir="auto">{item.title}</h2>
      {item.children.map((child) => (
        <div key={child.key} className="part">
          <BlockMedia item={child} onOpen={onOpen} />
          {!child.isCategory && !isPdfItem(child) && (
            <div>
              <p className="name" dir="auto">
                {partHeading(child.title, itemText(child, locale))}
              </p>
              <ItemText item={child} />
            </div>
          )}
        </div>
      ))}
    </>
  );
}
