import { memo } from 'react';
import { firstCharacter } from '../../base/text';
import { useLocale } from '../../shell/language/locale';
import { enlargeLine } from '../operations/places/open-line';
import { useMap } from '../state/map-context';
import { LINE_LABELS } from './line-labels';
import type { LineReelCard } from './reel-card';

interface LineCardFrameProps {
  card: LineReelCard;
  index: number;
  /** The card in view or beside it: only such a card is drawn. */
  isNear: boolean;
  /** The heading of the line says its name already. */
  isOwn: boolean;
  isCompact: boolean;
}

/** A card's place in the line. It keeps its size while the card is far away. */
export const LineCardFrame = memo(function LineCardFrame(props: LineCardFrameProps) {
  const { card, index, isNear, isOwn, isCompact } = props;
  const { itemId, title, picture, pdf, isVisual = picture !== undefined && !pdf, isSource } = card;
  return (
    <article
      className="k-line vx-mm-function-card"
      aria-label={isVisual ? title : undefined}
      data-line-unit={`card${index}`}
      data-line-media={isVisual}
      data-source-read={isSource || undefined}
      data-vx-id={itemId}
      data-own={isOwn || undefined}
    >
      {isNear && (!isCompact || isVisual) && card.draw()}
      {isCompact && <SmallCard card={card} isVisual={isVisual} />}
    </article>
  );
});

/** The line at its smallest: only what one recognises a card by. A tap shows it whole. */
function SmallCard({ card: { title = '', pdf }, isVisual }: { card: LineReelCard; isVisual: boolean }) {
  const map = useMap();
  const { p } = useLocale();
  return (
    <button
      type="button"
      className="vx-mm-small-card"
      aria-label={`${p(LINE_LABELS.enlarge)} · ${title}`}
      onClick={() => enlargeLine(map)}
    >
      {!isVisual && (
        <>
          <b aria-hidden="true">{pdf ? 'PDF' : firstCharacter(title)}</b>
          <span dir="auto">{title}</span>
        </>
      )}
    </button>
  );
}
