/*
 * Draws a side sheet in which a person picks values of one facet, either topics or element types.
 * It holds no state: a press hands the complete new id list to the parent through onChange, and
 * the next props bring back new marks and numbers. The marks follow the person's own choice, while
 * the numbers come from the filter that the list is searched by.
 */
import type { CatalogueEntry } from '../../model/public-map/catalogue-entry';
import {
  FACET_ROWS,
  facetCounts,
  type PublicCatalogueFilter,
  type PublicFacet,
} from '../../model/public-map/public-search';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { Sheet } from '../../ui/overlay/sheet';
import { CATALOGUE_TEXTS } from './catalogue-texts';

const WORDS = {
  topics: {
    title: CATALOGUE_TEXTS.categories,
    label: CATALOGUE_TEXTS.byCategory,
    question: CATALOGUE_TEXTS.whatAbout,
  },
  types: { title: CATALOGUE_TEXTS.elementType, label: CATALOGUE_TEXTS.byType, question: CATALOGUE_TEXTS.whatIs },
};

interface FilterDrawerProps {
  facet: PublicFacet;
  entries: readonly CatalogueEntry[];
  /** What the person has chosen. */
  filter: PublicCatalogueFilter;
  /** What the list is searched by. */
  effective: PublicCatalogueFilter;
  /** The number of rows in the list. */
  count: number;
  onChange(ids: readonly string[]): void;
  onClose(): void;
}

/** The choice of topics or element types, with the number of elements that each would show. */
export function FilterDrawer({ facet, entries, filter, effective, count, onChange, onClose }: FilterDrawerProps) {
  const { p } = useLocale();
  const { title, label, question } = WORDS[facet];
  // Read from filter and not from effective: a topic that only the open category brings in is
  // missing here, so "all" stays marked until the person picks something.
  const chosen = filter[facet];
  const { all, rows } = facetCounts(entries, effective, facet);
  // Builds a new list and leaves the old one untouched. With ['a', 'b'] chosen, 'a' gives ['b']
  // and 'c' gives ['a', 'b', 'c'].
  const toggle = (id: string) =>
    onChange(chosen.includes(id) ? chosen.filter((other) => other !== id) : [...chosen, id]);
  return (
    <Sheet
      open
      long
      side
      className="vx-filter-drawer"
      title={p(title)}
      label={p(label)}
      onClose={onClose}
      footer={
        <button type="button" className="k-button main" onClick={onClose}>
          {p(CATALOGUE_TEXTS.show)} · {count}
        </button>
      }
    >
      <p className="k-small">{p(question)}</p>
      <Option
        motif="grid"
        label={p(CATALOGUE_TEXTS.all)}
        count={all}
        isChosen={chosen.length === 0}
        onClick={() => onChange([])}
      />
      {FACET_ROWS[facet].map(({ id, label: name, motif }) => (
        <Option
          key={id}
          motif={motif}
          label={p(name)}
          count={rows[id]!}
          isChosen={chosen.includes(id)}
          onClick={() => toggle(id)}
        />
      ))}
    </Sheet>
  );
}

interface OptionProps {
  motif: string;
  label: string;
  count: number;
  isChosen: boolean;
  onClick(): void;
}

/**
 * An option that would show nothing cannot be pressed, unless it is already chosen: then it stays
 * enabled, since it could not be taken back here otherwise.
 */
function Option({ motif, label, count, isChosen, onClick }: OptionProps) {
  return (
    <button
      type="button"
      className="option"
      aria-pressed={isChosen}
      disabled={count === 0 && !isChosen}
      onClick={onClick}
    >
      <MotifIcon name={motif} />
      <span>{label}</span>
      {isChosen && <Icon name="check" size={20} />}
      <data className="k-num" value={count}>
        {count}
      </data>
    </button>
  );
}
