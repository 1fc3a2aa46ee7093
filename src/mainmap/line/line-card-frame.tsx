import { useMapState } from '../state/map-context';
import type { LineReelCard } from './reel-card';

interface LineCardFrameProps {
  card: LineReelCard;
  index: number;
}

/** A card's place in the line. It keeps its size while the card is far away and isn't drawn. */
export function LineCardFrame({ card, index }: LineCardFrameProps) {
  const { itemId, title, isVisual = false, isSource } = card;
  const isNear = useMapState(({ lineCard }) => Math.abs(lineCard - index) <= 1);
  return (
    <article
      className="k-line vx-mm-function-card"
      aria-label={isVisual ? title : undefined}
      data-line-unit={`card${index}`}
      data-line-media={isVisual}
      data-source-read={isSource || undefined}
      data-vx-id={itemId}
    >
      {isNear && card.draw()}
    </article>
  );
}
