/*
 * Renders a published line as a single button with its cover, title, author and time. It keeps no
 * state: the list passes in the line, a shared formatter and the handler. The button carries a
 * trigger name by which the panel finds it again after the reader has closed.
 */
import { lineCoverAsset } from '../../../model/lines/line-reference';
import type { PublishedLine } from '../../../model/lines/published-line';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { safeUrl } from '../../safe-url';

interface PublishedLineCardProps {
  line: PublishedLine;
  /** Formats the time of the publication. */
  format: Intl.DateTimeFormat;
  onOpen(): void;
}

export function PublishedLineCard({ line, format, onOpen }: PublishedLineCardProps) {
  const { id, draft, owner, publishedAt } = line;
  // Stays falsy without a cover asset or a usable address; the icon then takes the place of the
  // image.
  const cover = safeUrl(lineCoverAsset(line)?.url);
  return (
    <button type="button" className="line-card" data-foundation-trigger={`line-${id}`} onClick={onOpen}>
      {cover ? <img src={cover} alt="" loading="lazy" draggable={false} /> : <MotifIcon name="line" />}
      <b>
        <bdi>{draft.title}</bdi>
      </b>
      {owner.displayName && (
        <span className="k-small">
          <bdi>{owner.displayName}</bdi>
        </span>
      )}
      <time className="k-small" dateTime={publishedAt}>
        {format.format(new Date(publishedAt))}
      </time>
    </button>
  );
}
