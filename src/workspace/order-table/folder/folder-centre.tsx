import { shownTitle } from '../../../model/board/shown-title';
import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import { useLocale } from '../../../shell/language/locale';
import { elementMarks } from '../../../ui/element-marks';
import { Icon } from '../../../ui/icons/icon';
import { folderStyle } from '../../../ui/tiles/folder-style';
import { ItemFace } from '../shared/item-tile';

interface FolderCentreProps {
  item: ElementTreeItem;
  members: readonly ElementTreeItem[];
  color: string | undefined;
  /** The label of the back button. */
  back: string;
  /** Without it, the folder itself is shown in the centre. */
  onClose?(): void;
}

/** The centre of an open folder, surrounded by its members. Focused when the folder opens. */
export function FolderCentre({ item, members, color, back, onClose }: FolderCentreProps) {
  const { locale } = useLocale();
  if (onClose) {
    return (
      <button type="button" onClick={onClose} data-autofocus>
        <span className="k-stone">
          <Icon name="return" />
        </span>
        <bdi>{back}</bdi>
      </button>
    );
  }
  return (
    <div
      className="k-tile"
      style={folderStyle(color)}
      tabIndex={-1}
      data-autofocus
      data-folder
      {...elementMarks(item.ref)}
    >
      <span className="face">
        <ItemFace item={item} members={members} />
      </span>
      <span className="name" dir="auto">
        {shownTitle(item.title, locale)}
      </span>
    </div>
  );
}
