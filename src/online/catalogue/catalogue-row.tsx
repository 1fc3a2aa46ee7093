import { colonIn, type Locale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { LANGUAGE_NAMES, PUBLIC_ELEMENT_TYPES } from '../../content/catalogue/public-vocabulary';
import type { CatalogueEntry } from '../../model/public-map/catalogue-entry';
import { entryTitle, topicOfRoot } from '../../model/public-map/editorial';
import { publicElementTypes } from '../../model/public-map/public-search';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';
import { TileArt } from '../../ui/tiles/tile-art';
import { CATALOGUE_TEXTS } from './catalogue-texts';

/** The language of an entry that people who read in `locale` may not understand. */
function foreignLanguageOf({ languages = ['de'] }: CatalogueEntry, locale: Locale): string | undefined {
  return languages.includes(locale) ? undefined : languages[0];
}

interface CatalogueRowProps {
  entry: CatalogueEntry;
  onOpen(entry: CatalogueEntry): void;
}

export function CatalogueRow({ entry, onOpen }: CatalogueRowProps) {
  const { p, locale } = useLocale();
  const topic = topicOfRoot(entry);
  const type = PUBLIC_ELEMENT_TYPES.find(({ id }) => id === publicElementTypes(entry)[0]);
  const language = topic ? undefined : foreignLanguageOf(entry, locale);
  const name = language && ownValue(LANGUAGE_NAMES, language);
  return (
    <li>
      <button type="button" className="k-row" data-public-id={entry.id} onClick={() => onOpen(entry)}>
        <TileArt plane="elements" name={entry.motif ?? topic?.motif ?? type?.motif ?? 'element'} />
        <span>
          <b dir="auto">{entryTitle(entry, locale)}</b>
          <span className="k-small" dir="auto">
            {entry.body || (type ? p(type.label) : 'Element')}
          </span>
          {language && (
            <span className="k-small original">
              {p(CATALOGUE_TEXTS.original)}
              {colonIn(locale)}
              {name ? p(name) : language}
            </span>
          )}
        </span>
        {entry.children && entry.children.length > 0 && (
          <data value={entry.children.length}>{entry.children.length}</data>
        )}
        <Icon name="forward" />
      </button>
    </li>
  );
}
