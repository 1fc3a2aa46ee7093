import type { SourceLink } from '../../model/records/element-presentation';
import { PdfViewer } from '../../readers';
import { resolveAssetUrl } from '../../shell/assets';
import { Icon } from '../../ui/icons/icon';
import { SafeLink } from '../../ui/safe-link';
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

function SourcePart({ kind, title, url }: SourceLink) {
  switch (kind) {
    case 'image':
      return (
        <figure>
          <img src={resolveAssetUrl(url)} alt={title} loading="lazy" draggable={false} referrerPolicy="no-referrer" />
        </figure>
      );
    case 'video':
      return (
        <figure>
          <FeedVideo src={url} />
        </figure>
      );
    case 'pdf':
      return (
        <div className="k-card">
          <PdfViewer src={url} title={title} simple />
        </div>
      );
    case 'link':
      return (
        <div className="k-card">
          <h2 className="k-h4" dir="auto">
            {title}
          </h2>
          <SafeLink
            className="k-button quiet"
            href={url}
            target="_blank"
            rel="noopener noreferrer"
            referrerPolicy="no-referrer"
          >
            <bdi>{title}</bdi>
            <Icon name="open" />
          </SafeLink>
        </div>
      );
  }
}
