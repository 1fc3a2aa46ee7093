/*
 * Draws a side sheet with which the host narrows its catalogue by kind, topic, language, content,
 * origin and region. The sheet keeps no filter of its own: it normalizes the value it gets, and
 * each press sends a complete, normalized filter to onChange. Kinds travel separately through
 * onKindsChange. As changes apply at once, the main button in the footer merely closes the sheet.
 * Only the name typed for saving a filter is held here, in SaveForm.
 */
import type { FormEvent, ReactNode } from 'react';
import { cutText } from '../../base/text';
import { FILTER_CONTENT_OPTIONS, FILTER_ORIGIN_OPTIONS } from '../../content/catalogue/catalogue-filter-options';
import { CATALOGUE_TOPIC_TAGS } from '../../content/catalogue/catalogue-vocabulary';
import { DISCOVERY_TILES, type DiscoveryKind } from '../../content/catalogue/discovery';
import {
  type CatalogueFilter,
  emptyCatalogueFilter,
  normalizeCatalogueFilter,
} from '../../model/public-map/catalogue-filter';
import { pickDiscoveryKinds } from '../../model/public-map/discovery';
import { CheckField } from '../../ui/fields/check-field';
import { useKeptState } from '../../ui/fields/use-kept-state';
import { Sheet } from '../../ui/overlay/sheet';
import { Chip } from '../../ui/pieces/chip';
import { Fold } from '../../ui/pieces/fold';
import './catalogue.css';

/**
 * Limits both the typing in the field and the name that is handed on.
 */
const LONGEST_NAME = 80;

interface Option {
  id: string;
  label: string;
}

const LANGUAGES: readonly Option[] = [
  { id: 'de', label: 'Deutsch' },
  { id: 'en', label: 'Englisch' },
];
/**
 * Options of a select, which holds one value, although the filter has a list of regions. The
 * dialog shows the first region and writes back a list of at most one.
 */
const REGIONS: readonly Option[] = [
  { id: '', label: 'Alle' },
  { id: 'hamburg', label: 'Hamburg' },
  { id: 'de', label: 'Deutschland' },
  { id: 'eu', label: 'Europa' },
  { id: 'global', label: 'International' },
];

interface PublicFilterDialogProps {
  value: CatalogueFilter;
  onChange(filter: CatalogueFilter): void;
  onClose(): void;
  /** Keeps the filter under a name. */
  onSave?(name: string, filter: CatalogueFilter): void;
  /** How many entries pass the filter. */
  count: number;
  /**
   * Has an effect on the page only together with onKindsChange, without which the row of kinds is
   * left out.
   */
  kinds?: readonly DiscoveryKind[];
  onKindsChange?(kinds: readonly DiscoveryKind[]): void;
}

/**
 * Returns a new list and leaves the given one as it is. For ['a', 'b'], 'b' gives ['a'] and 'c'
 * gives ['a', 'b', 'c'].
 */
const toggled = <Id extends string>(list: readonly Id[], id: Id): Id[] =>
  list.includes(id) ? list.filter((other) => other !== id) : [...list, id];

/** Narrows the public catalogue. The catalogue and its words are German in every language. */
export function PublicFilterDialog(props: PublicFilterDialogProps) {
  const { value, onChange, onClose, onSave, count, onKindsChange } = props;
  // Everything below reads this form and not value, so the lists it uses are in place even before
  // the first change.
  const filter = normalizeCatalogueFilter(value);
  const kinds = pickDiscoveryKinds(props.kinds);
  // Each call starts from the filter of this render, so fields that change together have to be
  // passed together. The result is normalized again before the host sees it.
  const change = (changes: Partial<CatalogueFilter>) => onChange(normalizeCatalogueFilter({ ...filter, ...changes }));
  // Filter and kinds are separate values of the host, so both have to be cleared. A host without
  // kinds gets the first call only.
  const reset = () => {
    onChange(emptyCatalogueFilter());
    onKindsChange?.([]);
  };
  // A topic must not be wanted and hidden at once, so a press also takes it off the excluded list.
  // With 'a' included and 'b' excluded, pressing 'b' includes both and excludes none. Each press
  // also sets the tag mode to 'any', whatever it was before.
  const toggleTopic = (id: string) =>
    change({
      includeTags: toggled(filter.includeTags, id),
      excludeTags: filter.excludeTags.filter((tag) => tag !== id),
      tagMode: 'any',
    });
  // One builder for three lists of the filter: the field name picks the list that is read and the
  // one that is written. Ticking 'en' beside 'de' sends languages ['de', 'en'] and leaves the
  // other fields alone.
  const checks = (field: 'languages' | 'contentTypes' | 'sourceKinds', options: readonly Option[]) =>
    options.map(({ id, label }) => (
      <CheckField
        key={id}
        label={label}
        checked={filter[field].includes(id)}
        onChange={() => change({ [field]: toggled(filter[field], id) })}
      />
    ));

  // Language and direction are fixed, so the German text keeps its direction in an app that runs
  // from right to left. Excluded topics have no chips of their own: they can be lifted by pressing
  // the topic or cleared together, and that button appears only if there are some. Saving passes
  // on the normalized filter, not the value as it came in.
  return (
    <Sheet
      open
      long
      side
      lang="de"
      dir="ltr"
      className="vx-public-filter"
      label="Öffentliche Elemente filtern"
      closeLabel="Filter schließen"
      title={
        <>
          Entdecken <small className="k-small">{`${count} ${count === 1 ? 'Element' : 'Elemente'}`}</small>
        </>
      }
      onClose={onClose}
      footer={
        <>
          <button type="button" className="k-button quiet" onClick={reset}>
            Zurücksetzen
          </button>
          <button type="button" className="k-button main" onClick={onClose}>
            Anzeigen
          </button>
        </>
      }
    >
      {onKindsChange && (
        <Chips title="Bereiche">
          <Chip aria-pressed={kinds.length === 0} onClick={() => onKindsChange([])}>
            Alle
          </Chip>
          {DISCOVERY_TILES.map(({ kind, title }) => (
            <Chip key={kind} aria-pressed={kinds.includes(kind)} onClick={() => onKindsChange(toggled(kinds, kind))}>
              {title}
            </Chip>
          ))}
        </Chips>
      )}
      <Chips title="Themen">
        {CATALOGUE_TOPIC_TAGS.map(({ id, title: [german] }) => (
          <Chip key={id} aria-pressed={filter.includeTags.includes(id)} onClick={() => toggleTopic(id)}>
            {german}
          </Chip>
        ))}
      </Chips>
      <Fold title="Weitere Filter">
        <Block title="Sprache">{checks('languages', LANGUAGES)}</Block>
        <Block title="Inhalt">{checks('contentTypes', FILTER_CONTENT_OPTIONS)}</Block>
        <Block title="Herkunft">{checks('sourceKinds', FILTER_ORIGIN_OPTIONS)}</Block>
        <label className="k-field">
          <span>Region</span>
          <select
            className="k-input"
            value={filter.regions[0] ?? ''}
            onChange={({ target }) => change({ regions: target.value ? [target.value] : [] })}
          >
            {REGIONS.map(({ id, label }) => (
              <option key={id} value={id}>
                {label}
              </option>
            ))}
          </select>
        </label>
        {filter.excludeTags.length > 0 && (
          <button type="button" className="k-button quiet" onClick={() => change({ excludeTags: [] })}>
            Ausgeblendete Themen zurücksetzen ({filter.excludeTags.length})
          </button>
        )}
        {onSave && <SaveForm onSave={(name) => onSave(name, filter)} />}
      </Fold>
    </Sheet>
  );
}

/**
 * The title serves twice, as the visible heading and as the name of the section for screen
 * readers.
 */
const Block = ({ title, children }: { title: string; children: ReactNode }) => (
  <section aria-label={title}>
    <h3 className="k-h4">{title}</h3>
    {children}
  </section>
);

const Chips = ({ title, children }: { title: string; children: ReactNode }) => (
  <Block title={title}>
    <div className="chips">{children}</div>
  </Block>
);

/**
 * Asks for a name and passes it up; the dialog adds the filter that goes with it.
 */
function SaveForm({ onSave }: { onSave(name: string): void }) {
  const [name, setName] = useKeptState('filter-name', '');
  const submit = (event: FormEvent) => {
    // Without this the browser would submit the form itself and load a page.
    event.preventDefault();
    // The same condition disables the button, so a name of spaces is never passed on, however the
    // form is submitted.
    if (!name.trim()) return;
    // Trimmed before it is cut, so that spaces at the front do not use up the 80 characters.
    onSave(cutText(name.trim(), LONGEST_NAME));
    // An empty field disables the button again, so a second press does not save the same name
    // twice.
    setName('');
  };
  return (
    <Block title="Auswahl speichern">
      <form onSubmit={submit}>
        <input
          className="k-input"
          aria-label="Name der Auswahl"
          placeholder="Name"
          maxLength={LONGEST_NAME}
          value={name}
          onChange={(event) => setName(event.target.value)}
        />
        <button type="submit" className="k-button main" disabled={!name.trim()}>
          Speichern
        </button>
      </form>
    </Block>
  );
}
