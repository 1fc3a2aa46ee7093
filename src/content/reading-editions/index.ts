/*
 * Gathers the edition texts into one list and gives each the title, subtitle and description of
 * its library volume. The lookup runs once, while this module loads, so ATLAS_VOLUMES must already
 * be initialised by then. A new edition needs its import, a place in the array and a volume with
 * its key.
 */
import { ATLAS_VOLUMES } from '../library/volumes';
import { EDITION as BILD_KEIN_BEWEIS } from './bild-kein-beweis';
import { EDITION as DER_KURZE_WEG } from './der-kurze-weg';
import { EDITION as EIN_WORT_WIEGT } from './ein-wort-wiegt';
import { EDITION as FEIERABEND_AM_MORGEN } from './feierabend-am-morgen';
import { EDITION as GUTE_FRAGE_ANFANG } from './gute-frage-anfang';
import { EDITION as KOFFER_PACKEN } from './koffer-packen';
import { EDITION as NACHBAR_KEINE_ADRESSE } from './nachbar-keine-adresse';
import { EDITION as ORDNUNG_AM_TAG } from './ordnung-am-tag';
import type { EditionText, ReadingEdition } from './reading-edition';
import { EDITION as SOMMER_IM_BODEN } from './sommer-im-boden';
import { EDITION as STILLE_IM_HAUS } from './stille-im-haus';
import { EDITION as TEILEN_STATT_HALBIEREN } from './teilen-statt-halbieren';
import { EDITION as WARUM_REPARIEREN } from './warum-reparieren';
import { EDITION as ZAHLEN_ERZAEHLEN } from './zahlen-erzaehlen';
import { EDITION as ZUHOEREN_ANTWORT } from './zuhoeren-antwort';

/** In the order of their volumes in the library. */
export const READING_EDITIONS: readonly ReadingEdition[] = [
  GUTE_FRAGE_ANFANG,
  FEIERABEND_AM_MORGEN,
  BILD_KEIN_BEWEIS,
  SOMMER_IM_BODEN,
  TEILEN_STATT_HALBIEREN,
  DER_KURZE_WEG,
  WARUM_REPARIEREN,
  ORDNUNG_AM_TAG,
  NACHBAR_KEINE_ADRESSE,
  ZAHLEN_ERZAEHLEN,
  ZUHOEREN_ANTWORT,
  KOFFER_PACKEN,
  EIN_WORT_WIEGT,
  STILLE_IM_HAUS,
].map(withTitles);

/** Title, subtitle and description are those of the volume with the same key. */
function withTitles({ id, ...text }: EditionText): ReadingEdition {
  // Without a matching volume, find returns undefined; the exclamation mark only silences the
  // compiler, so the destructuring throws and the import fails.
  const { title, line } = ATLAS_VOLUMES.find(({ key }) => key === id)!;
  // Position decides: first subtitle, then description. The cast checks nothing at run time, so a
  // missing second entry leaves description undefined.
  const [subtitle, description] = line as [string, string];
  // The copy is shallow, so sections and sources remain shared with the edition's own object.
  return { id, title, subtitle, description, ...text };
}
