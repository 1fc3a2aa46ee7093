import { type CSSProperties, useLayoutEffect, useRef } from 'react';
import { ownValue } from '../../base/lookup';
import { EMPTY_ORDER_TEXTS } from '../../content/texts/empty-list-texts';
import { SHELF_LABELS } from '../../content/texts/shelf-labels';
import { SUBFOLDERS_LABEL } from '../../content/texts/work-shelf-labels';
import { elementMediaKind } from '../../model/collection/element-art';
import { folderColour } from '../../model/collection/folder-colour';
import { groupWorkItems, type ShelfGroup } from '../../model/collection/work-groups';
import { useLocale } from '../../shell/language/locale';
import { Empty } from '../../ui/pieces/empty';
import { FolderFace } from '../../ui/tiles/folder-face';
import type { WorkShelfProps } from '../screen-props';
import { ItemTile } from './item-tile';
import './reader.css';
import { useShelfPosition } from './shelf-position';

/** The materials of a work: its folders as a strip, or what lies in them as rows of pictures. */
export const WorkShelf = (props: WorkShelfProps) =>
  props.variant === 'order' ? (
    <MaterialRows key={props.work.key} {...props} />
  ) : (
    <FolderStrip key={props.work.key} {...props} />
  );

function FolderStrip({ root, work, items, onOpenGroup, preview = false }: WorkShelfProps) {
  const { locale, p } = useLocale();
  const strip = useRef<HTMLElement>(null);
  const { position, choose } = useShelfPosition(root, work.ref, preview);
  const groups = groupWorkItems(work, items, locale).filter(({ title }) => title !== '');

  // biome-ignore lint/correctness/useExhaustiveDependencies: another folder has become the current one
  useLayoutEffect(() => {
    const current = strip.current?.querySelector<HTMLElement>('[aria-current]');
    if (!preview) current?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  }, [position.group, preview]);

  if (groups.length === 0) return null;
  const open = (group: ShelfGroup) => {
    choose(group.key);
    onOpenGroup?.(group);
  };
  return (
    <nav
      ref={strip}
      className="pws-strip"
      aria-label={p(SUBFOLDERS_LABEL)}
      data-personal-work-shelf="map"
      data-folder-links
      data-kfw-no-gesture
    >
      {groups.map((group) => (
        <button
          key={group.key}
          type="button"
          className="k-tile"
          data-folder
          data-work-category={group.key}
          aria-current={group.key === position.group || undefined}
          disabled={preview}
          onClick={() => open(group)}
        >
          <span className="face" style={{ '--folder': folderColour(group.folder ?? work) } as CSSProperties}>
            <FolderFace
              folderKey={group.key}
              members={group.items}
              color={folderColour(group.folder ?? work)}
              plane="elements"
              label={group.title}
            />
          </span>
          <bdi className="name">{group.title}</bdi>
        </button>
      ))}
    </nav>
  );
}

function MaterialRows({ root, work, items, onOpen, groupKey, preview = false }: WorkShelfProps) {
  const { locale, p } = useLocale();
  const { position, choose } = useShelfPosition(root, work.ref, preview);
  const groups = groupWorkItems(work, items, locale).filter(({ key, folder }) =>
    groupKey === undefined ? !folder : key === groupKey,
  );
  if (groups.length === 0) return null;
  return (
    <div className="pes-groups rows" data-personal-work-shelf="order">
      {groups.map((group) => {
        const chosen = ownValue(position.materials, group.key) ?? group.items[0]?.key;
        return (
          <section key={group.key} aria-label={group.title || work.title}>
            {group.title && <h3 dir="auto">{group.title}</h3>}
            {group.items.length === 0 && (
              <Empty motif="folder" title={p(SHELF_LABELS.empty)}>
                {p(EMPTY_ORDER_TEXTS.folder)}
              </Empty>
            )}
            <div className="pes-children">
              {group.items.map((item) => {
                const kind = elementMediaKind(item);
                return (
                  <ItemTile
                    key={item.key}
                    item={item}
                    art={{
                      name: kind === 'pdf' ? 'book' : kind,
                      'data-reading-tile': kind === 'pdf' || undefined,
                    }}
                    data-personal-material
                    aria-current={item.key === chosen || undefined}
                    disabled={preview}
                    onClick={() => {
                      choose(group.key, item.key);
                      onOpen(item, group.items);
                    }}
                  />
                );
              })}
            </div>
          </section>
        );
      })}
    </div>
  );
}
