import { type ElementTreeItem, itemText } from '../../model/collection/element-tree-item';
import { useLocale } from '../../shell/language/locale';
import { ReadableText } from '../../ui/pieces/readable-text';

/** What an element says, if anything. */
export function ItemText({ item }: { item: ElementTreeItem }) {
  const { locale } = useLocale();
  const text = itemText(item, locale);
  return text.trim() && <ReadableText text={text} />;
}
