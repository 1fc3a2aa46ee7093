import { useState } from 'react';
import type { SourceLink } from '../../model/records/element-presentation';
import { PdfDisclosure } from '../../readers';
import { resolveAssetUrl } from '../../shell/files/assets';
import { Icon } from '../../ui/icons/icon';
import { SafeLink } from '../../ui/links/safe-link';
import { FeedVideo } from '../widgets/feed-video';
import type { LineReelCard } from './reel-card';

/** One of the things that a web site offers to read, as the import has found them. */
export function sourcePartCard(part: SourceLink): LineReelCard {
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
  const { kind, title, url } = part;
  switch (kind) {
    case 'image':
      return <SourcePicture {...part} />;
    case 'video':
      return (
        <figure>
          <FeedVideo src={url} />
        </figure>
      );
    case 'pdf':
      return (
        <div className="k-card">
          <PdfDisclosure src={url} title={title} />
        </div>
      );
    case 'link':
      return (
        <div className="k-card">
          <PartLink {...part} />
        </div>
      );
  }
}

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
