import { shownTitle } from '../../../model/board/shown-title';
import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import { useLocale } from '../../../shell/language/locale';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { Menu, MenuItem } from '../../../ui/overlay/menu';
import { FOLDER_UNFOLD_LABELS as LABELS } from './unfold-texts';

interface MemberMenuProps {
  /** The member with the open menu. */
  item: ElementTreeItem | undefined;
  /** Returns its tile. */
  anchor(): Element | null;
  onClose(): void;
  onTakeOut(mode: 'detach' | 'delete'): void;
}

/** The menu of a member in an open folder. */
export function MemberMenu({ item, anchor, onClose, onTakeOut }: MemberMenuProps) {
  const { p, locale } = useLocale();
  return (
    <Menu
      open={item !== undefined}
      onClose={onClose}
      history={false}
      anchor={anchor}
      label={item ? shownTitle(item.title, locale) : ''}
      heading
    >
      <MenuItem icon={<MotifIcon name="split" />} onSelect={() => onTakeOut('detach')}>
        {p(LABELS.detach)}
      </MenuItem>
      <MenuItem icon={<MotifIcon name="return" />} onSelect={() => {}}>
        {p(LABELS.back)}
      </MenuItem>
      <hr />
      <MenuItem danger icon={<MotifIcon name="remove" />} onSelect={() => onTakeOut('delete')}>
        {p(LABELS.remove)}
      </MenuItem>
    </Menu>
  );
}
