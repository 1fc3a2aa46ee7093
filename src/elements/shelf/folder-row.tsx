import { type CSSProperties, useId, useLayoutEffect, useRef } from 'react';
import { readableTextColor } from '../../base/colours';
import { ICON_PICKER_IMAGES } from '../../content/looks/icon-picker-images';
import { SHELF_LABELS } from '../../content/texts/shelf-labels';
import { shownTitle, translatedTitle } from '../../model/board/shown-title';
import { packetShortLabel } from '../../model/catalogue/library';
import { elementMediaKind, itemCover, referenceLineKind, titleInitials } from '../../model/collection/element-art';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { folderColour } from '../../model/collection/folder-colour';
import { isFolderLike, rowPicture, type ShelfRow } from '../../model/collection/shelf-rows';
import { isHomepageItem } from '../../model/collection/top-level-elements';
import { useLocale } from '../../shell/language/locale';
import { elementMarks } from '../../ui/element-marks';
import { ElementNotes } from '../../ui/records/element-row';
import { TileArt } from '../../ui/tiles/tile-art';
import type { BindRemoval } from '../screen-props';
import { SortActions, type SortControl } from './sort-actions';
import { measureFlight, useFold } from './use-fold';

export interface FolderRowProps {
  row: ShelfRow;
  bindings: BindRemoval;
  onChoose(item: ElementTreeItem): void;
  onOpen(item: ElementTreeItem, peers: readonly ElementTreeItem[]): void;
  disabled: boolean;
  /** Only while the shelf is sorted. */
  sort?: SortControl;
}

/** How many of the contents a row shows. */
const SHOWN = 4;

const labelOf = ({ sourceId = '', title }: ElementTreeItem) => packetShortLabel(sourceId, title);

/** An element of the top level: a folder with some of its contents, or a single element. */
export function FolderRow({ row, bindings, onChoose, onOpen, disabled, sort }: FolderRowProps) {
  const { locale, p } = useLocale();
  const { item, members } = row;
  const id = useId();
  const place = useRef<HTMLLIElement>(null);
  const fold = useFold(item.key, !disabled && members.length > 0);
  const label = labelOf(item);
  const more = members.length - SHOWN;

  useLayoutEffect(() => {
    if (fold.isFolded && place.current) measureFlight(place.current);
  }, [fold.isFolded]);

  return (
    <li
      ref={place}
      className="folder-row k-sideways"
      data-single={members.length === 0 || undefined}
      data-collection-folder={isFolderLike(row) || undefined}
      data-collection-filled={fold.isFolded || undefined}
      data-personal-sort-row={sort && item.key}
      data-kfw-no-gesture
      style={{ '--folder-progress': fold.isFolded ? 1 : 0 } as CSSProperties}
      {...fold.handlers}
    >
      <button
        type="button"
        className="id"
        title={shownTitle(item.title, locale)}
        aria-keyshortcuts={members.length > 0 ? 'ArrowLeft ArrowRight' : undefined}
        disabled={disabled}
        data-personal-overview-item
        data-personal-tile={item.key}
        aria-labelledby={`${id}name`}
        aria-describedby={members.length === 0 ? `${id}notes` : undefined}
        {...elementMarks(item.ref)}
        {...bindings(item)}
        onClick={() => onChoose(item)}
      >
        <RowFace row={row} />
        <b id={`${id}name`} dir="auto">
          {shownTitle(label, locale)}
        </b>
        {members.length === 0 && (
          <small id={`${id}notes`} className="k-small">
            <ElementNotes item={item} />
          </small>
        )}
      </button>
      {members.length > 0 && (
        <div className="peek" inert={fold.isFolded}>
          {members.slice(0, SHOWN).map((member, index) => {
            const kind = elementMediaKind(member);
            return (
              <button
                key={member.key}
                type="button"
                aria-label={shownTitle(member.title, locale)}
                title={shownTitle(member.title, locale)}
                disabled={disabled}
                data-collection-preview-slot
                data-collection-member={member.key}
                data-personal-child={member.key}
                {...elementMarks(member.ref)}
                style={{ '--flight-delay': index * 0.1 } as CSSProperties}
                onClick={() => onOpen(member, members)}
              >
                <TileArt
                  plane="elements"
                  name={kind === 'pdf' ? 'book' : kind}
                  source={itemCover(member)}
                  data-document={kind === 'pdf' || undefined}
                  lazy
                />
              </button>
            );
          })}
          {more > 0 && (
            <button
              type="button"
              className="more"
              aria-label={`${p(SHELF_LABELS.more)} · ${shownTitle(item.title, locale)}`}
              title={p(SHELF_LABELS.more)}
              disabled={disabled}
              onClick={() => onChoose(item)}
            >
              <bdi dir="ltr">+{more}</bdi>
            </button>
          )}
        </div>
      )}
      {sort && <SortActions title={shownTitle(item.title, locale)} {...sort} />}
    </li>
  );
}

/** A folder in its own colour with a picture in it, or the picture of a single thing. */
function RowFace({ row }: { row: ShelfRow }) {
  const { locale } = useLocale();
  const { item } = row;
  const picture = rowPicture(row, ICON_PICKER_IMAGES);
  const line = item.sourceId ? referenceLineKind(item.sourceId) : undefined;
  const art = (
    <TileArt
      plane="elements"
      className="pes-art"
      name={item.isCategory ? 'folder' : item.kind}
      source={picture}
      data-reference-face={line}
      data-elements-entry-target={isHomepageItem(item) ? 'homepage' : undefined}
      lazy
    />
  );
  if (!isFolderLike(row)) return <span className="face">{art}</span>;
  const color = folderColour(item);
  return (
    <span className="face k-folder" style={{ '--folder': color } as CSSProperties}>
      {picture ? (
        art
      ) : (
        <span
          className="initials pes-art"
          style={{ color: readableTextColor(color, '#203f35') }}
          dir="auto"
          aria-hidden="true"
        >
          {titleInitials(translatedTitle(item.title, locale), locale)}
        </span>
      )}
    </span>
  );
}
