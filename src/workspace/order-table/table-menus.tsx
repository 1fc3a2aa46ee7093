import type { ReactNode } from 'react';
import { LIBRARY_MATERIALS, type LibraryMaterial } from '../../content/vocabulary/element-vocabulary';
import { shownTitle } from '../../model/board/shown-title';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { SymbolIcon } from '../../ui/icons/system-icon';
import { keepClearOfNotices } from '../../ui/notices/notice-place';
import { Menu, MenuItem } from '../../ui/overlay/menu';
import { Empty } from '../../ui/pieces/empty';
import { MATERIAL_ICONS, MATERIAL_LABELS } from './shared/library-texts';
import { EMPTY_TABLE_TEXT, ORDER_TABLE_LABELS as LABELS } from './shared/table-texts';

interface MenuProps {
  open: boolean;
  onClose(): void;
  /** The element beside which the menu opens. */
  anchor(): Element | null;
}

interface OptionsMenuProps extends MenuProps {
  onInlet(material: LibraryMaterial): void;
  onFolder(): void;
  onConnect(): void;
}

/** The menu of the table. */
export function OptionsMenu({ open, onClose, anchor, onInlet, onFolder, onConnect }: OptionsMenuProps) {
  const { p } = useLocale();
  return (
    <Menu open={open} onClose={onClose} history={false} anchor={anchor} label={p(LABELS.options)}>
      {LIBRARY_MATERIALS.map((material) => (
        <MenuItem
          key={material}
          keepOpen
          icon={<SymbolIcon name={MATERIAL_ICONS[material]} />}
          onSelect={() => onInlet(material)}
        >
          {p(MATERIAL_LABELS[material])}
        </MenuItem>
      ))}
      <hr />
      <MenuItem keepOpen icon={<MotifIcon name="folder" />} onSelect={onFolder}>
        {p(LABELS.folder)}
      </MenuItem>
      <MenuItem keepOpen icon={<MotifIcon name="relation" />} onSelect={onConnect}>
        {p(LABELS.connect)}
      </MenuItem>
    </Menu>
  );
}

interface TilePickerProps extends MenuProps {
  label: string;
  icon: 'folder' | 'relation';
  items: readonly ElementTreeItem[];
  onPick(item: ElementTreeItem): void;
}

/** Selects one of several tiles. */
export function TilePicker({ items, icon, onPick, ...menu }: TilePickerProps) {
  const { locale } = useLocale();
  return (
    <Menu {...menu} history={false} heading>
      {items.map((item) => (
        <MenuItem key={item.key} keepOpen icon={<MotifIcon name={icon} />} onSelect={() => onPick(item)}>
          <bdi>{shownTitle(item.title, locale)}</bdi>
        </MenuItem>
      ))}
    </Menu>
  );
}

/** A bar with an instruction while the table waits for a choice. */
export function TableFoot({ onBack, children }: { onBack(): void; children: ReactNode }) {
  const { p } = useLocale();
  return (
    <footer ref={keepClearOfNotices} className="k-bars">
      <div className="k-title">
        <IconButton name="return" label={p(LABELS.back)} onClick={onBack} />
        {children}
      </div>
    </footer>
  );
}

/** Shown on an empty table, with buttons for adding elements. */
export function EmptyTable({ onInlet }: { onInlet(material: LibraryMaterial): void }) {
  const { p } = useLocale();
  return (
    <div className="empty">
      <Empty motif="order">{p(EMPTY_TABLE_TEXT)}</Empty>
      <div className="ways">
        {LIBRARY_MATERIALS.map((material) => (
          <button key={material} type="button" onClick={() => onInlet(material)}>
            <span className="k-tool">
              <SymbolIcon name={MATERIAL_ICONS[material]} />
            </span>
            {p(MATERIAL_LABELS[material])}
          </button>
        ))}
      </div>
    </div>
  );
}
