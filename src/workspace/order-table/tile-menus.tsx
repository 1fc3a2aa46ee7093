import { OPEN_AS_MAP } from '../../content/texts/open-map-labels';
import { shownTitle } from '../../model/board/shown-title';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { findElement } from '../../model/edit/element-index';
import { boardBehind } from '../../model/edit/naming';
import { connectedTiles } from '../../model/order-table/connections';
import { type ElementKey, elementKey } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { Menu, MenuItem } from '../../ui/overlay/menu';
import type { OnTableProps } from './shared/table-props';
import { DISCONNECT_TEXT, ORDER_TABLE_LABELS as LABELS } from './shared/table-texts';
import { TilePicker } from './table-menus';
import type { TableOverlay } from './table-overlay';
import type { TableView } from './table-view';
import type { TableChanges } from './use-table-changes';

interface TileMenusProps extends Pick<OnTableProps, 'root' | 'work' | 'onOpenMap'> {
  active: TableOverlay | undefined;
  view: TableView;
  changes: TableChanges;
  /** The tile on the screen. */
  tileOf(key: ElementKey): Element | undefined;
  open(next: TableOverlay, replace: boolean): void;
  onClose(): void;
  onFiled(folder: ElementKey): void;
  onTakeOff(item: ElementTreeItem): void;
}

/** The menu of a tile, and the lists that open from it: folders for the tile, and tiles that are connected with it. */
export function TileMenus(props: TileMenusProps) {
  const { active, view, root, work, changes, tileOf, open, onClose, onOpenMap, onFiled, onTakeOff } = props;
  const { p, locale } = useLocale();
  const { board } = view;
  const ref = active && 'ref' in active ? active.ref : undefined;
  const item = ref && board.nodes.get(elementKey(ref))?.item;
  const folders = item ? view.folderItems().filter(({ key }) => key !== item.key) : [];
  const connected = item ? connectedTiles(board, item.key, work).map((key) => board.nodes.get(key)!.item) : [];
  const element = item && findElement(root, item.ref);
  const map = element && boardBehind(element);
  const menu = { onClose, anchor: () => tileOf(item!.key) ?? null };
  const openList = (kind: 'folder-picker' | 'connections') => open({ kind, ref: ref! }, true);
  return (
    <>
      <Menu
        {...menu}
        open={active?.kind === 'placement'}
        history={false}
        label={item ? shownTitle(item.title, locale) : ''}
        heading
      >
        <MenuItem icon={<MotifIcon name="return" />} onSelect={() => {}}>
          {p(LABELS.back)}
        </MenuItem>
        {map !== undefined && (
          <MenuItem icon={<MotifIcon name="order" />} onSelect={() => onOpenMap(map)}>
            {p(OPEN_AS_MAP)}
          </MenuItem>
        )}
        {folders.length > 0 && (
          <MenuItem keepOpen icon={<MotifIcon name="folder" />} onSelect={() => openList('folder-picker')}>
            {p(LABELS.file)}
          </MenuItem>
        )}
        {connected.length > 0 && (
          <MenuItem keepOpen icon={<MotifIcon name="relation" />} onSelect={() => openList('connections')}>
            {p(DISCONNECT_TEXT)}
          </MenuItem>
        )}
        <hr />
        <MenuItem danger isFirst icon={<MotifIcon name="remove" />} onSelect={() => onTakeOff(item!)}>
          {p(LABELS.deletePlacement)}
        </MenuItem>
      </Menu>
      <TilePicker
        {...menu}
        open={active?.kind === 'folder-picker'}
        label={p(LABELS.file)}
        icon="folder"
        items={folders}
        onPick={(folder) => {
          onClose();
          if (changes.file(ref!, folder.ref)) onFiled(folder.key);
        }}
      />
      <TilePicker
        {...menu}
        open={active?.kind === 'connections'}
        label={p(DISCONNECT_TEXT)}
        icon="relation"
        items={connected}
        onPick={(other) => {
          onClose();
          changes.disconnect(ref!, other.ref);
        }}
      />
    </>
  );
}
