/*
 * Shows the settings of one category and the items on its two planes. It keeps no state: name,
 * colour and visibility go to the parent as a change with a single field, and the new values come
 * back through the category. Which controls appear depends on the category: the home can't be
 * hidden, a fixed one can't be renamed, and a hidden one shows previews of its planes here.
 */
import type { CSSProperties, Ref } from 'react';
import { isHexColor } from '../../../base/checks';
import { COLOUR_NAMES } from '../../../content/looks/colour-names';
import { PAGE_COLOR_PALETTE } from '../../../content/looks/page-designs';
import { useLocale } from '../../../shell/language/locale';
import { ColourInput } from '../../../ui/fields/colour-input';
import { PanelField } from '../../../ui/fields/panel-field';
import { NameInput } from '../../../ui/fields/text-input';
import { Icon } from '../../../ui/icons/icon';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { Fold } from '../../../ui/pieces/fold';
import { LongList } from '../../../ui/pieces/long-list';
import { Palette } from '../../../ui/pieces/palette';
import type { MapItem } from '../../items/map-item';
import type { MapLevel } from '../../state/map-state';
import { ARRANGE_TEXTS } from './arrange-texts';
import { type ArrangedCategory, itemsOn, neighbourId } from './arranged-categories';
import type { CurrentPage } from './category-strip';
import { ItemArt } from './item-art';
import { PlanePreview, planeName } from './plane-preview';

/**
 * The fields to change. One that is left out keeps its value, so hidden: false shows a category,
 * while a missing "hidden" doesn't touch it.
 */
export interface CategoryChange {
  title?: string;
  color?: string;
  hidden?: boolean;
}

interface CategorySelectionProps {
  /**
   * Lets the parent focus the section and scroll to it.
   */
  ref: Ref<HTMLElement>;
  category: ArrangedCategory;
  /** The visible categories in their order. */
  visibleIds: readonly string[];
  /**
   * The page that is open on the map, used to mark the matching preview. It needn't belong to the
   * chosen category.
   */
  current: CurrentPage;
  /**
   * The first category takes the place of the second.
   */
  onMove: (id: string, targetId: string) => void;
  onChange: (category: ArrangedCategory, change: CategoryChange) => void;
  onOpen: (category: ArrangedCategory, level: MapLevel) => void;
  onOpenItem: (category: ArrangedCategory, level: MapLevel, item: MapItem) => void;
}

/**
 * The order in which the planes appear in the previews, in the title of the fold and in the lists.
 * Level 2 gives the collected elements, level 0 the ordered ones.
 */
const LEVELS: readonly MapLevel[] = [2, 0];

/** Whether long lists lie beside the pages. Below them they begin closed. */
export const hasRoomBeside = (): boolean => matchMedia('(min-width: 900px)').matches;

/** Everything about the chosen category: its place, its looks and what lies in it. */
export function CategorySelection({
  ref,
  category,
  visibleIds,
  current,
  onMove,
  onChange,
  onOpen,
  onOpenItem,
}: CategorySelectionProps) {
  const { p } = useLocale();
  // "fixed" takes away only the name field and adds a note. Colour, order and, except for the
  // home, visibility can still be changed.
  const { id, kind, title, description, motif, color, fixed, hidden } = category;
  // The home gets no button to hide it. The panel relies on this, as it needs at least one visible
  // category to fall back on.
  const isHome = kind === 'home';
  // Builds the button for one step towards the start (-1) or the end (1). With "a", "b", "c"
  // visible and "b" chosen, -1 aims at "a" and 1 at "c". For "a" a step of -1 leads to index -1,
  // where there is nothing, so the button is disabled.
  const moveButton = (step: 1 | -1) => {
    // A hidden category has no place among the visible ones, so neither button has a target.
    const target = hidden ? undefined : neighbourId(visibleIds, id, step);
    return (
      <button
        type="button"
        className="k-tool"
        aria-label={`${p(step < 0 ? ARRANGE_TEXTS.left : ARRANGE_TEXTS.right)} · ${title}`}
        disabled={target === undefined}
        onClick={() => target !== undefined && onMove(id, target)}
      >
        <Icon name={step < 0 ? 'return' : 'forward'} />
      </button>
    );
  };
  // The tabIndex lets the parent move the focus here by script. The name field has the id as its
  // key, so that choosing another category mounts a fresh field instead of carrying over what was
  // typed for the last one. Names are trimmed before they are passed on.
  return (
    <section
      ref={ref}
      className="vx-category-selection"
      aria-label={title}
      tabIndex={-1}
      data-system-selection={fixed}
      data-selected-category={id}
    >
      <header>
        <span className="k-art" data-tile-art="system" style={{ '--ground': color } as CSSProperties}>
          <MotifIcon name={motif} />
        </span>
        <div>
          <p className="k-small">{p(fixed ? ARRANGE_TEXTS.standardOrder : ARRANGE_TEXTS.ownOrder)}</p>
          <h3 className="k-h" dir="auto">
            {title}
          </h3>
        </div>
      </header>
      {description && <p>{description}</p>}

      <div className="acts">
        <span>{p(ARRANGE_TEXTS.order)}</span>
        {/* Towards the start and the end of the list, in every language. */}
        <span className="moves" dir="ltr">
          {moveButton(-1)}
          {moveButton(1)}
        </span>
        {!isHome && (
          <button
            type="button"
            className="k-button quiet"
            aria-pressed={!hidden}
            onClick={() => onChange(category, { hidden: !hidden })}
          >
            <Icon name={hidden ? 'plus' : 'tick'} size={18} />
            {p(hidden ? ARRANGE_TEXTS.showBoth : ARRANGE_TEXTS.hideBoth)}
          </button>
        )}
      </div>

      {!fixed && (
        <PanelField label={p(ARRANGE_TEXTS.name)}>
          <NameInput
            key={id}
            value={title}
            maxLength={120}
            onChange={(name) => onChange(category, { title: name.trim() })}
          />
        </PanelField>
      )}

      <ColourChoice value={color} onChange={(chosen) => onChange(category, { color: chosen })} />

      {hidden && (
        <fieldset className="hidden-preview" aria-label={p(ARRANGE_TEXTS.hiddenPreview)}>
          {LEVELS.map((level) => (
            <PlanePreview
              key={level}
              category={category}
              level={level}
              isCurrent={current.categoryId === id && current.level === level}
              onOpen={onOpen}
            />
          ))}
        </fieldset>
      )}

      {fixed && <p className="k-small">{p(isHome ? ARRANGE_TEXTS.homeNote : ARRANGE_TEXTS.standardNote)}</p>}

      <Fold
        className="contents"
        title={LEVELS.map((level) => `${p(planeName(level))} ${itemsOn(category, level).length}`).join(' · ')}
        startsOpen={hasRoomBeside()}
      >
        {LEVELS.map((level) => (
          <Contents
            key={level}
            level={level}
            items={itemsOn(category, level)}
            onOpen={(item) => onOpenItem(category, level, item)}
          />
        ))}
      </Fold>
    </section>
  );
}

/**
 * Offers the colours of the palette and a free choice beside them. The value is compared in lower
 * case, so "#FFEEDD" finds an entry written "#ffeedd". If the value is no hex colour, the free
 * field shows the first colour of the palette, but nothing is changed until a colour is chosen.
 */
function ColourChoice({ value, onChange }: { value: string; onChange: (colour: string) => void }) {
  const { p } = useLocale();
  return (
    <div className="k-field">
      <span>{p(ARRANGE_TEXTS.background)}</span>
      <Palette
        label={p(ARRANGE_TEXTS.background)}
        className="papers"
        options={PAGE_COLOR_PALETTE.map((colour) => ({
          value: colour,
          name: `${p(ARRANGE_TEXTS.colour)} ${p(COLOUR_NAMES[colour])}`,
          style: { background: colour },
        }))}
        value={value.toLowerCase()}
        onChoose={onChange}
      >
        <span className="own">
          <Icon name="plus" size={18} />
          <ColourInput
            value={isHexColor(value) ? value : PAGE_COLOR_PALETTE[0]}
            aria-label={p(ARRANGE_TEXTS.ownColour)}
            onChange={onChange}
          />
        </span>
      </Palette>
    </div>
  );
}

interface ContentsProps {
  /**
   * Only names the plane in the heading. The items are already those of this plane.
   */
  level: MapLevel;
  items: readonly MapItem[];
  onOpen: (item: MapItem) => void;
}

/**
 * Shows the items of one plane as a list of buttons, or a short note if there are none. The
 * heading with its count appears in both cases.
 */
function Contents({ level, items, onOpen }: ContentsProps) {
  const { p } = useLocale();
  // Each title stands in a bdi element, so that a title written from right to left doesn't disturb
  // the order of what stands around it.
  return (
    <div>
      <h4>
        {p(planeName(level))} <span className="k-num">{items.length}</span>
      </h4>
      {items.length === 0 && <p className="k-small">{p(ARRANGE_TEXTS.ready)}</p>}
      {items.length > 0 && (
        <LongList items={items}>
          {(item) => (
            <li key={item.id}>
              <button type="button" className="item" onClick={() => onOpen(item)}>
                <span className="k-art" data-tile-art="system">
                  <ItemArt item={item} />
                </span>
                <b>
                  <bdi>{item.title}</bdi>
                </b>
                <Icon name="forward" size={16} />
              </button>
            </li>
          )}
        </LongList>
      )}
    </div>
  );
}
