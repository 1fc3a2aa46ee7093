import type { CSSProperties, HTMLAttributes } from 'react';
import { cutText, firstCharacter, joinLines } from '../../../base/text';
import { studioLabel } from '../../../content/texts/studio-labels';
import type { BoardDocument } from '../../../model/board/types';
import { entryToday } from '../../../model/element/due';
import type { SearchEntry } from '../../../model/map/search-index';
import { useLocale } from '../../../shell/language/locale';
import { IconButton } from '../../../ui/icons/icon';
import { Notes } from '../../../ui/pieces/notes';
import { Row } from '../../../ui/pieces/row';
import { datesOf } from '../../../ui/records/entry-meta';
import { ElementImage } from '../../../ui/tiles/element-image';
import { iconGround } from '../../../ui/tiles/tile-art';
import { useToday } from '../../../ui/use-minute';
import { SEARCH_TEXTS } from './search-texts';

/** Other attributes are set on the button that opens it. */
interface SearchHitProps extends Omit<HTMLAttributes<HTMLElement>, 'title' | 'onClick'> {
  root: BoardDocument;
  entry: SearchEntry;
  onOpen(entry: SearchEntry): void;
  onPin?(entry: SearchEntry): void;
  /** It lies there already. */
  isPinned?: boolean;
}

const LONGEST_BODY = 220;

/** Something that was found, and the button that puts it into an order. */
export function SearchHit({ root, entry, onOpen, onPin, isPinned = false, ...attributes }: SearchHitProps) {
  const { p, locale } = useLocale();
  const today = useToday();
  const { body, kind, element, boardId, nodeId } = entry;
  const title = entry.title || studioLabel('untitled', locale);
  const found = boardId && nodeId ? entryToday(root, { boardId, nodeId }, today) : undefined;
  const notes = [
    // Appointments that come again and again differ only in their days.
    ...(found ? datesOf(found.node, { today }, locale) : []),
    cutText(joinLines(body).replace(/\s+/g, ' ').trim(), LONGEST_BODY),
  ].filter(Boolean);
  const instead = kind === 'public' ? hostOf(element?.url) : p(SEARCH_TEXTS.saved);
  return (
    <Row
      {...attributes}
      className="what vx-inline-result-open"
      title={title}
      note={notes.length > 0 ? <Notes notes={notes} /> : instead}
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
