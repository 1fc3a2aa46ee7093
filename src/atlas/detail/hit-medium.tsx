/*
 * Chooses by the kind of a hit's entry between a media player for video and audio and a picture
 * for images. Any other kind, or a hit without an entry, shows nothing.
 */
import { useState } from 'react';
import type { CatalogueHit } from '../../model/catalogue/catalogue-hit';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { MediaPlayer } from '../../ui/cards/media-player';
import { ElementImage } from '../../ui/tiles/element-image';
import { MISSING_PICTURE_TEXT } from '../atlas-labels';

/** The picture, film or recording behind a hit. */
export function HitMedium({ hit, url }: { hit: CatalogueHit; url: string }) {
  const { locale, p } = useLocale();
  // Never reset here, so showing another hit needs a new mount, which HitCards ensures with its
  // key.
  const [isBroken, setIsBroken] = useState(false);
  const kind = hit.entry?.kind;
  if (kind === 'video' || kind === 'audio') {
    return <MediaPlayer kind={kind} source={resolveAssetUrl(url)} label={hit.title} locale={locale} controls />;
  }
  if (kind !== 'image') return null;
  if (isBroken) return <p className="k-trouble">{p(MISSING_PICTURE_TEXT)}</p>;
  return <ElementImage source={url} size="page" alt={hit.title} onError={() => setIsBroken(true)} />;
}
