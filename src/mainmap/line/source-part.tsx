import { useState } from 'react';
import type { SourceLink } from '../../model/records/element-presentation';
import { PdfDisclosure } from '../../readers';
import { resolveAssetUrl } from '../../shell/files/assets';
import { Icon } from '../../ui/icons/icon';
import { SafeLink } from '../../ui/links/safe-link';
import type { MapItem } from '../items/map-item';
import { FeedVideo } from '../widgets/feed-video';
import { OpenedCard } from './cards/opened-card';
import type { LineReelCard } from './reel-card';

/** What a web site offers to read, as the import has found it. With the first part stands what the element itself says. */
export function sourceCards(item: MapItem): readonly LineReelCard[] {
  const { id: itemId, node, board } = item;
  const parts = node?.elementPresentation?.sourceLine ?? [];
  const [first, ...others] = parts.map(sourcePartCard);
  if (!first || !node || !board) return [];
  const part = parts[0]!;
  const element = { item, node, board };
  const draw = () =>
    first.isVisual ? (
      <>
        <SourcePart {...part} />
        <OpenedCard {...element} hasPicture />
      </>
    ) : (
      // The element of a PDF shows it by itself.
      <OpenedCard {...element}>{part.url !== node.url && <ReadablePart {...part} />}</OpenedCard>
    );
  return [{ ...first, itemId, draw }, ...others];
}

function sourcePartCard(part: SourceLink): LineReelCard {
  const { id, kind, title, url } = part;
  return {
    key: `source:${id}`,
    title,
    isVisual: kind === 'image' || kind === 'video',
    ...(kind === 'pdf' && { pdf: url }),
    ...(kind === 'image' && { picture: url }),
    draw: () => <SourcePart {...part} />,
  };
}

function SourcePart(part: SourceLink) {
  switch (part.kind) {
    case 'image':
      return <SourcePicture {...part} />;
    case 'video':
      return (
        <figure>
          <FeedVideo src={part.url} />
        </figure>
      );
    default:
      return (
        <div className="k-card">
          <ReadablePart {...part} />
        </div>
      );
  }
}

const ReadablePart = (part: SourceLink) =>
  part.kind === 'pdf' ? <PdfDisclosure src={part.url} title={part.title} /> : <PartLink {...part} />;

/** Without the network, a link stands for the picture. */
function SourcePicture(part: SourceLink) {
  const [isBroken, setIsBroken] = useState(false);
  if (isBroken) {
    return (
      <figure className="vx-mm-missing">
        <PartLink {...part} />
      </figure>
    );
  }
  return (
    <figure>
      <img
        src={resolveAssetUrl(part.url)}
        alt={part.title}
        loading="lazy"
        draggable={false}
        referrerPolicy="no-referrer"
        onError={() => setIsBroken(true)}
      />
    </figure>
  );
}

const PartLink = ({ title, url }: SourceLink) => (
  <SafeLink className="k-button quiet" href={url}>
    <bdi>{title}</bdi>
    <Icon name="open" />
  </SafeLink>
);
