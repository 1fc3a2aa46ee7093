import type { CSSProperties, HTMLAttributes } from 'react';
import { cutText, firstCharacter, joinLines } from '../../../base/text';
import { studioLabel } from '../../../content/texts/studio-labels';
import type { SearchEntry } from '../../../model/map/search-index';
import { useLocale } from '../../../shell/language/locale';
import { IconButton } from '../../../ui/icons/icon';
import { Row } from '../../../ui/pieces/row';
import { ElementImage } from '../../../ui/tiles/element-image';
import { iconGround } from '../../../ui/tiles/tile-art';
import { SEARCH_TEXTS } from './search-texts';

/** Other attributes are set on the button that opens it. */
interface SearchHitProps extends Omit<HTMLAttributes<HTMLElement>, 'title' | 'onClick'> {
  entry: SearchEntry;
  onOpen(entry: SearchEntry): void;
  onPin?(entry: SearchEntry): void;
  /** It lies there already. */
  isPinned?: boolean;
}

const LONGEST_BODY = 220;

/** Something that was found, and the button that puts it into an order. */
export function SearchHit({ entry, onOpen, onPin, isPinned = false, ...attributes }: SearchHitProps) {
  const { p, locale } = useLocale();
  const { body, kind, element } = entry;
  const title = entry.title || studioLabel('untitled', locale);
  return (
    <Row
      {...attributes}
      className="what vx-inline-result-open"
      title={title}
      note={
        <bdi>
          {cutText(joinLines(body).replace(/\s+/g, ' ').trim(), LONGEST_BODY) ||
            (kind === 'public' ? hostOf(element?.url) : p(SEARCH_TEXTS.saved))}
        </bdi>
      }
      start={<HitPicture entry={entry} />}
      onClick={() => onOpen(entry)}
      end={
        onPin && (
          <IconButton
            name={isPinned ? 'check' : 'plus'}
            label={p(SEARCH_TEXTS.pin) + title}
            aria-pressed={isPinned}
            onPointerDown={(event) => event.preventDefault()}
            onClick={() => onPin(entry)}
          />
        )
      }
    />
  );
}

/** Entries of the catalogue without a text show where they lead. */
const hostOf = (url = '') => /^https?:\/\/(?:www\.)?([^/:]+)/.exec(url)?.[1];

function HitPicture({ entry: { title, image, elementKind } }: { entry: SearchEntry }) {
  if (image) {
    return (
      <span className="k-art">
        <ElementImage source={image} loading="lazy" referrerPolicy="no-referrer" />
      </span>
    );
  }
  const ground = { '--ground': iconGround(elementKind ?? 'link') } as CSSProperties;
  return (
    <span className="k-art vx-hit-letter" data-tile-art="system" style={ground} aria-hidden="true">
      {firstCharacter(title).toLocaleUpperCase()}
    </span>
  );
}
