import { EDITOR_LABELS } from '../../../content/texts/editor-labels';
import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import { useLocale } from '../../../shell/language/locale';
import { IconButton } from '../../../ui/icons/icon';
import { ItemText } from '../../reader/item-text';
import { useEditor } from '../editor-context';
import { BlockMedia, isPdfItem } from '../work/block-media';
import { PdfPages } from '../work/pdf';

/** Shows one part of a work by itself. */
export function InlineReader({ item }: { item: ElementTreeItem }) {
  const { send } = useEditor();
  const { p } = useLocale();
  const isPdf = isPdfItem(item);
  return (
    <section className="ked-over" data-kind={isPdf ? 'pdf' : undefined} aria-label={item.title}>
      <header className="k-beside-clock">
        <IconButton name="return" label={p(EDITOR_LABELS.back)} onClick={() => send({ type: 'back' })} />
        {isPdf && (
          <h2 className="k-h4">
            <bdi>{item.title}</bdi>
          </h2>
        )}
      </header>
      <div className="body">
        {isPdf ? (
          <PdfPages item={item} />
        ) : (
          <div className="alone">
            <BlockMedia item={item} onOpen={() => {}} />
            <h2 className="k-h" dir="auto">
              {item.title}
            </h2>
            <ItemText item={item} />
          </div>
        )}
      </div>
    </section>
  );
}
