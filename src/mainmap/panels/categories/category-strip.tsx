import type { CSSProperties } from 'react';
import { useLocale } from '../../../shell/language/locale';
import { IconButton } from '../../../ui/icons/icon';
import { CheckButton } from '../../../ui/pieces/check-button';
import type { MapLevel } from '../../state/map-state';
import { ARRANGE_TEXTS } from './arrange-texts';
import { type ArrangedCategory, neighbourId } from './arranged-categories';
import { PlanePreview } from './plane-preview';
import { useCategoryDrag } from './use-category-drag';

export interface CurrentPage {
  categoryId: string;
  level: MapLevel;
}

interface CategoryStripProps {
  categories: readonly ArrangedCategory[];
  selectedId: string;
  current: CurrentPage;
  onSelect: (id: string) => void;
  onOpen: (category: ArrangedCategory, level: MapLevel) => void;
  onMove: (id: string, targetId: string) => void;
  onHide: (category: ArrangedCategory) => void;
}

/** Brings the selected category into view, after the one before it. No column is cut at the start. */
export function showSelected(panel: HTMLElement): void {
  const strip = panel.querySelector<HTMLElement>('.vx-category-strip')!;
  const columns = [...strip.children] as HTMLElement[];
  const at = columns.findIndex(({ dataset }) => dataset.selected === 'true');
  const column = columns[at];
  if (!column || column.offsetLeft + column.offsetWidth <= strip.clientWidth) return;
  strip.scrollLeft = columns[Math.max(0, at - 1)]!.offsetLeft - columns[0]!.offsetLeft;
}

/** The visible categories as columns that join their two pages: from left to right in every language, as on the map. */
export function CategoryStrip({
  categories,
  selectedId,
  current,
  onSelect,
  onOpen,
  onMove,
  onHide,
}: CategoryStripProps) {
  const { p } = useLocale();
  const ids = categories.map(({ id }) => id);
  const { strip, draggedId, targetId, gripHandlers, columnHandlers } = useCategoryDrag({ ids, onMove });
  const isOnly = categories.length < 2;
  return (
    <ol ref={strip} className="vx-category-strip" aria-label={p(ARRANGE_TEXTS.strip)}>
      {categories.map((category, index) => {
        const { id, kind, title, fixed } = category;
        const isHome = kind === 'home';
        const isCurrent = (level: MapLevel) => current.categoryId === id && current.level === level;
        return (
          <li
            key={id}
            style={{ '--page': category.color } as CSSProperties}
            data-paired-category-id={id}
            data-system-category={fixed}
            data-hidden={false}
            data-selected={id === selectedId}
            data-dragging={id === draggedId}
            data-drop-target={id === targetId}
            {...columnHandlers(id)}
          >
            <button type="button" className="name" aria-pressed={id === selectedId} onClick={() => onSelect(id)}>
              <span className="k-num">{String(index + 1).padStart(2, '0')}</span>
              <b>
                <bdi>{title}</bdi>
              </b>
            </button>
            <PlanePreview category={category} level={2} isCurrent={isCurrent(2)} onOpen={onOpen} />
            <i className="joint" />
            <PlanePreview category={category} level={0} isCurrent={isCurrent(0)} onOpen={onOpen} />
            <div className="ends">
              <CheckButton
                label={`${p(ARRANGE_TEXTS.show)} · ${title}`}
                checked
                disabled={isHome || isOnly}
                onChange={() => onHide(category)}
              />
              <span aria-hidden="true">{p(isHome ? ARRANGE_TEXTS.homeStays : ARRANGE_TEXTS.visible)}</span>
              <IconButton
                name="grip"
                label={`${p(ARRANGE_TEXTS.move)} · ${title}`}
                disabled={isOnly}
                {...gripHandlers(id)}
                onKeyDown={(event) => {
                  if (event.key !== 'ArrowLeft' && event.key !== 'ArrowRight') return;
                  event.preventDefault();
                  event.stopPropagation();
                  const next = neighbourId(ids, id, event.key === 'ArrowRight' ? 1 : -1);
                  if (next !== undefined) onMove(id, next);
                }}
              />
            </div>
          </li>
        );
      })}
    </ol>
  );
}
