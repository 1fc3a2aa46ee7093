import { EDITOR_LABELS } from '../../../content/texts/editor-labels';
import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import { findElement } from '../../../model/edit/element-index';
import { ElementContents } from '../../../opened';
import { useLocale } from '../../../shell/language/locale';
import { IconButton } from '../../../ui/icons/icon';
import { useEditor } from '../editor-context';
import { openPart } from '../editor-state';
import { isPdfItem } from '../work/block-media';
import { itemAt } from '../work/blocks-of-work';
import { WholePdf } from '../work/pdf';

/** Shows one part of a work by itself, with all that it holds. */
export function InlineReader({ item }: { item: ElementTreeItem }) {
  const { root, items, project, send } = useEditor();
  const { p } = useLocale();
  const isPdf = isPdfItem(item);
  const entry = findElement(root, item.ref);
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
          <WholePdf item={item} />
        ) : (
          <div className="k-opened">
            <h2 className="k-h" dir="auto">
              {item.title}
            </h2>
            {entry && (
              <ElementContents
                {...{ root, project }}
                item={entry}
                onOpen={(ref) => {
                  const part = itemAt(root, items, ref);
                  if (part) send(openPart(part));
                }}
              />
            )}
          </div>
        )}
      </div>
    </section>
  );
}
