import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import { Icon } from '../../../ui/icons/icon';
import { elementMarks } from '../../../ui/schedule-source';
import { folderStyle } from '../../../ui/tiles/folder-style';
import { ItemFace } from '../shared/item-tile';

interface FolderCentreProps {
  item: ElementTreeItem;
  members: readonly ElementTreeItem[];
  color: string | undefined;
  /** The name of the way back. */
  back: string;
  /** Without it, the folder itself stands in the middle. */
  onClose?(): void;
}

/** What the members of a folder stand around. It gets the focus when the folder opens. */
export function FolderCentre({ item, members, color, back, onClose }: FolderCentreProps) {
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
        {item.title}
      </span>
    </div>
  );
}
