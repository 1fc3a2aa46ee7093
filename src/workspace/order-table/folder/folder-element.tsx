import { type ElementTreeItem, itemText } from '../../../model/collection/element-tree-item';
import { useLocale } from '../../../shell/language/locale';
import { Row } from '../../../ui/pieces/row';
import { FOLDER_ELEMENT_LABEL } from './unfold-texts';

interface FolderElementProps {
  item: ElementTreeItem;
  /** A folder that was made on the table is nothing more, unless somebody has written something into it. */
  isOnlyFolder: boolean;
  onOpen(): void;
}

/** Leads from an open folder to the element that it is, with what is written there. */
export function FolderElement({ item, isOnlyFolder, onOpen }: FolderElementProps) {
  const { p, locale } = useLocale();
  const text = itemText(item, locale).trim();
  if (isOnlyFolder && !text) return null;
  return (
    <ul className="k-list element">
      <Row title={p(FOLDER_ELEMENT_LABEL)} note={text && <span dir="auto">{text}</span>} leadsOn onClick={onOpen} />
    </ul>
  );
}
