import { type CSSProperties, memo } from 'react';
import { readableTextColor } from '../../../base/colours';
import { useLocale } from '../../../shell/language/locale';
import { WhenNear } from '../../../ui/files/when-near';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import type { MapLevel } from '../../state/map-state';
import { ARRANGE_TEXTS } from './arrange-texts';
import { type ArrangedCategory, itemsOn } from './arranged-categories';
import { ItemArt } from './item-art';

const SHOWN_TILES = 9;
const INK = '#2d543e';

export const planeName = (level: MapLevel) => (level === 0 ? ARRANGE_TEXTS.organise : ARRANGE_TEXTS.collect);

interface PlanePreviewProps {
  category: ArrangedCategory;
  level: MapLevel;
  isCurrent: boolean;
  onOpen: (category: ArrangedCategory, level: MapLevel) => void;
}

/** One page of a category with its first tiles. */
export const PlanePreview = memo(function PlanePreview({ category, level, isCurrent, onOpen }: PlanePreviewProps) {
  const { p } = useLocale();
  const { title, color, motif } = category;
  const items = itemsOn(category, level);
  const plane = p(planeName(level));
  return (
    <button
      type="button"
      className="vx-plane-preview"
      style={{ '--page': color, color: readableTextColor(color, INK) } as CSSProperties}
      aria-label={`${title} · ${plane}`}
      data-plane={level === 0 ? 'order' : 'elements'}
      data-current={isCurrent || undefined}
      onClick={() => onOpen(category, level)}
    >
      <small>
        {level === 0 ? 'Order' : 'Elements'} · {plane}
      </small>
      <WhenNear className="tiles">
        {items.slice(0, SHOWN_TILES).map((item) => (
          <span key={item.id}>
            <ItemArt item={item} />
          </span>
        ))}
        {items.length === 0 && (
          <span>
            <MotifIcon name={motif} />
          </span>
        )}
      </WhenNear>
      <span className="foot">
        <b>
          <bdi>{title}</bdi>
        </b>
        <span className="k-num">{items.length}</span>
      </span>
    </button>
  );
});
