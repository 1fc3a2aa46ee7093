import { useRef, useState } from 'react';
import type { LocalizedText } from '../../base/languages';
import { STANDARD_ORDER_LABELS, type StandardOrderLabel } from '../../content/texts/standard-order-labels';
import type { BoardDocument } from '../../model/board/types';
import type { DatedEntry } from '../../model/element/due';
import { isArchived, isPutAway, isStarred, setArchived, setFavorite } from '../../model/element/marks';
import { keepTilesInPlace } from '../../model/order-table/keep-tiles';
import { useLocale } from '../../shell/language/locale';
import { Icon, IconButton } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { Menu, MenuItem } from '../../ui/overlay/menu';
import type { RecordWay } from '../../ui/records/record-ways';
import type { EntryActions } from './entry-card';
import { WayIcon, WayLink } from './way-button';

interface EntryMenuProps extends Pick<EntryActions, 'onEdit'> {
  onChange: (operation: (root: BoardDocument) => BoardDocument, done?: LocalizedText) => void;
  entry: DatedEntry;
  title: string;
  /** The row has a button for the first one. */
  ways: readonly RecordWay[];
}

/** What one can do with an element besides opening it. */
export function EntryMenu({ entry, title, ways, onChange, onEdit }: EntryMenuProps) {
  const { t, p } = useLocale();
  const label = (name: StandardOrderLabel) => p(STANDARD_ORDER_LABELS[name]);
  const trigger = useRef<HTMLButtonElement>(null);
  const [isOpen, setOpen] = useState(false);
  const favorite = isStarred(entry);
  const archive = (archived: boolean) => (newest: BoardDocument) =>
    keepTilesInPlace(newest, setArchived(newest, entry.ref, archived));
  const name = `${t('more')} · ${title}`;
  return (
    <>
      <IconButton
        ref={trigger}
        name="more"
        label={name}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        onClick={() => setOpen(true)}
      />
      <Menu open={isOpen} onClose={() => setOpen(false)} anchor={() => trigger.current} label={name}>
        {ways.slice(1).map(({ name, text, href }) => (
          <WayLink key={name} role="menuitem" {...{ name, href }} onClick={() => setOpen(false)}>
            <WayIcon name={name} />
            {/* A place may be known by its coordinates only. */}
            <bdi dir={name === 'map' ? undefined : 'ltr'}>{text || label(name)}</bdi>
          </WayLink>
        ))}
        <MenuItem icon={<MotifIcon name="design" />} onSelect={() => onEdit(entry)}>
          {label('edit')}
        </MenuItem>
        <MenuItem
          icon={<MotifIcon name="priority" />}
          onSelect={() => onChange((newest) => setFavorite(newest, entry.ref, !favorite))}
        >
          {label(favorite ? 'favoriteRemove' : 'favoriteAdd')}
        </MenuItem>
        {!isArchived(entry) && (
          <MenuItem
            icon={<MotifIcon name="folder" />}
            onSelect={() =>
              onChange(archive(true), STANDARD_ORDER_LABELS[entry.node.submapId ? 'orderPutAway' : 'putAway'])
            }
          >
            {label('archive')}
          </MenuItem>
        )}
        {isPutAway(entry) && (
          <MenuItem
            icon={<Icon name="undo" />}
            onSelect={() => onChange(archive(false), STANDARD_ORDER_LABELS.restored)}
          >
            {label('restore')}
          </MenuItem>
        )}
      </Menu>
    </>
  );
}
