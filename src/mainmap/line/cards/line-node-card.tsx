import type { BoardDocument, BoardNode } from '../../../model/board/types';
import { CONTAIN_CROP } from '../../../model/records/image-crop';
import { StudioPackArt } from '../../../ui/cards/pack-art';
import { CroppedImage } from '../../../ui/crop/cropped-image';
import { useFileAddress } from '../../../ui/files/file-address';
import { lazyScreen } from '../../../ui/lazy-screen';
import type { MapItem } from '../../items/map-item';
import { activateItem } from '../../operations/places/activate-item';
import { useMap } from '../../state/map-context';
import { TileFace } from '../../surface/tile-face';
import { FeedVideo } from '../../widgets/feed-video';
import type { LineReelCard } from '../reel-card';
import { BlockCard } from './block-card';
import { isReadingNode, nodeCrop, nodeLook } from './node-content';
import { OpenedCard } from './opened-card';

const AnimalLearningPack = lazyScreen(() =>
  import('./animals/animal-learning-pack').then((module) => module.AnimalLearningPack),
);

/** An item as a card of the line. */
export function lineNodeCard(item: MapItem, isFollowed = false): LineReelCard {
  const { id, title, node, board } = item;
  const card = { key: id, itemId: id, title, draw: () => <LineNodeCard {...{ item, isFollowed }} /> };
  if (!node || !board) return card;
  const { content, picture, pdf } = nodeLook(node, board);
  return {
    ...card,
    isSource: isReadingNode(node),
    isVisual: content === 'picture' || content === 'video' || content === 'pack',
    ...(picture && { picture }),
    ...(pdf && { pdf }),
  };
}

export function LineNodeCard({ item, isFollowed }: Pick<ElementCardProps, 'item' | 'isFollowed'>) {
  const { node, board } = item;
  if (!node || !board) return <TileCard item={item} />;
  return <ElementCard {...{ item, node, board, isFollowed }} />;
}

/** What is no element leads somewhere. */
function TileCard({ item }: { item: MapItem }) {
  const map = useMap();
  return (
    <button
      type="button"
      className="vx-mm-tile-card"
      data-vx-control
      aria-label={item.title}
      onClick={() => activateItem(map, item)}
    >
      <TileFace item={item} />
    </button>
  );
}

export interface ElementCardProps {
  item: MapItem;
  node: BoardNode;
  board: BoardDocument;
  /** What lies in it follows as cards. */
  isFollowed?: boolean;
}

function ElementCard(props: ElementCardProps) {
  const { item, node, board } = props;
  const { content, media, picture } = nodeLook(node, board);
  switch (content) {
    case 'animals':
      return <AnimalLearningPack installed />;
    case 'pack':
      return <StudioPackArt node={node} mode="reel" mediaSrc={media} iconSrc={picture} />;
    case 'block':
      return <BlockCard {...props} />;
    case 'pdf':
    case 'work-pass':
      return <OpenedCard {...props} />;
    case 'video':
      return (
        <>
          <figure>
            <Film source={media} loop={node.loop} />
          </figure>
          <OpenedCard {...props} hasPicture />
        </>
      );
    default: {
      const crop = nodeCrop(node);
      return (
        <>
          {picture && (
            <figure className={crop === CONTAIN_CROP && node.kind !== 'image' ? 'whole' : undefined}>
              <CroppedImage src={picture} size="page" crop={crop} alt={item.title} />
            </figure>
          )}
          <OpenedCard {...props} hasPicture={picture !== ''} />
        </>
      );
    }
  }
}

function Film({ source, loop }: { source: string; loop: boolean }) {
  const address = useFileAddress(source);
  return address ? <FeedVideo src={address} loop={loop} /> : null;
}
