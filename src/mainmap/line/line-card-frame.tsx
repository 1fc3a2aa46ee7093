import { firstCharacter } from '../../base/text';
import { LINE_LABELS } from '../../content/texts/line-labels';
import { useLocale } from '../../shell/locale';
import { openItem } from '../items/find-item';
import { enlargeLine } from '../operations/places/open-line';
import { useMap, useMapState } from '../state/map-context';
import { isLineCompact } from './line-metrics';
import type { LineReelCard } from './reel-card';

interface LineCardFrameProps {
  card: LineReelCard;
  index: number;
}

/** A card's place in the line. It keeps its size while the card is far away and isn't drawn. */
export function LineCardFrame({ card, index }: LineCardFrameProps) {
  const { itemId, title, picture, pdf, isVisual = picture !== undefined && !pdf, isSource } = card;
  const isNear = useMapState(({ lineCard }) => Math.abs(lineCard - index) <= 1);
  const isCompact = useMapState(isLineCompact);
  const isOwn = useMapState((state, host) => openItem(state, host)?.id === itemId);
  const step = useMapState(({ lineSize }) => Math.round(lineSize));
  return (
    <article
      className="k-line vx-mm-function-card"
      aria-label={isVisual ? title : undefined}
      data-line-unit={`card${index}`}
      data-line-media={isVisual}
      data-source-read={isSource || undefined}
      data-vx-id={itemId}
      data-own={isOwn || undefined}
      data-step={step}
    >
      {isNear && (!isCompact || isVisual) && card.draw()}
      {isCompact && <SmallCard card={card} isVisual={isVisual} />}
    </article>
  );
}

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
