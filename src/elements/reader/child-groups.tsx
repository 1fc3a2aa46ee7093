import { groupBy } from '../../base/group-by';
import { MEDIA_KIND_LABELS } from '../../content/texts/media-kind-labels';
import { elementMediaKind, itemImage } from '../../model/collection/element-art';
import { useLocale } from '../../shell/locale';
import { TileArt } from '../../ui/tiles/tile-art';
import type { ChildGroupsProps } from '../screen-props';
import './reader.css';

/** What lies in an element, below the names of their kinds. */
export function ChildGroups({ items, onOpen }: ChildGroupsProps) {
  const { p } = useLocale();
  if (items.length === 0) return null;
  return (
    <div className="pes-groups">
      {[...groupBy(items, elementMediaKind)].map(([kind, group]) => (
        <section key={kind} aria-label={p(MEDIA_KIND_LABELS[kind])} data-child-kind={kind}>
          <h3>{p(MEDIA_KIND_LABELS[kind])}</h3>
          <div className="pes-children" data-kfw-no-gesture>
            {group.map((item) => (
              <button
                key={item.key}
                type="button"
                className="k-tile"
                data-personal-child={item.key}
                data-board-id={item.ref.boardId}
                data-node-id={item.ref.nodeId}
                onClick={() => onOpen(item, group)}
              >
                <span className="face">
                  <TileArt
                    plane="elements"
                    name={item.isCategory ? 'folder' : kind}
                    source={itemImage(item)}
                    folder={item.isCategory}
                    lazy
                  />
                </span>
                <bdi className="name">{item.title}</bdi>
              </button>
            ))}
          </div>
        </section>
      ))}
    </div>
  );
}
