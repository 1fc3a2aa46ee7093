import { groupBy } from '../../base/group-by';
import { MEDIA_KIND_LABELS } from '../../content/texts/kinds/media-kind-labels';
import { elementMediaKind } from '../../model/collection/element-art';
import { useLocale } from '../../shell/language/locale';
import type { ChildGroupsProps } from '../screen-props';
import { ItemTile } from './item-tile';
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
              <ItemTile
                key={item.key}
                item={item}
                art={item.isCategory ? undefined : { name: kind }}
                onClick={() => onOpen(item, group)}
              />
            ))}
          </div>
        </section>
      ))}
    </div>
  );
}
